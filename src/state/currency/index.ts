import { apiGetCurrenciesConverterMap, type CurrencyConverterMap, CurrencyType } from '#/api/funds';
import { CURRENCY_RUB } from '#/utils/format';

import {
  assembleDuck,
  objectHandler,
  onEvery,
  put,
  select,
  simpleApiHandler,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

export { CurrencyType, type CurrencyConverterMap } from '#/api/funds';

export const PREFIX = 'currency';

/** The currencies in which amounts can be shown, in the order in which the investor chooses between them. */
export const CURRENCY_MODELS = [
  { type: CurrencyType.RUB, currency: CURRENCY_RUB },
  { type: CurrencyType.USD, currency: '$' },
  { type: CurrencyType.EUR, currency: '€' },
] as const;

export const getCurrencySign = (type: CurrencyType) =>
  CURRENCY_MODELS.find((model) => model.type === type)?.currency ?? '';

/** An amount and the sign of its currency. The figure is missing if there is nothing to show. */
export type Money = { figure?: number; currency: string };

/** Converts an amount of roubles. Without a rate, the amount stays in roubles. */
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

export type CurrencyState = {
  /** The currency in which the investor sees their money. */
  currencyType: CurrencyType;
  converterMap?: CurrencyConverterMap;
};

export const currencyStateHandler = objectHandler(PREFIX, 'state', (): CurrencyState => ({
  currencyType: CurrencyType.RUB,
}));

/** The platform's latest rates. Amounts are converted with the copy of them that `currencyStateHandler` keeps. */
export const currenciesMapHandler = simpleApiHandler(
  PREFIX,
  'coverter_map',
  apiGetCurrenciesConverterMap,
  { outlivesOperations: true },
);

const currencyTypeHandler = simpleSagaHandler<CurrencyType>(
  PREFIX,
  'set_currency_type',
  ({ value }) => put(currencyStateHandler.update({ currencyType: value })),
);

export const setCurrentCurrencyType = currencyTypeHandler.action;

export const getCurrentCurrencyType = (state: StoreState) =>
  currencyStateHandler.selector(state)?.currencyType;

/**
 * Copies the rates into `currencyStateHandler`. A global reset clears the platform's answer, and amounts on the screen
 * must not turn back into roubles then.
 */
function* keepRates(): Step {
  const converterMap = yield* select(currenciesMapHandler.selector);
  if (converterMap) {
    yield* put(currencyStateHandler.update({ converterMap }));
  }
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [currencyStateHandler, currenciesMapHandler, currencyTypeHandler],
  onEvery(currenciesMapHandler.FETCH_DONE, keepRates),
);
