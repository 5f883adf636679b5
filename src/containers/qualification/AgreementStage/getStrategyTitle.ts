const TITLES: Readonly<Record<string, string>> = {
  conservative: 'Консервативная',
  balanced: 'Сбалансированная',
  aggressive: 'Агрессивная',
};

export const getStrategyTitle = (strategy: string | null | undefined): string | null =>
  TITLES[strategy ?? ''] ?? null;
