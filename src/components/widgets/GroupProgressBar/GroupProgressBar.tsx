import { useMemo } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { formatPercentExt } from '#/utils/format';

import { fillWidth } from '../ProgressBar/fill';

import { styleBuilder } from './styles';
import { Total } from './Total';

type ShareType = 'primary' | 'success' | 'warning' | 'danger' | 'default';

export type GroupProgressBarProps = {
  /** Fractions, such as 0.2 for 20 %. Together they fill the whole bar, whatever their sum is. */
  values: readonly number[];
  types?: readonly ShareType[];
  /** The colour of the first share, unless `types` gives it one. */
  type?: ShareType;
  /** An explanation for each share, which opens when the share is tapped. */
  labels?: readonly string[];
  disableInlineLabels?: boolean;
  renderTotal?: boolean;
  labelTotal?: string;
};

/** Adds a value to a sum, unless the value is unknown (`NaN`). */
const add = (sum: number, value: number) => sum + (Number.isFinite(value) ? value : 0);

/** A bar divided into shares. It compares values, such as the expected income and the expected losses. */
export function GroupProgressBar({
  values,
  types,
  type,
  labels,
  disableInlineLabels,
  renderTotal,
  labelTotal,
}: GroupProgressBarProps) {
  const styles = styleBuilder.use();
  const sum = useMemo(() => values.reduce(add, 0), [values]);
  if (sum === 0) {
    return null;
  }
  return (
    <View>
      <View style={styles.track}>
        {values.map((value, index) => {
          const label = formatPercentExt(value, { fractionDigits: 1 });
          const name = [labels?.[index], label].filter(Boolean).join(': ');
          const shareType = types?.[index] ?? (index === 0 ? type : undefined);
          return (
            <View
              // oxlint-disable-next-line react/no-array-index-key -- the position alone identifies a share
              key={index}
              style={[
                styles.share,
                index === 0 && styles.share__first,
                !disableInlineLabels && styles.share__labelled,
                { width: fillWidth(value / sum) },
                shareType && styles[`share__${shareType}`],
              ]}
            >
              <Tooltip title={labels?.[index]} spotMargin={5} block accessibilityLabel={name}>
                {disableInlineLabels ? (
                  <View style={styles.empty} />
                ) : (
                  <Text
                    style={[styles.label, shareType && styles[`label__${shareType}`]]}
                    allowFontScaling={false}
                    numberOfLines={1}
                  >
                    {label}
                  </Text>
                )}
              </Tooltip>
            </View>
          );
        })}
      </View>
      {renderTotal && <Total sum={sum} label={labelTotal} />}
    </View>
  );
}
