import { apiGetCurrenciesConverterMap, CurrencyType, type CurrencyConverterMap } from '#/api/funds';
export { CurrencyType, type CurrencyConverterMap } from '#/api/funds';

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

export { convertRoubles, type Money } from './conversion';
export { CURRENCY_MODELS, getCurrencySign } from './models';

export const PREFIX = 'currency';

export type CurrencyState = {
  /** What the investor sees their money in. */
  currencyType: CurrencyType;
  converterMap?: CurrencyConverterMap;
};

export const currencyStateHandler = objectHandler(PREFIX, 'state', (): CurrencyState => ({
  currencyType: CurrencyType.RUB,
}));

/** The rates as the platform gave them last; amounts are converted with the copy that `currencyStateHandler` keeps. */
export const currenciesMapHandler = simpleApiHandler(
  PREFIX,
  'coverter_map',
  apiGetCurrenciesConverterMap,
);

const currencyTypeHandler = simpleSagaHandler<CurrencyType>(
  PREFIX,
  'set_currency_type',
  ({ value }) => put(currencyStateHandler.update({ currencyType: value })),
);

export const setCurrentCurrencyType = currencyTypeHandler.action;

export const getCurrentCurrencyType = (state: StoreState) =>
  currencyStateHandler.selector(state)?.currencyType;

/** A global reset empties the answer, and no amount on the screen may change its currency for that. */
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
