import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { FONT_SIZE_NORMAL, FONT_SIZE_SMALL } from '#/theme';

import { useAmountsWidth } from '../BaseCardItem/useCardTexts';

import { styleBuilder } from './styles';

export type CardAmountProps = {
  text: string;
  /** Says what the amount is, such as "Доход". Only screen readers tell it. */
  name: string;
  color: 'plain' | 'muted' | 'revenue' | 'loss';
  /** Smaller letters, for a less important amount below another one. */
  isSmall?: boolean;
  isThin?: boolean;
};

/** An amount at the right of a card. A long one gets smaller letters, so that it stays on one line. */
export function CardAmount({ text, name, color, isSmall, isThin }: CardAmountProps) {
  const styles = styleBuilder.use();
  const fontSize = useFittingSize(text, {
    width: useAmountsWidth(),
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
      accessibilityLabel={`${name}: ${text}`}
      numberOfLines={1}
      // The font size above is an estimate. If the letters turn out wider, the phone shrinks them further.
      adjustsFontSizeToFit
      minimumFontScale={0.6}
    >
      {text}
    </Text>
  );
}
