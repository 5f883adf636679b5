import type { RiskDistribution } from '#/api/analytics';
import {
  COLOR_ERROR,
  COLOR_GREY,
  COLOR_LOSS__THEMED,
  COLOR_SECONDARY,
  COLOR_SECONDARY_LIGHT,
  COLOR_WARNING,
} from '#/theme';

/*
 * The states that a loan can be in. The phone remembers the ones that an investor has chosen by these numbers.
 */

export const LOAN_ACTIVE_INDEX = 0;
export const LOAN_OVERDUE_INDEX = 1;
export const LOAN_DEFAULT_INDEX = 2;
export const LOAN_COMPLETE_INDEX = 3;
export const LOAN_RESTRUCTURED_INDEX = 4;
export const LOAN_NPL1_INDEX = 5;
export const LOAN_NPL15_INDEX = 6;

type Status = keyof RiskDistribution[string];

const STATUSES: readonly Status[] = [
  'active',
  'overdue',
  'default',
  'done',
  'restructured',
  'npl_1',
  'npl_15',
];

/** The name of a state in the platform's answers; an empty text for an unknown one. */
export const riskIndexToStatus = (index: number): Status | '' => STATUSES[index] ?? '';

export const LOAN_DISTRIBUTION_NAMES = [
  'Выплачивается',
  'Задержан',
  'Дефолт',
  'Выплачено',
  'Реструктурирован',
  'NPL1+',
  'NPL15+',
] as const;

export const LOAN_DISTRIBUTION_LABELS = LOAN_DISTRIBUTION_NAMES;

export const LOAN_DISTRIBUTION_COLORS = [
  COLOR_SECONDARY,
  COLOR_WARNING,
  COLOR_LOSS__THEMED,
  COLOR_GREY,
  COLOR_SECONDARY_LIGHT,
  COLOR_WARNING,
  COLOR_ERROR,
] as const;

/** The states that charts show, from the bottom of a bar to its top. Late loans are shown by how late they are. */
export const ALL_INDEXES: readonly number[] = [
  LOAN_COMPLETE_INDEX,
  LOAN_ACTIVE_INDEX,
  LOAN_NPL1_INDEX,
  LOAN_NPL15_INDEX,
  LOAN_RESTRUCTURED_INDEX,
  LOAN_DEFAULT_INDEX,
];

const USUAL: readonly number[] = [
  LOAN_ACTIVE_INDEX,
  LOAN_RESTRUCTURED_INDEX,
  LOAN_NPL1_INDEX,
  LOAN_NPL15_INDEX,
];

/** The states that a chart shows, given what the phone remembers. There is always something to see. */
export function visibleIndexes(saved: unknown): readonly number[] {
  const chosen = Array.isArray(saved) ? (saved as readonly number[]) : [];
  return chosen.some((index) => ALL_INDEXES.includes(index)) ? chosen : USUAL;
}

/** Shows or hides a state. Without the last visible one, the usual ones are shown. */
export function toggleIndex(visible: readonly number[], index: number): readonly number[] {
  const without = (indexes: readonly number[]) => indexes.filter((other) => other !== index);
  if (!visible.includes(index)) {
    return [...visible, index];
  }
  const rest = without(visible);
  return rest.length > 0 ? rest : without(USUAL);
}
