import { CurrencyType } from '#/api/funds';
import { CURRENCY_RUB } from '#/utils/format';

/** In the order in which the investor chooses between them. */
export const CURRENCY_MODELS = [
  { type: CurrencyType.RUB, currency: CURRENCY_RUB },
  { type: CurrencyType.USD, currency: '$' },
  { type: CurrencyType.EUR, currency: '€' },
] as const;

export const getCurrencySign = (type: CurrencyType) =>
  CURRENCY_MODELS.find((model) => model.type === type)?.currency ?? '';
