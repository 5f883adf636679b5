import { View } from 'react-native';

import { COLOR_ERROR, COLOR_PRIMARY, COLOR_SUCCESS } from '#/theme';

import { styleBuilder } from './styles';

export type PinDotsProps = {
  /** How many digits have been entered. */
  length: number;
  requiredLength: number;
  error?: boolean;
  success?: boolean;
};

/** What a screen reader says of the dots. */
export const describeEntry = (length: number, requiredLength: number) =>
  `Введено цифр: ${length} из ${requiredLength}`;

export function PinDots({ length, requiredLength, error, success }: PinDotsProps) {
  const styles = styleBuilder.use();
  const special = (success && COLOR_SUCCESS) || (error && COLOR_ERROR);
  const colorAt = (index: number) => special || (index < length && COLOR_PRIMARY);
  return (
    <View
      style={styles.dots}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={describeEntry(length, requiredLength)}
    >
      {Array.from({ length: requiredLength }, (_, index) => {
        const backgroundColor = colorAt(index);
        return <View key={index} style={[styles.dot, backgroundColor && { backgroundColor }]} />;
      })}
    </View>
  );
}
