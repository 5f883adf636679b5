import type { AccountData, AccountSummary } from '#/api/profileAccount';

/** What has been earned, and what has been paid or lost. */
type Kind = 'income' | 'cost';

export type BreakdownRow = { title: string; value?: number | null; kind: Kind };

export type Balance = AccountData['balance'];

type Figure = number | null | undefined;

const sum = (...figures: Figure[]) =>
  // Fractions of a kopeck would show as a "+ 0,00 ₽".
  Math.round(figures.reduce<number>((total, figure) => total + (figure ?? 0), 0) * 100) / 100;

/** What is left of the income once the losses and the tax are paid; the tax on what isn't paid yet is still to come. */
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

/** What a profit is made of: first what has come and gone, then what the tax does to it. */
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
