import { Pressable, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { useLatestValue } from '#/utils/useLatestValue';

import type { PickerItem, PickerValue } from '../ModalPicker/ModalPicker';

export type ClickPickerProps = {
  items?: readonly PickerItem[];
  value?: PickerValue;
  onChange?: (value: PickerValue) => unknown;
  /** Style of the text. */
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** A text that changes to the next item with each tap, and after the last item to the first. */
export function ClickPicker({ items, value, onChange, style, testID }: ClickPickerProps) {
  const { getLatest, report } = useLatestValue(value, onChange);
  const first = items?.[0];
  if (!first) {
    return null;
  }
  const placeOf = (wanted: PickerValue) => items.findIndex((item) => item.value === wanted);
  const shown = items[placeOf(value)] ?? first;
  return (
    <Pressable
      onPress={() => report((items[placeOf(getLatest()) + 1] ?? first).value)}
      hitSlop={12}
      accessibilityRole="button"
      testID={testID}
    >
      <Text style={style}>{shown.label || '-'}</Text>
    </Pressable>
  );
}
