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

type Parts = Readonly<Record<string, unknown>>;

const isRecord = (value: unknown): value is Parts =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Puts the saved value wherever there is no number yet. An amount may be left unfinished, such as ",", when its part of the
 * settings is switched off, and would otherwise be lost.
 */
function completeFrom<Value>(saved: unknown, value: Value): Value {
  if (Number.isNaN(value)) {
    return saved as Value;
  }
  if (!isRecord(value) || !isRecord(saved)) {
    return value;
  }
  const parts = Object.entries(value).map(([name, part]) => [
    name,
    completeFrom(saved[name], part),
  ]);
  return Object.fromEntries(parts) as Value;
}

/** A change as it is sent, with two things that stay on the phone. */
export type SentEdit = AutoInvestEdit & {
  /** What the form had then, and what the answer replaces. */
  replaced?: Values;
  /** True if the investor was told that these values end their strategy, and has agreed. */
  endsStrategy?: boolean;
};

export const sendEdit = ({ replaced: _, endsStrategy: __, ...edit }: SentEdit) =>
  apiAutoinvestEdit(edit);

/** What the form holds, and the saved values with which it has begun. */
type Form = { values?: Values; initial?: Values };

/** Picks what the platform takes for an action. */
export function toSentEdit(edit: AutoInvestEdit, { values: form, initial }: Form): SentEdit {
  switch (edit.action) {
    case 'edit':
      return {
        action: edit.action,
        values: completeFrom(initial, withNumbers(edit.values)),
        replaced: edit.values,
      };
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
