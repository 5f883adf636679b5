import { View } from 'react-native';

import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { COLOR_GREY_LIGHT, COLOR_PRIMARY, COLOR_TITLE_ACTIVE } from '#/theme';

import { styles } from './styles';

export type CheckboxType = 'tick' | 'square';

export type CheckboxProps = {
  checked?: boolean;
  type?: CheckboxType;
  /** Leaves room for a label at the right. */
  label?: boolean;
  disabled?: boolean;
};

export const CheckBoxTickIcon = fixedIcon(
  { grid: [18, 13], shapes: [line('M1.5 6.5 6.75 11.5 16.5 1.5', 2.5)] },
  COLOR_PRIMARY,
);

export const CheckBoxMinusIcon = fixedIcon(
  { grid: [14, 2], shapes: [line('M1 1H13', 2)] },
  COLOR_GREY_LIGHT,
);

/** Extra styles of a ticked box. */
export const buildCheckboxStyles = (type: CheckboxType) => ({
  borderColor: type === 'square' ? COLOR_TITLE_ACTIVE : COLOR_PRIMARY,
});

/** Only draws a checkbox. The component around it must handle presses, and tell screen readers whether it is ticked. */
export function Checkbox({ checked = false, type = 'tick', label, disabled }: CheckboxProps) {
  return (
    <View
      style={[
        styles.box,
        checked && buildCheckboxStyles(type),
        label && styles.box__withLabel,
        disabled && styles.box__disabled,
      ]}
    >
      {type === 'tick' ? (
        checked ? (
          <CheckBoxTickIcon />
        ) : (
          <CheckBoxMinusIcon />
        )
      ) : (
        checked && <View style={styles.square} />
      )}
    </View>
  );
}
