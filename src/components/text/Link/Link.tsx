import type { ReactElement, ReactNode } from 'react';
import { TouchableOpacity, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useRouteOpener, type RouteName, type RouteProps } from '#/routing/navigate';

import { Text } from '../Text/Text';

import { openHref } from './openHref';
import { styleBuilder } from './styles';

export type LinkProps = {
  children?: ReactNode;
  /** Called on a press; `to` and `href` are then ignored. */
  onClick?: () => unknown;
  /** An address to open if there is no `to`: a news item opens in the app, everything else outside it. */
  href?: string;
  /** Makes the link a part of the text around it. `style` and `onLongPress` are then ignored. */
  inline?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  onLongPress?: () => unknown;
};

/**
 * Makes a press on an inline link belong to the link alone. Phones do this by themselves. In the browser, a press on a
 * link in a story also led to the next story.
 */
const TAKES_TOUCH = { onStartShouldSetResponder: () => true };

/**
 * A text that opens a route or an address when it is pressed. The parameters of the route `to` stand beside the link's
 * own properties.
 */
export function Link<To extends RouteName | undefined = undefined>(
  props: LinkProps & RouteProps<To>,
): ReactElement;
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
}: LinkProps & { to?: RouteName }) {
  const styles = styleBuilder.use();
  const open = useRouteOpener();

  function press() {
    if (onClick) {
      onClick();
    } else if (to) {
      open(to, parameters);
    } else if (href) {
      openHref(href, open);
    }
  }

  if (inline) {
    return (
      <Text
        {...TAKES_TOUCH}
        style={[styles.text, textStyle]}
        onPress={press}
        accessibilityRole="link"
      >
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
