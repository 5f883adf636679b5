import type { StyleProp, TextStyle } from 'react-native';

export type NativePickerItem = { key: string; label: string; value: string };

export type NativePickerProps = {
  items: readonly NativePickerItem[];
  selectedValue: string;
  /** Gets the index of the chosen item, since two items may have the same value. */
  onChoose: (index: number) => void;
  /** The heading of Android's list of choices. */
  prompt?: string;
  /** Whether Android opens the list as a dialog or below the picker. */
  mode?: 'dialog' | 'dropdown';
  /** On Android, its `color` is also the text colour of the current choice. */
  style?: StyleProp<TextStyle>;
  itemStyle?: StyleProp<TextStyle>;
  /** The colour of the arrow that opens Android's list. */
  dropdownIconColor?: string;
  /** The name for screen readers, for a picker whose visible title stands outside it. */
  accessibilityLabel?: string;
};
