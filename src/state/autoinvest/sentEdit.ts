import {
  apiAutoinvestEdit,
  type AutoInvestEdit,
  type AutoInvestSettingsValues,
} from '#/api/autoinvest';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

type Values = Partial<AutoInvestSettingsValues>;

/** Turns a number that is still the typed text into a number. What is empty stays so. */
const toNumber = <Value>(value: Value) =>
  (value === 0 || isEmptyValue(value) ? value : parseFloatExt(value)) as Value;

export function withNumbers<Given extends Values>(values: Given): Given {
  const { safe_withdraw, market_loans } = values;
  return {
    ...values,
    safe: toNumber(values.safe),
    rentier: toNumber(values.rentier),
    ...(safe_withdraw && {
      safe_withdraw: { ...safe_withdraw, part: toNumber(safe_withdraw.part) },
    }),
    ...(market_loans && {
      market_loans: {
        ...market_loans,
        min_ytm: toNumber(market_loans.min_ytm),
        min_price: toNumber(market_loans.min_price),
        max_price: toNumber(market_loans.max_price),
      },
    }),
    rating_limits: values.rating_limits?.map((limit) => ({
      ...limit,
      max_amount: toNumber(limit.max_amount),
      max_part: toNumber(limit.max_part),
    })),
  };
}

/** A change as it is sent. `replaced` stays on the phone: it is what the form had then, and what the answer replaces. */
export type SentEdit = AutoInvestEdit & { replaced?: Values };

export const sendEdit = ({ replaced: _, ...edit }: SentEdit) => apiAutoinvestEdit(edit);

/** Picks what the platform takes for an action. */
export function toSentEdit(edit: AutoInvestEdit, form: Values | undefined): SentEdit {
  switch (edit.action) {
    case 'edit':
      return { action: edit.action, values: withNumbers(edit.values), replaced: edit.values };
    case 'set_strategy':
      return { action: edit.action, strategy: edit.strategy, replaced: form };
    case 'enable':
    case 'disable':
      // The switch leaves the form as it is.
      return { action: edit.action };
    default:
      return { action: edit.action, replaced: form };
  }
}
