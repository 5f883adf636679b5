import type { StyleProp, ViewStyle } from 'react-native';

/** A date was picked, or a dialog was closed without one. */
export type DatePickerEvent = {
  type: 'set' | 'dismissed';
  nativeEvent: { timestamp: number; utcOffset: number };
};

export type NativeDatePickerProps = {
  value: Date;
  /** Gets the picked date, or the date that a dialog was opened with if it was closed without a choice. */
  onChange: (event: DatePickerEvent, date: Date) => void;
  minimumDate?: Date;
  maximumDate?: Date;
  themeVariant: 'light' | 'dark';
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
};

export const buildDateEvent = (type: DatePickerEvent['type'], date: Date): DatePickerEvent => ({
  type,
  nativeEvent: { timestamp: date.getTime(), utcOffset: -date.getTimezoneOffset() },
});
