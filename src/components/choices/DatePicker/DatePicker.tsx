import { useState } from 'react';
import { Pressable, View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { NativeDatePicker } from '#/platform/NativeDatePicker';
import type { DatePickerEvent } from '#/platform/nativeDatePickerTypes';
import { os } from '#/platform/os';
import { useThemeContext } from '#/theme';
import { formatDate } from '#/utils/format';

import { styleBuilder } from './styles';

export type { DatePickerEvent } from '#/platform/nativeDatePickerTypes';

export type DatePickerProps = {
  value: Date;
  /** Told also of a dialog that was closed: then with the date that it was opened with. */
  onChange: (event: DatePickerEvent, date: Date) => unknown;
  /** Stands before the field. */
  label?: string;
  minDate?: Date;
  maxDate?: Date;
  testID?: string;
};

/**
 * The app's engine counts all years by the present offset of the phone's time zone, while the phone knows the one of
 * that day: close to midnight they may be a day apart, at noon never.
 */
function noonOf(date: Date) {
  const noon = new Date(date);
  noon.setHours(12, 0, 0, 0);
  return noon;
}

/** Phones refuse limits that leave no day, such as those of who has registered today and may choose up to yesterday. */
function limitsOf({ minDate, maxDate }: Pick<DatePickerProps, 'minDate' | 'maxDate'>) {
  const maximumDate = maxDate && noonOf(maxDate);
  const lowest = minDate && noonOf(minDate);
  const minimumDate = lowest && maximumDate && lowest > maximumDate ? maximumDate : lowest;
  return { minimumDate, maximumDate };
}

/** A day, picked in the phone's own way: in a field that is always there on iOS, in a dialog on Android. */
export function DatePicker({ value, onChange, label, testID, ...limits }: DatePickerProps) {
  const styles = styleBuilder.use();
  const { theme } = useThemeContext();
  const hasDialog = os() === 'android';
  const [isOpen, setOpen] = useState(false);

  function report(event: DatePickerEvent, date: Date) {
    setOpen(false);
    onChange(event, date);
  }

  return (
    <View style={styles.row} testID={testID}>
      {Boolean(label) && <Text style={styles.label}>{label}</Text>}
      {hasDialog && (
        <Pressable
          style={styles.field}
          onPress={() => setOpen(true)}
          hitSlop={7}
          accessibilityRole="button"
        >
          <Text style={[styles.date, isOpen && styles.date__open]}>{formatDate(value)}</Text>
        </Pressable>
      )}
      {(isOpen || !hasDialog) && (
        <NativeDatePicker
          {...limitsOf(limits)}
          value={noonOf(value)}
          onChange={report}
          themeVariant={theme}
          style={styles.iosPicker}
          accessibilityLabel={label || 'Дата'}
        />
      )}
    </View>
  );
}
