import type { ReactNode } from 'react';
import { View } from 'react-native';

import {
  ModalPicker,
  type PickerItem,
  type PickerValue,
} from '#/components/choices/ModalPicker/ModalPicker';
import { Text } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

const styleBuilder = createStyleBuilder({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    paddingBottom: 12,
  },
  // If a long value in large letters leaves the title less than this, the value moves below it.
  title: {
    ...buildDefaultFontStyle('300'),
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '45%',
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});

export type NumberPickerProps = {
  title: string;
  items: readonly PickerItem[];
  value: PickerValue;
  /** Gets null for an item without a value. */
  onChange: (value: number | null) => void;
};

/** Pickers report texts. As a text, a number that was changed and changed back would still count as changed. */
export const toNumber = (chosen: PickerValue) =>
  chosen === null || chosen === undefined ? null : Number(chosen);

type TitledRowProps = {
  title: string;
  /** The width that the title needs at least, if it isn't about half of the row. */
  titleWidth?: number;
  children: ReactNode;
};

/** A title with a control beside it, or below it if there is no room for both. */
export function TitledRow({ title, titleWidth, children }: TitledRowProps) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.row}>
      <Text style={[styles.title, titleWidth !== undefined && { flexBasis: titleWidth }]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/** A title, and the number that is chosen from a list. */
export const PickerRow = ({ title, items, value, onChange }: NumberPickerProps) => (
  <TitledRow title={title}>
    <ModalPicker
      showArrow
      items={items}
      selectedValue={value}
      prompt={title}
      onValueChange={(chosen) => onChange(toNumber(chosen))}
    />
  </TitledRow>
);
