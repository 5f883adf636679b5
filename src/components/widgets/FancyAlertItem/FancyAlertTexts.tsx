import { Image, useWindowDimensions, View } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { useThemeContext, COLOR_TITLE_ACTIVE__THEMED } from '#/theme';

import type { FancyAlertItemProps } from './FancyAlertItem';
import { AROUND_TEXTS, PREFIX_SIZE, styleBuilder } from './styles';

/** The texts of a card on its left, and its badge and icon on its right. */
export function FancyAlertTexts({
  size,
  prefix = '',
  title,
  description,
  descriptionStyle,
  descriptionLines = 2,
  descriptionContent,
  badge,
  closable,
  textColor,
  iconSrc,
}: FancyAlertItemProps) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const color = { color: textColor ?? choose(COLOR_TITLE_ACTIVE__THEMED) };
  const isSmall = size === 'small';
  const share = iconSrc === undefined ? 2 / 3 : 1 / 2;
  const width = (useWindowDimensions().width - AROUND_TEXTS) * share;
  // A period of two dates is often too long for its line.
  const prefixSize = useFittingSize(prefix, { width, fontSize: PREFIX_SIZE });
  return (
    <View style={styles.content}>
      <View style={[styles.texts, iconSrc !== undefined && styles.texts__besideIcon]}>
        {Boolean(prefix) && (
          <>
            <Text style={[styles.prefix, color, { fontSize: prefixSize }]} numberOfLines={1}>
              {prefix}
            </Text>
            <View style={styles.gap} />
          </>
        )}
        <Text
          style={[styles.title, isSmall && styles.title__small, color]}
          // Without the line above, there is room for a long title.
          numberOfLines={prefix ? 2 : 3}
        >
          {title}
        </Text>
        {Boolean(description) && (
          <Text
            style={[
              styles.description,
              isSmall && styles.description__small,
              color,
              descriptionStyle,
            ]}
            numberOfLines={isSmall ? descriptionLines : undefined}
          >
            {description}
          </Text>
        )}
        {descriptionContent}
      </View>
      <View style={styles.side}>
        <BadgeIcon value={badge} style={[styles.badge, closable && styles.badge__besideButton]} />
        {iconSrc !== undefined && (
          <Image source={iconSrc} style={styles.icon} resizeMode="contain" />
        )}
      </View>
    </View>
  );
}
