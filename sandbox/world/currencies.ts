/** What a unit of each currency costs, in roubles. */
export const CURRENCY_RATES = { rub: 1, usd: 80, eur: 92 };
