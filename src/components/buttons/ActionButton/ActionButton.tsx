import type { ReactElement, ReactNode } from 'react';
import { TouchableOpacity, View } from 'react-native';

import { ButtonChevronRightIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';
import type { RouteName, RouteParams } from '#/navigation/navigate';
import { COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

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

/** For a row that opens the route `to`. Properties that aren't listed above become the route's parameters. */
export type RouteActionButtonProps = ActionButtonProps & { to: RouteName } & RouteParams;

/** A row of a menu, with a chevron at its right end. */
export function ActionButton(props: ActionButtonProps & { to?: RouteName }): ReactElement;
export function ActionButton(props: RouteActionButtonProps): ReactElement;
export function ActionButton({
  text,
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
  const follow = useFollow();

  return (
    <TouchableOpacity
      style={[styles.row, last && styles.row__last, border && styles.row__border]}
      onPress={() => follow({ to, params, href, onClick })}
      accessibilityRole={href && !to ? 'link' : 'button'}
      testID={testID}
    >
      {Boolean(icon) && <View style={styles.icon}>{icon}</View>}
      <Text style={[styles.text, primary && styles.text__primary]}>{text}</Text>
      <View style={styles.children}>{children}</View>
      <ButtonChevronRightIcon color={primary ? COLOR_PRIMARY : COLOR_GREY_LIGHT} />
    </TouchableOpacity>
  );
}
