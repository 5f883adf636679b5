import { ActivityIndicator, type StyleProp, type TextStyle } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { Text } from '#/components/text/Text/Text';

import { ButtonIcon, type ButtonIconSource } from './ButtonIcon';
import { styles } from './styles';

export type ButtonContentProps = {
  text?: string;
  /** Shows a spinner instead of the icon. The button keeps its colours, but can't be pressed. */
  loading?: boolean;
  icon?: ButtonIconSource;
  iconPosition?: 'left' | 'right';
  /** A count beside the text, hidden while it is 0. */
  badge?: number;
};

type Look = { color: string; captionStyle: StyleProp<TextStyle>; badgeSize: 'default' | 'small' };

export function ButtonContent({
  text,
  loading,
  icon,
  iconPosition = 'left',
  badge = 0,
  color,
  captionStyle,
  badgeSize,
}: ButtonContentProps & Look) {
  const shownIcon = loading ? undefined : icon;
  return (
    <>
      {loading && (
        <ActivityIndicator
          size="small"
          color={color}
          // Screen readers hear from the button itself that it is busy.
          aria-hidden
          style={text ? styles.spinner__before_text : undefined}
        />
      )}
      {shownIcon && iconPosition === 'left' && (
        <ButtonIcon icon={shownIcon} style={text ? styles.icon__before_text : undefined} />
      )}
      {Boolean(text) && (
        <Text
          style={[styles.text, { color }, captionStyle]}
          allowFontScaling={false}
          numberOfLines={2}
        >
          {text}
        </Text>
      )}
      {shownIcon && iconPosition === 'right' && (
        <ButtonIcon icon={shownIcon} style={text ? styles.icon__after_text : undefined} />
      )}
      {badge > 0 && <BadgeIcon value={badge} size={badgeSize} style={styles.badge} />}
    </>
  );
}
