import type { StyleProp, TextProps, TextStyle } from 'react-native';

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
  /** Tells screen readers what the sum is. Needed where no title stands beside it. */
  name?: string;
  style?: StyleProp<TextStyle>;
  /** Keeps the sum on one line of this width: a long sum gets smaller letters. */
  line?: Line;
};

const options = {
  selectors: { currency: currencyStateHandler.selector },
  fetch: { currenciesMapHandler },
} satisfies ConnectOptions;

type Props = CurrencyTextProps & BoundProps<typeof options>;

function Sum({ currency, name, style, line, ...figure }: Props) {
  const text = getCurrencyText(figure, currency);
  const accessibilityLabel = name && `${name}: ${text}`;
  return line ? (
    <SumOnLine text={text} style={style} line={line} accessibilityLabel={accessibilityLabel} />
  ) : (
    <Text style={style} accessibilityLabel={accessibilityLabel}>
      {text}
    </Text>
  );
}

type SumOnLineProps = TextProps & { text: string; line: Line };

const SumOnLine = ({ text, style, line, ...native }: SumOnLineProps) => (
  <Text
    {...native}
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
