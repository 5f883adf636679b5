import { createContext, useContext, useEffect, useState } from 'react';
import { View, type CellRendererProps } from 'react-native';

import type { CardsListItem } from '#/utils/cardsList';

import { styleBuilder } from './styles';

/** Milliseconds until the old rows fade. Most answers come sooner, and the list would flicker at each typed letter. */
const PATIENCE = 250;

/** True once `isOutdated` has been true for a moment. */
export function useFading(isOutdated: boolean): boolean {
  const [isFaded, setFaded] = useState(false);
  if (isFaded && !isOutdated) {
    setFaded(false);
  }
  useEffect(() => {
    if (isOutdated) {
      const timer = setTimeout(() => setFaded(true), PATIENCE);
      return () => clearTimeout(timer);
    }
    return undefined;
  }, [isOutdated]);
  return isFaded && isOutdated;
}

export const FadedContext = createContext(false);

/**
 * The frame that FlatList draws around a row. It fades the rows of an earlier search while the new ones are loading, and
 * makes them untouchable. The row itself isn't drawn anew for that.
 */
export function ListCell({
  cellKey: _key,
  index: _index,
  item: _item,
  style,
  ...cell
}: CellRendererProps<CardsListItem<object>>) {
  const styles = styleBuilder.use();
  const isFaded = useContext(FadedContext);
  return (
    <View
      {...cell}
      style={[style, isFaded && styles.faded]}
      aria-disabled={isFaded || undefined}
      accessibilityElementsHidden={isFaded}
      importantForAccessibility={isFaded ? 'no-hide-descendants' : 'auto'}
    />
  );
}
