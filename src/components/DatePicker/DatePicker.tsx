import { useState } from 'react';
import { Pressable, View } from 'react-native';

import { NativeDatePicker } from '../../platform/NativeDatePicker';
import type { DatePickerEvent } from '../../platform/nativeDatePickerTypes';
import { os } from '../../platform/os';
import { useThemeContext } from '../../theme';
import { formatDate } from '../../utils/format';
import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type { DatePickerEvent } from '../../platform/nativeDatePickerTypes';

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

/** A day, picked in the phone's own way. */
export function DatePicker({ value, onChange, label, testID, ...limits }: DatePickerProps) {
  const styles = styleBuilder.use();
  const { theme } = useThemeContext();
  /** What the dialog of Android was opened with, while it is up. */
  const [opened, setOpened] = useState<Date>();
  const picker = { ...limitsOf(limits), themeVariant: theme, accessibilityLabel: label || 'Дата' };

  function report(event: DatePickerEvent, date: Date) {
    setOpened(undefined);
    onChange(event, date);
  }

  return (
    <View style={styles.row} testID={testID}>
      {Boolean(label) && <Text style={styles.label}>{label}</Text>}
      {os() === 'ios' ? (
        <NativeDatePicker
          {...picker}
          value={noonOf(value)}
          onChange={onChange}
          style={styles.iosPicker}
        />
      ) : (
        <>
          <Pressable
            style={styles.field}
            onPress={() => setOpened((current) => current ?? value)}
            hitSlop={7}
            accessibilityRole="button"
          >
            <Text style={[styles.date, opened && styles.date__open]}>{formatDate(value)}</Text>
          </Pressable>
          {opened && <NativeDatePicker {...picker} value={noonOf(opened)} onChange={report} />}
        </>
      )}
    </View>
  );
}
