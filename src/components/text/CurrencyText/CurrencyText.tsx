import type { StyleProp, TextStyle } from 'react-native';

import { currenciesMapHandler, currencyStateHandler } from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { useFittingSize, type Line } from '../Text/fitting';
import { Text } from '../Text/Text';

import { getCurrencyText, type CurrencyFigure } from './getCurrencyText';

type CurrencyTextProps = CurrencyFigure & {
  style?: StyleProp<TextStyle>;
  /** Keeps the sum on one line of this width: a long sum gets smaller letters. */
  line?: Line;
};

const options = {
  selectors: { currency: currencyStateHandler.selector },
  fetch: { currenciesMapHandler },
} satisfies ConnectOptions;

type Props = CurrencyTextProps & BoundProps<typeof options>;

function Sum({ currency, style, line, ...figure }: Props) {
  const text = getCurrencyText(figure, currency);
  return line ? (
    <SumOnLine text={text} style={style} line={line} />
  ) : (
    <Text style={style}>{text}</Text>
  );
}

type SumOnLineProps = { text: string; style?: StyleProp<TextStyle>; line: Line };

const SumOnLine = ({ text, style, line }: SumOnLineProps) => (
  <Text
    style={[style, { fontSize: useFittingSize(text, line) }]}
    numberOfLines={1}
    // The font size above is an estimate. If the letters turn out wider, the phone shrinks them further.
    adjustsFontSizeToFit
  >
    {text}
  </Text>
);

/** A sum in the currency that the investor has chosen to see their money in. */
export const CurrencyText = connectFunctionalComponent(Sum, options);
