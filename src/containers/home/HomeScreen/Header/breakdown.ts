import type { AccountData, AccountSummary } from '#/api/profileAccount';
import { addUp } from '#/utils/addUp';

/** Whether the sum of a row was earned, or was paid or lost. */
type Kind = 'income' | 'cost';

export type BreakdownRow = { title: string; value?: number | null; kind: Kind };

export type Balance = AccountData['balance'];

type Figure = number | null | undefined;

const sum = (...figures: Figure[]) =>
  // Rounded to kopecks, because a smaller rest would be shown as "+ 0,00 ₽".
  Math.round(addUp(...figures) * 100) / 100;

/**
 * The income less losses and taxes. Interest that isn't paid out yet counts by `nkd`, which is already without its tax.
 */
function getNetIncome(summary?: AccountSummary, balance?: Balance) {
  if (typeof summary?.profit_ndfl !== 'number') {
    return 0;
  }
  const { details, loss, profit_ndfl } = summary;
  const income = [
    details?.interest,
    details?.fine,
    details?.bonus,
    details?.sale,
    details?.referral_bonus,
    balance?.nkd,
  ];
  return sum(...income, -(loss ?? 0), -profit_ndfl);
}

/** The rows that explain a profit: first the income and the losses, then the taxes and what is left after them. */
export function getBreakdown(
  summary?: AccountSummary,
  balance?: Balance,
): [BreakdownRow[], BreakdownRow[]] {
  const details = summary?.details;
  const friends = details?.referral_bonus;
  const accrued = sum(balance?.nkd, balance?.nkd_ndfl);
  return [
    [
      { title: 'Процентный доход', value: details?.interest, kind: 'income' },
      { title: 'НПД (начисленный)', value: accrued, kind: 'income' },
      { title: 'Пени', value: details?.fine, kind: 'income' },
      { title: 'Бонусы', value: details?.bonus, kind: 'income' },
      ...(Number.isFinite(friends)
        ? [{ title: 'Доход за друзей', value: friends, kind: 'income' } as const]
        : []),
      { title: 'Доход на вторичном рынке', value: details?.sale, kind: 'income' },
      { title: 'Потери', value: summary?.loss, kind: 'cost' },
    ],
    [
      { title: 'НДФЛ', value: summary?.profit_ndfl, kind: 'cost' },
      { title: 'НДФЛ (ожидаемый)', value: balance?.nkd_ndfl ?? 0, kind: 'cost' },
      { title: 'Доход за вычетом НДФЛ', value: getNetIncome(summary, balance), kind: 'income' },
    ],
  ];
}
