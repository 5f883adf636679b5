import { View, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { formatAmountShortText, formatPercentCss, type Numeric } from '#/utils/format';

import { BarLabel } from '../ProgressBar/BarLabel';
import { describeFill, filledPart, fillWidth } from '../ProgressBar/fill';

import { Stripes } from './Stripes';
import { styleBuilder } from './styles';

export type ProgressType =
  | 'primary'
  | 'success'
  | 'success_opaque'
  | 'warning'
  | 'danger'
  | 'default'
  | 'info'
  | 'waiting'
  | 'colorful';

export type HorizontalProgressBarProps = {
  /** How much of the bar is filled, from 0 to 1. */
  value: Numeric;
  type?: ProgressType;
  /** A paler fill. */
  light?: boolean;
  /** Without a size, the bar is only a thin line. */
  size?: 'normal' | 'large';
  /** Writes the value on the bar, in percent. Only a large bar has room for it. */
  showLabel?: boolean;
  useStripes?: boolean;
  /** Amounts of money, written below the bar's left and right end. */
  minValue?: Numeric;
  maxValue?: Numeric;
  rangeTextStyles?: StyleProp<TextStyle>;
  /** Tells screen readers what the value is a part of. */
  accessibilityLabel?: string;
};

export function HorizontalProgressBar({
  value,
  type,
  light,
  size,
  showLabel,
  useStripes,
  minValue,
  maxValue,
  rangeTextStyles,
  accessibilityLabel,
}: HorizontalProgressBarProps) {
  const styles = styleBuilder.use();
  const range = [styles.range, rangeTextStyles];
  const label = formatPercentCss(value);
  const [least, most] = [minValue, maxValue].map((end) => formatAmountShortText(end));
  return (
    <View style={styles.bar}>
      <View
        style={[styles.track, size && styles[`track__${size}`]]}
        {...describeFill(value, accessibilityLabel)}
      >
        {showLabel && <BarLabel text={label} style={styles.label} />}
        <View
          style={[
            styles.fill,
            { width: fillWidth(value) },
            type && styles[`fill__${type}`],
            light && styles.fill__light,
          ]}
        >
          {useStripes && <Stripes type={type} part={filledPart(value)} />}
          {showLabel && (
            <BarLabel text={label} style={[styles.label, styles.label__onFill]} filled={value} />
          )}
        </View>
      </View>
      {Boolean(Number(minValue) || Number(maxValue)) && (
        <View style={styles.ends} accessible accessibilityLabel={`От ${least} до ${most}`}>
          <Text style={range}>{least}</Text>
          <Text style={range}>{most}</Text>
        </View>
      )}
    </View>
  );
}
