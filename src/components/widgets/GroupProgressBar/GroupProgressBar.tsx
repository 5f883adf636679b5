import { useMemo } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { formatPercentExt } from '#/utils/format';

import { fillWidth } from '../ProgressBar/fill';

import { styleBuilder } from './styles';
import { Total } from './Total';

export type ShareType = 'primary' | 'success' | 'warning' | 'danger' | 'default';

export type GroupProgressBarProps = {
  /** Fractions of a whole; each takes its share of the bar by its part in their sum. */
  values: readonly number[];
  types?: readonly ShareType[];
  /** Of the first share, unless `types` names it. */
  type?: ShareType;
  /** What a tap on each share explains. */
  labels?: readonly string[];
  disableInlineLabels?: boolean;
  renderTotal?: boolean;
  labelTotal?: string;
};

/** An unknown value adds nothing. */
const add = (sum: number, value: number) => sum + (Number.isFinite(value) ? value : 0);

/** Shows how values compare, such as the expected income and the expected losses. */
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
          const shareType = types?.[index] ?? (index === 0 ? type : undefined);
          return (
            <View
              // oxlint-disable-next-line react/no-array-index-key -- a share is known by its place
              key={index}
              style={[
                styles.share,
                index === 0 && styles.share__first,
                !disableInlineLabels && styles.share__labelled,
                { width: fillWidth(value / sum) },
                shareType && styles[`share__${shareType}`],
              ]}
            >
              <Tooltip title={labels?.[index]} spotMargin={5} block>
                {disableInlineLabels ? (
                  <View style={styles.empty} />
                ) : (
                  <Text
                    style={[styles.label, shareType && styles[`label__${shareType}`]]}
                    allowFontScaling={false}
                    numberOfLines={1}
                  >
                    {formatPercentExt(value, { fractionDigits: 1 })}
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
