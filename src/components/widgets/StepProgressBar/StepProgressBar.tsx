import { StyleSheet, View } from 'react-native';

import { COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';
import type { Numeric } from '#/utils/format';

import { describeFill } from '../ProgressBar/fill';

export type StepProgressBarProps = {
  stepsCount: number;
  /** How much of the row is filled, from 0 to 1. */
  value: Numeric;
};

/** A rating as a row of cells. */
export function StepProgressBar({ stepsCount, value }: StepProgressBarProps) {
  return (
    <View style={styles.row} {...describeFill(value)}>
      {Array.from({ length: stepsCount }, (_, index) => (
        <View
          key={index}
          style={[styles.cell, Number(value) > index / stepsCount && styles.cell__active]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row' },
  cell: { flex: 1, height: 8, marginRight: 2, borderRadius: 2, backgroundColor: COLOR_GREY_LIGHT },
  cell__active: { backgroundColor: COLOR_PRIMARY },
});
