import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';

import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { Text } from '#/components/text/Text/Text';
import {
  COLOR_FEATURE_CARD,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE,
  THEME_CONTEXT_VALUES,
  ThemeContext,
  useThemeContext,
} from '#/theme';

import { shadowOf, styles } from './styles';

export type FeatureCardProps = {
  title?: string;
  /** Shows a long title in full. Otherwise it ends after two lines. */
  isTitleWhole?: boolean;
  titleColor?: string;
  /** The colour of the background and of the shadow. */
  color?: string;
  /** The colour behind the icon, and of the whole card while it is pressed. */
  secondaryColor?: string;
  textColor?: string;
  icon?: ReactNode;
  iconSize?: number;
  description?: string;
  descriptionAsHtml?: boolean;
  footer?: ReactNode;
  onClick?: () => unknown;
};

/** A card that has the same colours in both themes, and so has everything in it. */
export function FeatureCard({
  title,
  isTitleWhole,
  titleColor = COLOR_TITLE_ACTIVE,
  color = COLOR_FEATURE_CARD,
  secondaryColor = COLOR_OFF_WHITE,
  textColor = COLOR_TITLE_ACTIVE,
  icon,
  iconSize = 0,
  description,
  descriptionAsHtml,
  footer,
  onClick,
}: FeatureCardProps) {
  const { theme } = useThemeContext();
  const diameter = iconSize > 0 ? iconSize : 32;
  const descriptionStyle = [styles.description, { color: textColor }];
  return (
    <Pressable
      style={({ pressed }) => [
        styles.card,
        // On a dark page, a shadow in the card's light colour would be a glow.
        theme === 'light' && shadowOf(color),
        { backgroundColor: pressed && onClick ? secondaryColor : color },
      ]}
      onPress={() => onClick?.()}
      accessible={Boolean(onClick)}
      tabIndex={onClick ? 0 : -1}
      accessibilityRole={onClick && 'button'}
    >
      <ThemeContext value={THEME_CONTEXT_VALUES.light}>
        <View style={styles.header}>
          <Text
            style={[styles.title, { color: titleColor }]}
            numberOfLines={isTitleWhole ? undefined : 2}
          >
            {title}
          </Text>
          {Boolean(icon) && (
            <View
              style={[
                styles.icon,
                { width: diameter, height: diameter, backgroundColor: secondaryColor },
              ]}
            >
              {icon}
            </View>
          )}
        </View>
        {description &&
          (descriptionAsHtml ? (
            <HtmlMarkup html={description} textStyle={descriptionStyle} color={textColor} />
          ) : (
            <Text style={descriptionStyle}>{description}</Text>
          ))}
        {footer}
      </ThemeContext>
    </Pressable>
  );
}
