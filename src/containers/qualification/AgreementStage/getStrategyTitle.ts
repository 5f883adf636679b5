import type { AutoInvestStrategyType } from '#/api/app';

/** The strategies of autoinvesting, from the calmest. */
export const STRATEGIES: readonly AutoInvestStrategyType[] = [
  'conservative',
  'balanced',
  'aggressive',
];

const TITLES: Readonly<Record<string, string>> = {
  conservative: 'Консервативная',
  balanced: 'Сбалансированная',
  aggressive: 'Агрессивная',
};

export const getStrategyTitle = (strategy: string | null | undefined): string | null =>
  TITLES[strategy ?? ''] ?? null;
