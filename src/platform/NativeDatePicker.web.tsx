import { useEffect, useRef, useState, type CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate, toAPIDate } from '#/utils/format';

import { buildDateEvent, type NativeDatePickerProps } from './nativeDatePickerTypes';
import { os } from './os';

const styles = {
  field: {
    flex: 1,
    margin: '8px 0 8px 8px',
    borderRadius: 7,
    font: '16px/34px system-ui',
    textAlign: 'center',
    background: 'color-mix(in srgb, CanvasText 10%, transparent)',
    color: 'CanvasText',
  },
  // The browser's own field lies invisibly on top, because it would write the date in the browser's language.
  input: { position: 'absolute', inset: 0, width: '100%', height: '100%', opacity: 0 },
} satisfies Record<string, CSSProperties>;

function openCalendar(input: HTMLInputElement) {
  input.focus();
  try {
    input.showPicker();
  } catch {
    // Some browsers open the calendar only at a touch. The date can still be typed.
  }
}

/** The browser's stand-in for the phone's date picker: a field as on iOS, or only the calendar as on Android. */
export function NativeDatePicker({
  value,
  onChange,
  minimumDate,
  maximumDate,
  themeVariant: colorScheme,
  style,
  accessibilityLabel,
}: NativeDatePickerProps) {
  const isDialog = os() === 'android';
  const input = useRef<HTMLInputElement>(null);
  /** The unfinished date in the field. It isn't passed on yet, as typing 2024 begins with the year 2. */
  const [typed, setTyped] = useState<string>();

  useEffect(() => {
    if (isDialog && input.current) {
      openCalendar(input.current);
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
      {!isDialog && <div style={{ ...styles.field, colorScheme }}>{formatDate(value)}</div>}
      <input
        ref={input}
        type="date"
        aria-label={accessibilityLabel}
        style={{ ...styles.input, colorScheme }}
        value={typed ?? toAPIDate(value)}
        min={minimumDate ? toAPIDate(minimumDate) : '1900-01-01'}
        max={maximumDate && toAPIDate(maximumDate)}
        onClick={({ currentTarget }) => openCalendar(currentTarget)}
        onChange={({ target }) => change(target)}
        onBlur={leave}
      />
    </View>
  );
}
