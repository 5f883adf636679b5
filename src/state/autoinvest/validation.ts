import type { AutoInvestSettingsValues } from '#/api/autoinvest';
import { formatPercent } from '#/utils/format/numbers';
import {
  parseFloatExt,
  requireFloat,
  requireInteger,
  requireRange,
  validate,
  type Validator,
} from '#/utils/validators';

import { FORM_ERROR } from '../framework/form/messages';

type Values = Partial<AutoInvestSettingsValues>;

/** Checks a field only while the switch for its part of the settings is on. */
const when =
  (isOn: (values: Values) => boolean | undefined, ...validators: Validator[]): Validator =>
  (value, values, state) =>
    isOn(values) ? validate(value, values, validators, state) : undefined;

const isMarketOn = ({ market_loans }: Values) => market_loans?.enable;

const percents = (min: number, max: number) =>
  requireRange({ min, max, valueFormatter: (limit) => formatPercent(limit) });

const PRICE = [when(isMarketOn, requireFloat(), percents(0.1, 1.8))];
const AMOUNT = [requireFloat(), requireRange({})];

/** The rules for the values of the settings. */
export const SETTINGS_RULES = {
  rentier: AMOUNT,
  safe: AMOUNT,
  'market_loans.min_ytm': [when(isMarketOn, requireFloat(), percents(0, 9.999))],
  'market_loans.min_price': PRICE,
  'market_loans.max_price': PRICE,
  'safe_withdraw.part': [
    when(({ safe_withdraw }) => safe_withdraw?.enabled, requireFloat(), percents(0, 1)),
  ],
  'min_invest.amount': [
    when(({ min_invest }) => min_invest?.enabled, requireInteger(), requireRange({})),
  ],
  extraValidate({ market_loans }: Values, messages: Record<string, unknown>) {
    // The prices are compared as numbers, because either may still be the text that the investor has typed.
    if (
      market_loans?.enable &&
      parseFloatExt(market_loans.min_price) > parseFloatExt(market_loans.max_price)
    ) {
      messages[FORM_ERROR] =
        'Для корректной работы АИ на вторичном рынке максимальная цена покупки не должна быть ниже минимальной.';
    }
  },
};
