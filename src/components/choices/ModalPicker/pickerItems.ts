import type { NativePickerItem } from '#/platform/nativePickerTypes';

export type PickerValue = string | number | null | undefined;

export type PickerItem = {
  /** Tells apart items of the same value. */
  key?: string;
  label?: string;
  value?: PickerValue;
};

/** What a choice reports. An item that stands for no value has no text either. */
export const textFormOf = (value: PickerValue) => (isNone(value) ? null : String(value));

const isNone = (value: PickerValue) => value === null || value === undefined;

export function toNativeItem({ key, label, value }: PickerItem): NativePickerItem {
  const text = textFormOf(value) ?? '';
  return { key: key ?? text, label: label ?? text, value: text };
}

/** A number and its decimal text are the same choice; an empty text isn't 0. */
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
