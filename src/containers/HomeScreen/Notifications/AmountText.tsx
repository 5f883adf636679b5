import { useFittingSize } from '../../../components/Text/fitting';
import { Text } from '../../../components/Text/Text';
import { FONT_SIZE_NORMAL, FONT_SIZE_SMALL } from '../../../theme';

import type { AmountLine } from './amountLines';
import { AMOUNTS_WIDTH, styleBuilder } from './cardStyles';

/** A sum that keeps to its line, if need be in smaller letters. */
export function AmountText({ text, color, isSmall }: AmountLine) {
  const styles = styleBuilder.use();
  const fontSize = useFittingSize(text, {
    width: AMOUNTS_WIDTH,
    fontSize: isSmall ? FONT_SIZE_SMALL : FONT_SIZE_NORMAL,
  });
  return (
    <Text
      style={[
        styles.amount,
        isSmall && styles.amount__small,
        styles[`amount__${color}`],
        { fontSize },
      ]}
      numberOfLines={1}
      // For phones whose own letters turn out wider.
      adjustsFontSizeToFit
      minimumFontScale={0.6}
    >
      {text}
    </Text>
  );
}
