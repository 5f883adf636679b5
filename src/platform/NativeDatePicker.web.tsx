import { useEffect, useRef, useState, type CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

import { toAPIDate } from '../utils/format';

import { buildDateEvent, type NativeDatePickerProps } from './nativeDatePickerTypes';
import { os } from './os';

const styles = {
  field: {
    flex: 1,
    minWidth: 0,
    margin: '8px 0',
    padding: '0 8px',
    border: 0,
    borderRadius: 7,
    font: '14px system-ui',
    background: 'ButtonFace',
    color: 'ButtonText',
  },
  dialog: { width: '100%', height: '100%', opacity: 0 },
} satisfies Record<string, CSSProperties>;

/** The browser's stand-in for the phone's choice of a date: a field as on iOS, or the calendar alone as on Android. */
export function NativeDatePicker({
  value,
  onChange,
  minimumDate,
  maximumDate,
  themeVariant,
  style,
  accessibilityLabel,
}: NativeDatePickerProps) {
  const isDialog = os() === 'android';
  const input = useRef<HTMLInputElement>(null);
  /** A date that is typed passes through others, such as the year 2. */
  const [typed, setTyped] = useState<string>();

  useEffect(() => {
    if (isDialog) {
      input.current?.focus();
      input.current?.showPicker();
    }
  }, [isDialog]);

  function change({ value: day, validity }: HTMLInputElement) {
    setTyped(day);
    if (day && validity.valid) {
      const [year = 0, month = 0, date = 0] = day.split('-').map(Number);
      const picked = new Date(value);
      picked.setFullYear(year, month - 1, date);
      onChange(buildDateEvent('set', picked), picked);
    }
  }
  function leave() {
    setTyped(undefined);
    if (isDialog) {
      onChange(buildDateEvent('dismissed', value), value);
    }
  }

  return (
    <View style={isDialog ? [StyleSheet.absoluteFill, { pointerEvents: 'none' }] : style}>
      <input
        ref={input}
        type="date"
        aria-label={accessibilityLabel}
        style={{ ...(isDialog ? styles.dialog : styles.field), colorScheme: themeVariant }}
        value={typed ?? toAPIDate(value)}
        min={minimumDate ? toAPIDate(minimumDate) : '1900-01-01'}
        max={toAPIDate(maximumDate)}
        onChange={({ target }) => change(target)}
        onBlur={leave}
      />
    </View>
  );
}
