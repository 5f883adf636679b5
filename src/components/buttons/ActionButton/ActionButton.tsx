import type { ReactElement, ReactNode } from 'react';
import { TouchableOpacity, View } from 'react-native';

import { ButtonChevronRightIcon } from '#/components/icons/Icons';
import { longestWord, useTextWidth } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import type { RouteName, RouteProps } from '#/routing/navigate';
import {
  COLOR_GREY_LIGHT,
  COLOR_PRIMARY__THEMED,
  FONT_SIZE_NORMAL,
  useThemeContext,
} from '#/theme';

import { useFollow } from '../Button/useFollow';

import { styleBuilder } from './styles';

export type ActionButtonProps = {
  text?: string;
  icon?: ReactNode;
  primary?: boolean;
  /** The last row of a group has no line below it. */
  last?: boolean;
  border?: boolean;
  /** Shown between the text and the chevron. */
  children?: ReactNode;
  /** An absolute address, which opens outside the app. */
  href?: string;
  /** Called on a press of a row that has neither `to` nor `href`. */
  onClick?: () => unknown;
  testID?: string;
};

/**
 * A row of a menu, with a chevron at its right end. With `to`, a press opens that route, whose parameters stand beside
 * the row's own properties.
 */
export function ActionButton<To extends RouteName | undefined = undefined>(
  props: ActionButtonProps & RouteProps<To>,
): ReactElement;
export function ActionButton({
  text = '',
  icon,
  primary,
  last,
  border,
  children,
  testID,
  to,
  href,
  onClick,
  ...params
}: ActionButtonProps & { to?: RouteName }) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const follow = useFollow();
  // If the children leave the text less room, they move below it.
  const flexBasis = useTextWidth(longestWord(text), FONT_SIZE_NORMAL);

  return (
    <TouchableOpacity
      style={[styles.row, last && styles.row__last, border && styles.row__border]}
      onPress={() => follow({ to, params, href, onClick })}
      accessibilityRole={href && !to ? 'link' : 'button'}
      testID={testID}
    >
      {Boolean(icon) && <View style={styles.icon}>{icon}</View>}
      <View style={styles.content}>
        <Text style={[styles.text, { flexBasis }, primary && styles.text__primary]}>{text}</Text>
        {Boolean(children) && <View style={styles.children}>{children}</View>}
      </View>
      <ButtonChevronRightIcon color={primary ? choose(COLOR_PRIMARY__THEMED) : COLOR_GREY_LIGHT} />
    </TouchableOpacity>
  );
}
