import { Pressable } from 'react-native';

import type { AppRouteItem } from '#/api/homeSearch';
import { Button } from '#/components/buttons/Button/Button';
import { Text } from '#/components/text/Text/Text';
import { navigateByAppRoute } from '#/state/app_navigation';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { windowStyleBuilder } from './windowStyles';

const options = { dispatch: { open: navigateByAppRoute } } satisfies ConnectOptions;

type SearchUiItemProps = {
  item: AppRouteItem;
  /** Called before the route opens. */
  onClick?: () => void;
  /** Looks like a button, not like a line of a list. */
  defaultButton?: boolean;
};

function UiItem(props: SearchUiItemProps & BoundProps<typeof options>) {
  const { item, onClick, defaultButton, open } = props;
  const styles = windowStyleBuilder.use();
  const press = () => {
    onClick?.();
    open({ routeType: item.route_type, routePath: item.route_path });
  };
  return defaultButton ? (
    <Button text={item.title} onClick={press} />
  ) : (
    // A `Button` would keep its letters small where the investor has chosen large ones.
    <Pressable
      style={({ pressed }) => [styles.item, pressed && styles.item__pressed]}
      onPress={press}
      accessibilityRole="button"
    >
      <Text style={styles.item_text}>{item.title}</Text>
    </Pressable>
  );
}

/** A button that leads where the platform says: to a screen of the app or to an outside address. */
export const SearchUiItem = connectFunctionalComponent(UiItem, options);
