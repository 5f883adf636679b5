import { Pressable, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';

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
  const first = items?.[0];
  if (!first) {
    return null;
  }
  const place = items.findIndex((item) => item.value === value);
  const shown = items[place] ?? first;
  const next = items[place + 1] ?? first;
  return (
    <Pressable
      onPress={() => onChange?.(next.value)}
      hitSlop={12}
      accessibilityRole="button"
      testID={testID}
    >
      <Text style={style}>{shown.label || '-'}</Text>
    </Pressable>
  );
}
