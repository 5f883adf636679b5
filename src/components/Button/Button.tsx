import { useMemo, type ReactElement } from 'react';
import {
  ActivityIndicator,
  Linking,
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { LinearGradient } from 'expo-linear-gradient';

import { useNavigate, type RouteParams } from '../../navigation/navigate';
import { useThemeContext } from '../../theme';
import { BadgeIcon } from '../BadgeIcon/BadgeIcon';
import { Text } from '../Text/Text';

import { ButtonIcon, type ButtonIconSource } from './ButtonIcon';
import { getButtonSizeStyles, keepHeight, type ButtonSize } from './sizes';
import { styles } from './styles';
import { getButtonGradient, getButtonVariantStyles, type ButtonVariant } from './variants';

export type ButtonProps = {
  type?: ButtonVariant;
  size?: ButtonSize;
  text?: string;
  outlined?: boolean;
  /** Shown dimmed, and can't be pressed. */
  disabled?: boolean;
  /** Shown with a spinner in its full colours, and can't be pressed. */
  loading?: boolean;
  icon?: ButtonIconSource;
  iconPosition?: 'left' | 'right';
  /** A count beside the caption; none for 0. */
  badge?: number;
  round?: boolean;
  /** Takes its share of the row that it stands in. */
  block?: boolean;
  /** An address that a press opens outside the app. */
  href?: string;
  /** Called on a press of a button that has neither `to` nor `href`. */
  onClick?: () => unknown;
  onLongPress?: () => unknown;
  onLayout?: (event: LayoutChangeEvent) => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** A press opens the route `to`. What the button doesn't use itself goes there as a parameter, and so do its looks. */
export type RouteButtonProps = ButtonProps & { to: string } & RouteParams;

export function Button(props: ButtonProps & { to?: undefined }): ReactElement;
export function Button(props: RouteButtonProps): ReactElement;
export function Button({
  text,
  outlined,
  disabled = false,
  loading = false,
  icon,
  iconPosition = 'left',
  round,
  to,
  href,
  onClick,
  onLongPress,
  onLayout,
  style,
  accessibilityLabel,
  testID,
  ...params
}: ButtonProps & { to?: string }) {
  const { type = 'default', size, block, badge = 0, textStyle } = params;
  const { theme } = useThemeContext();
  const navigate = useNavigate();
  const look = useMemo(
    () => getButtonVariantStyles(type, { theme, outlined, disabled }),
    [type, theme, outlined, disabled],
  );
  const { container, text: caption } = useMemo(
    () => getButtonSizeStyles(size, round),
    [size, round],
  );
  const isOff = disabled || loading;

  function press() {
    // A press may have begun before the button was switched off.
    if (isOff) {
      return;
    }
    if (to) {
      navigate(to, params);
    } else if (href) {
      // A phone without an app for the address has nothing to open.
      Linking.openURL(href).catch(() => {});
    } else {
      onClick?.();
    }
  }

  const ownRadius = style && 'borderRadius' in style ? style.borderRadius : undefined;
  const frame = [
    styles.frame,
    block && styles.frame__block,
    keepHeight(container),
    style,
    { borderRadius: ownRadius ?? container.borderRadius },
  ];
  const surface = [
    styles.surface,
    look.container,
    container,
    block && styles.surface__block,
    style && withoutElevation(style),
  ];
  const content = (
    <>
      {loading && (
        <ActivityIndicator
          size="small"
          color={look.text.color}
          style={text ? styles.spinner__before_text : undefined}
        />
      )}
      {icon && !loading && iconPosition === 'left' && (
        <ButtonIcon icon={icon} style={text ? styles.icon__before_text : undefined} />
      )}
      {Boolean(text) && (
        <Text
          style={[styles.text, look.text, caption, textStyle]}
          allowFontScaling={false}
          numberOfLines={2}
        >
          {text}
        </Text>
      )}
      {icon && !loading && iconPosition === 'right' && (
        <ButtonIcon icon={icon} style={text ? styles.icon__after_text : undefined} />
      )}
      {badge > 0 && (
        <BadgeIcon
          value={badge}
          size={size === 'small' ? 'small' : 'default'}
          style={styles.badge}
        />
      )}
    </>
  );
  const gradient = getButtonGradient(type);

  return (
    <Pressable
      style={({ pressed }) => [frame, pressed && styles.frame__pressed]}
      disabled={isOff}
      onPress={press}
      onLongPress={onLongPress && (() => onLongPress())}
      onLayout={onLayout}
      onTouchStart={keepTouch}
      hitSlop={Math.max((44 - container.height) / 2, 0)}
      accessibilityRole={href && !to ? 'link' : 'button'}
      accessibilityState={{ busy: loading }}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
    >
      {gradient ? (
        <LinearGradient {...gradient} style={surface}>
          {content}
        </LinearGradient>
      ) : (
        <View style={surface}>{content}</View>
      )}
    </Pressable>
  );
}

/** The frame alone is raised and moved from the left. */
function withoutElevation(style: StyleProp<ViewStyle>): ViewStyle {
  const { elevation, ...rest } = StyleSheet.flatten(style);
  return { ...rest, marginLeft: 0 };
}

/**
 * Hides the touch from the views around the button, such as slides that stop while touched. The event's own
 * `stopPropagation` would also hide it from the browser's document, where presses are recognised.
 */
function keepTouch(event: GestureResponderEvent) {
  event.isPropagationStopped = () => true;
}
