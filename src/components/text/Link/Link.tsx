import type { ReactNode } from 'react';
import { TouchableOpacity, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useNavigate, type RouteName } from '#/navigation/navigate';

import { Text } from '../Text/Text';

import { openHref } from './openHref';
import { styleBuilder } from './styles';

export type LinkProps = {
  children?: ReactNode;
  /** Called on a press; `to` and `href` are then ignored. */
  onClick?: () => unknown;
  /** A route to open instead of `href`; properties that aren't listed here become its parameters. */
  to?: RouteName;
  /** An address to open: a news item opens in the app, everything else outside it. */
  href?: string;
  /** Makes the link a part of the text around it. `style` and `onLongPress` are then ignored. */
  inline?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  onLongPress?: () => unknown;
  [parameter: string]: unknown;
};

/** A text that opens a screen or an address when it is pressed. */
export function Link({
  children,
  onClick,
  to,
  href,
  inline,
  style,
  textStyle,
  onLongPress,
  ...parameters
}: LinkProps) {
  const styles = styleBuilder.use();
  const navigate = useNavigate();

  function press() {
    if (onClick) {
      onClick();
    } else if (to) {
      navigate(to, parameters);
    } else if (href) {
      openHref(href, navigate);
    }
  }

  if (inline) {
    return (
      <Text style={[styles.text, textStyle]} onPress={press} accessibilityRole="link">
        {children}
      </Text>
    );
  }
  return (
    <TouchableOpacity
      style={style}
      onPress={press}
      onLongPress={onLongPress && (() => onLongPress())}
      hitSlop={{ top: 12, bottom: 12 }}
      accessibilityRole="link"
    >
      <Text style={[styles.text__standalone, styles.text, textStyle]}>{children}</Text>
    </TouchableOpacity>
  );
}
