import {
  convertRoubles,
  CurrencyType,
  getCurrencySign,
  type CurrencyState,
  type Money,
} from '#/state/currency';
import { formatAmountText, formatPercentExt } from '#/utils/format';

/** One figure in several currencies, as the platform sends it. */
export type CurrencyValues = Readonly<Partial<Record<CurrencyType, number>>>;

export type CurrencyFigure = {
  /** An amount in roubles. It is converted to the currency that the investor has chosen. */
  amount?: number | null;
  /** The figure in each currency. If this property is given, even empty, `amount` is ignored. */
  values?: CurrencyValues | null;
  /** Shows the figure as a percentage: 0.1 as "10,00 %". */
  percent?: boolean;
  /** Puts a plus before a positive figure. */
  sign?: boolean;
};

function findMoney(figure: CurrencyFigure, { currencyType, converterMap }: CurrencyState): Money {
  return 'values' in figure
    ? { figure: figure.values?.[currencyType], currency: getCurrencySign(currencyType) }
    : convertRoubles(figure.amount, currencyType, converterMap);
}

export function getCurrencyText(
  shown: CurrencyFigure,
  state: CurrencyState = { currencyType: CurrencyType.RUB },
): string {
  const { figure, currency } = findMoney(shown, state);
  const plus = shown.sign && figure !== undefined && figure > 0.0001 ? '+' : '';
  const text = shown.percent
    ? formatPercentExt(figure, { fractionDigits: 2 })
    : formatAmountText(figure, currency);
  // Non-breaking spaces keep the text on one line. Split over two, a million would look like a thousand.
  return `${plus}${text}`.replaceAll(' ', '\u00A0');
}
