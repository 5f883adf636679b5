import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { FONT_SIZE_NORMAL, FONT_SIZE_SMALL } from '#/theme';

import { AMOUNTS_WIDTH, styleBuilder } from './styles';

export type CardAmountProps = {
  text: string;
  color: 'plain' | 'revenue' | 'loss';
  /** Stands below what it is a part of. */
  isSmall?: boolean;
  isThin?: boolean;
};

/** A sum at the right of a card. It keeps to its line, if need be in smaller letters. */
export function CardAmount({ text, color, isSmall, isThin }: CardAmountProps) {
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
        isThin && styles.amount__thin,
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
