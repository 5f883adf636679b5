import type { NativePickerItem } from '#/platform/nativePickerTypes';

export type PickerValue = string | number | null | undefined;

export type PickerItem = {
  /** Tells apart items of the same value. */
  key?: string;
  label?: string;
  value?: PickerValue;
};

/** The text that is reported when a value is chosen; null for an item without a value. */
export const textFormOf = (value: PickerValue) => (isNone(value) ? null : String(value));

const isNone = (value: PickerValue) => value === null || value === undefined;

export function toNativeItem({ key, label, value }: PickerItem): NativePickerItem {
  const text = textFormOf(value) ?? '';
  return { key: key ?? text, label: label ?? text, value: text };
}

/** Treats a number and its text, such as 2024 and "2024", as the same value. An empty text isn't 0, though. */
function isSameValue(one: PickerValue, other: PickerValue) {
  if (isNone(one) || isNone(other)) {
    return isNone(one) && isNone(other);
  }
  return typeof one === typeof other
    ? one === other
    : one !== '' && other !== '' && Number(one) === Number(other);
}

export const findItem = (items: readonly PickerItem[], value: PickerValue) =>
  items.find((item) => isSameValue(item.value, value));
