import type { PickerItem } from '#/components/choices/ModalPicker/ModalPicker';

/** The period for which the investor sees their profit. */
export enum SummaryType {
  All = 'all',
  Yearly = 'yearly',
}

export const YIELD_TYPE_PICKER_ITEMS = [
  { key: SummaryType.All, label: 'За все время', value: SummaryType.All },
  { key: SummaryType.Yearly, label: 'За год', value: SummaryType.Yearly },
] as const satisfies PickerItem[];
