/** Adds amounts up. The platform may send some of them as texts, which "+" would join. Missing ones count as 0. */
export const addUp = (...amounts: readonly unknown[]): number =>
  amounts.reduce<number>((total, amount) => total + Number(amount ?? 0), 0);
