import { View } from 'react-native';

import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

import { COLOR_UNTICKED__THEMED, styleBuilder } from './styles';

export type CheckboxType = 'tick' | 'square';

export type CheckboxProps = {
  checked?: boolean;
  type?: CheckboxType;
  /** Leaves room for a label at the right. */
  label?: boolean;
  disabled?: boolean;
};

const CheckBoxTickIcon = fixedIcon({
  grid: [18, 13],
  shapes: [line('M1.5 6.5 6.75 11.5 16.5 1.5', 2.5)],
});

const CheckBoxMinusIcon = fixedIcon({ grid: [14, 2], shapes: [line('M1 1H13', 2)] });

/** Only draws a checkbox. The component around it must handle presses, and tell screen readers whether it is ticked. */
export function Checkbox({ checked = false, type = 'tick', label, disabled }: CheckboxProps) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  return (
    <View
      style={[
        styles.box,
        checked && styles[`box__${type}`],
        label && styles.box__withLabel,
        disabled && styles.box__disabled,
      ]}
    >
      {type === 'tick' ? (
        checked ? (
          <CheckBoxTickIcon color={choose(COLOR_PRIMARY__THEMED)} />
        ) : (
          <CheckBoxMinusIcon color={choose(COLOR_UNTICKED__THEMED)} />
        )
      ) : (
        checked && <View style={styles.square} />
      )}
    </View>
  );
}
