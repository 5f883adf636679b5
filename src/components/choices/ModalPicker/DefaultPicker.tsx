import { useMemo } from 'react';

import { NativePicker } from '#/platform/NativePicker';
import type { NativePickerProps } from '#/platform/nativePickerTypes';

import {
  findItem,
  textFormOf,
  toNativeItem,
  type PickerItem,
  type PickerValue,
} from './pickerItems';

export type DefaultPickerProps = Omit<NativePickerProps, 'items' | 'selectedValue' | 'onChoose'> & {
  items: readonly PickerItem[];
  selectedValue?: PickerValue;
  /** Gets the value as a text, or null for an item without one. */
  onValueChange?: (value: string | null) => unknown;
};

/** The phone's own picker: a wheel on iOS; on Android the chosen item, with an arrow that opens the list. */
export function DefaultPicker({
  items,
  selectedValue,
  onValueChange,
  mode = 'dialog',
  ...props
}: DefaultPickerProps) {
  const nativeItems = useMemo(() => items.map(toNativeItem), [items]);
  const selected = findItem(items, selectedValue)?.value ?? selectedValue;
  return (
    <NativePicker
      {...props}
      mode={mode}
      items={nativeItems}
      selectedValue={textFormOf(selected) ?? ''}
      onChoose={(index) => {
        const item = items[index];
        if (item) {
          onValueChange?.(textFormOf(item.value));
        }
      }}
    />
  );
}
