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
  /** Also called when a dialog is closed without a choice, with the date that it was opened with. */
  onChange: (event: DatePickerEvent, date: Date) => unknown;
  /** Text before the field. */
  label?: string;
  minDate?: Date;
  maxDate?: Date;
  testID?: string;
};

/**
 * Moves a date to noon for the phone's picker. The JavaScript engine uses the time zone's present offset for all dates,
 * but the phone uses the offset of that date. Near midnight, they could see different days.
 */
function noonOf(date: Date) {
  const noon = new Date(date);
  noon.setHours(12, 0, 0, 0);
  return noon;
}

/**
 * Makes the limits allow at least one day, since phones refuse others. An investor who registered today, and may choose
 * days from the registration until yesterday, would have none.
 */
function limitsOf({ minDate, maxDate }: Pick<DatePickerProps, 'minDate' | 'maxDate'>) {
  const maximumDate = maxDate && noonOf(maxDate);
  const lowest = minDate && noonOf(minDate);
  const minimumDate = lowest && maximumDate && lowest > maximumDate ? maximumDate : lowest;
  return { minimumDate, maximumDate };
}

/** Lets the investor pick a day with the phone's own control: a field on iOS, a dialog on Android. */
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
          accessibilityLabel={[label, formatDate(value)].filter(Boolean).join(' ')}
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
