import { View } from 'react-native';

import { COLOR_BACKGROUND, COLOR_BODY, COLOR_PRIMARY__THEMED, createStyleBuilder } from '#/theme';
import { buildRange } from '#/utils/lists';

export type NavigationProgressProps = {
  stepsCount: number;
  /** The index of the current step, from 0. Before the first step it is -1. */
  currentStep: number;
};

const styleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', height: 8, marginBottom: 12, paddingHorizontal: 12 },
  bar: {
    flex: 1,
    minWidth: 5,
    height: 4,
    borderRadius: 3,
    backgroundColor: COLOR_BACKGROUND,
    '@theme(dark)': { backgroundColor: COLOR_BODY },
  },
  bar__next: { marginLeft: 10 },
  bar__reached: { backgroundColor: COLOR_PRIMARY__THEMED },
});

/** A bar for each step of a flow, filled up to the step reached. */
export function NavigationProgress({ stepsCount, currentStep }: NavigationProgressProps) {
  const styles = styleBuilder.use();
  return (
    <View
      style={styles.row}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={`Шаг ${currentStep + 1} из ${stepsCount}`}
    >
      {buildRange(0, stepsCount - 1).map((step) => (
        <View
          key={step}
          style={[
            styles.bar,
            step > 0 && styles.bar__next,
            step <= currentStep && styles.bar__reached,
          ]}
        />
      ))}
    </View>
  );
}
