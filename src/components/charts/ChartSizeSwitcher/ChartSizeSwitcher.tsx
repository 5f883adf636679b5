import { StyleSheet, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ChartSize, readChartSize } from '#/utils/dateSeries';

export type ChartSizeSwitcherProps = {
  /** The chosen period in days. Without one, it is the whole history. */
  size?: number;
  /** The periods to choose from; all of them if left out. */
  allowedSizes?: readonly number[];
  onChange: (size: number) => unknown;
};

type ButtonProps = {
  value: number;
  title?: string;
  /** What screen readers say in place of a short title. */
  name?: string;
  active?: boolean;
  onChange: (size: number) => unknown;
};

export const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 5, marginTop: 10 },
  button: { flex: 1 },
});

/** The button of one period. */
export const ChartSizeButton = ({ value, title, name, active = false, onChange }: ButtonProps) => (
  <Button
    type={active ? 'default' : 'secondary'}
    size="xsmall"
    block
    style={styles.button}
    text={title ?? String(value)}
    accessibilityLabel={name}
    selected={active}
    onClick={() => onChange(value)}
  />
);

const PERIODS = [
  { value: ChartSize.Week, title: 'Неделя' },
  { value: ChartSize.Month, title: 'Месяц' },
  { value: ChartSize.Year, title: 'Год' },
  { value: ChartSize.All, title: 'Все' },
];

/** Chooses the period of a chart. */
export function ChartSizeSwitcher({
  size = ChartSize.All,
  allowedSizes,
  onChange,
}: ChartSizeSwitcherProps) {
  const shown = readChartSize(size);
  return (
    <View style={styles.row}>
      {PERIODS.filter(({ value }) => allowedSizes?.includes(value) ?? true).map((period) => (
        <ChartSizeButton
          key={period.value}
          {...period}
          active={period.value === shown}
          onChange={onChange}
        />
      ))}
    </View>
  );
}
