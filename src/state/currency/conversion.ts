import type { CurrencyConverterMap, CurrencyType } from '#/api/funds';
import { CURRENCY_RUB } from '#/utils/format';

import { getCurrencySign } from './models';

/** A figure with the sign of the currency that it is in; no figure where there is nothing to show. */
export type Money = { figure?: number; currency: string };

/** An amount without a rate stays in roubles: it would else be a wrong sum in a foreign currency. */
export function convertRoubles(
  amount: number | null | undefined,
  type: CurrencyType,
  rates?: CurrencyConverterMap,
): Money {
  if (typeof amount !== 'number' || Number.isNaN(amount)) {
    return { currency: CURRENCY_RUB };
  }
  const rate = rates?.[type];
  return rate
    ? { figure: amount / rate, currency: getCurrencySign(type) }
    : { figure: amount, currency: CURRENCY_RUB };
}
