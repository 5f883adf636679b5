import type { StyleProp, TextStyle } from 'react-native';

export type NativePickerItem = { key: string; label: string; value: string };

export type NativePickerProps = {
  items: readonly NativePickerItem[];
  selectedValue: string;
  /** Tells what was chosen by its place: two items may have the same value. */
  onChoose: (index: number) => void;
  /** Above the choices of Android. */
  prompt?: string;
  /** How Android shows the choices. */
  mode?: 'dialog' | 'dropdown';
  /** Its colour is that of the choice which Android shows beside its sign. */
  style?: StyleProp<TextStyle>;
  itemStyle?: StyleProp<TextStyle>;
  /** Of Android's sign. */
  dropdownIconColor?: string;
  /** What is chosen, where the text that says it stands outside. */
  accessibilityLabel?: string;
};
