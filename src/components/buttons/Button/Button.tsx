import { LinearGradient } from 'expo-linear-gradient';
import { useMemo, type ReactElement } from 'react';
import {
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { nameCount } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { TAB_ROLE } from '#/platform/tabRole';
import type { RouteName, RouteProps } from '#/routing/navigate';
import { useThemeContext, type ColorGradient } from '#/theme';
import { noteHastyPress } from '#/utils/hastyPresses';

import { ButtonContent, type ButtonContentProps } from './ButtonContent';
import { getButtonSizeStyles, keepHeight, type ButtonSize } from './sizes';
import { styles } from './styles';
import { useFollow } from './useFollow';
import { getButtonGradient, getButtonVariantStyles, type ButtonVariant } from './variants';

export type ButtonProps = ButtonContentProps & {
  type?: ButtonVariant;
  size?: ButtonSize;
  outlined?: boolean;
  /** Shown dimmed, and can't be pressed. */
  disabled?: boolean;
  round?: boolean;
  /** Lets the button fill its share of the row that it stands in. */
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
  /** Tells screen readers that the button is a tab. Its strip must be a `tablist`. */
  isTab?: boolean;
  /** Tells screen readers whether this button, one of several choices, is the chosen one. */
  selected?: boolean;
  testID?: string;
};

/** The height that a finger hits without aiming. A lower button also takes touches just above and below it. */
const TOUCH_HEIGHT = 44;

/** Browsers would otherwise show a press 50 ms late. Phones show it at once anyway. */
const AT_ONCE = { delayPressIn: 0 };

/**
 * Makes the name of a button for screen readers, although they could read its texts. On Android, React Native puts the
 * word "busy" in the place of a missing name while a button is loading, and never removes it.
 */
const nameOf = ({ text, badge = 0 }: ButtonContentProps) =>
  [text, badge > 0 && nameCount(badge)].filter(Boolean).join(' ') || undefined;

/**
 * A button with `to` opens that route, and takes the route's parameters beside its own properties. Its `type`, `size`,
 * `block`, `badge` and `textStyle` also go to the route.
 */
export function Button<To extends RouteName | undefined = undefined>(
  props: ButtonProps & RouteProps<To>,
): ReactElement;
export function Button({
  text,
  outlined,
  disabled = false,
  loading = false,
  icon,
  iconPosition,
  round,
  to,
  href,
  onClick,
  onLongPress,
  onLayout,
  style,
  accessibilityLabel,
  isTab,
  selected,
  testID,
  ...params
}: ButtonProps & { to?: RouteName }) {
  const { type = 'default', size, block, badge, textStyle } = params;
  const { theme } = useThemeContext();
  const follow = useFollow();
  const look = useMemo(
    () => getButtonVariantStyles(type, { theme, outlined, disabled }),
    [type, theme, outlined, disabled],
  );
  const { container, text: caption } = useMemo(
    () => getButtonSizeStyles(size, round),
    [size, round],
  );
  const name = useMemo(() => nameOf({ text, badge }), [text, badge]);
  const slop = Math.max((TOUCH_HEIGHT - container.height) / 2, 0);
  const isOff = disabled || loading;

  function press() {
    // The button may have been disabled while the finger was already on it.
    if (!isOff) {
      follow({ to, params, href, onClick });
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

  return (
    <Pressable
      {...AT_ONCE}
      style={({ pressed }) => [frame, pressed && styles.frame__pressed]}
      disabled={isOff}
      onPress={press}
      onLongPress={onLongPress && (() => onLongPress())}
      onLayout={onLayout}
      onTouchStart={loading ? keepHastyTouch : keepTouch}
      hitSlop={{ top: slop, bottom: slop }}
      accessibilityRole={isTab ? TAB_ROLE : href && !to ? 'link' : 'button'}
      aria-busy={loading}
      aria-selected={selected}
      accessibilityLabel={accessibilityLabel ?? name}
      testID={testID}
    >
      <Surface gradient={getButtonGradient(type)} style={surface}>
        <ButtonContent
          text={text}
          loading={loading}
          icon={icon}
          iconPosition={iconPosition}
          badge={badge}
          color={look.text.color}
          captionStyle={[caption, textStyle]}
          badgeSize={size === 'small' ? 'small' : 'default'}
        />
      </Surface>
    </Pressable>
  );
}

type SurfaceProps = ViewProps & { gradient?: ColorGradient };

const Surface = ({ gradient, ...view }: SurfaceProps) =>
  gradient ? <LinearGradient {...gradient} {...view} /> : <View {...view} />;

/** The button's `style` applies to frame and surface, but a shadow and a left margin belong to the frame alone. */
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

/** Does the same while the button is turning. The investor may be pressing it again and again, which sends nothing. */
function keepHastyTouch(event: GestureResponderEvent) {
  keepTouch(event);
  noteHastyPress();
}
