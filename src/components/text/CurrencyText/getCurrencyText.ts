import {
  convertRoubles,
  CurrencyType,
  getCurrencySign,
  type CurrencyState,
  type Money,
} from '#/state/currency';
import { formatAmountText, formatPercentExt } from '#/utils/format';

/** Figures that the platform itself gives in each currency. */
export type CurrencyValues = Readonly<Partial<Record<CurrencyType, number>>>;

export type CurrencyFigure = {
  /** In roubles; converted to the investor's currency. */
  amount?: number | null;
  /** Given at all, they stand in place of the amount. */
  values?: CurrencyValues | null;
  /** The figure is a rate. */
  percent?: boolean;
  /** Puts a plus before what is above 0. */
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
  // Broken over two lines, a million would be read as a thousand.
  return `${plus}${text}`.replaceAll(' ', '\u00A0');
}
