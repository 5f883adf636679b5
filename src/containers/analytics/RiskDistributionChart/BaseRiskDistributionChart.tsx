import { useMemo } from 'react';

import type { RiskDistribution } from '#/api/analytics';
import {
  INLINE_CSS_TOTAL_SERIES_TOOLTIP_LABEL,
  TOTAL_COLOR,
} from '#/components/charts/BaseStackedBarApexDateSeriesChart/BaseStackedBarApexDateSeriesChart';
import { ChartLegendList } from '#/components/charts/ChartLegendList/ChartLegendList';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';
import { saverOf } from '#/components/charts/dateSeries/DateSeriesChartFrame';
import { getChartSettingsState, updatePersonalSharedChartSettings } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { isThemedValue, useThemeContext } from '#/theme';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';
import { useLatestValue } from '#/utils/useLatestValue';

import {
  ALL_INDEXES,
  LOAN_DISTRIBUTION_COLORS,
  LOAN_DISTRIBUTION_LABELS,
  LOAN_DISTRIBUTION_NAMES,
  riskIndexToStatus,
  toggleIndex,
  visibleIndexes,
} from './loanDistribution';
import { buildRiskOptions } from './riskOptions';

const LEGEND = ALL_INDEXES.map((index) => ({
  id: String(index),
  title: LOAN_DISTRIBUTION_LABELS[index] ?? '',
  color: LOAN_DISTRIBUTION_COLORS[index] ?? '',
}));

/** The part of each column that loans of one state take. */
function columnParts(distribution: RiskDistribution | undefined, index: number) {
  const status = riskIndexToStatus(index);
  return {
    name: LOAN_DISTRIBUTION_NAMES[index],
    data: ALL_AVAILABLE_RATINGS.map(
      // Nothing is drawn for 0, because even the lowest part would have round corners.
      (rating) => (status && distribution?.[rating]?.[status]?.principal_debt) || null,
    ),
  };
}

const connectOptions = {
  selectors: { settings: getChartSettingsState },
  dispatch: { updatePersonalSharedChartSettings },
} satisfies ConnectOptions;

type Props = {
  /** The investor's choice is remembered under this key. */
  chartKey: string;
  distribution?: RiskDistribution;
} & BoundProps<typeof connectOptions>;

function Chart({ settings, distribution, ...props }: Props) {
  const saved = settings[props.chartKey]?.chartTypes;
  const theme = useThemeContext();
  const visible = useMemo(() => visibleIndexes(saved), [saved]);
  const { getLatest, report } = useLatestValue(visible, saverOf(props, 'chartTypes'));

  const { series, options, hasTotal } = useMemo(() => {
    const shown = ALL_INDEXES.filter((index) => visible.includes(index));
    const parts = shown.map((index) => columnParts(distribution, index));
    const sums = ALL_AVAILABLE_RATINGS.map((_, column) =>
      parts.reduce((sum, { data }) => sum + (data[column] ?? 0), 0),
    );
    const colors = shown.map((index) => {
      const color = LOAN_DISTRIBUTION_COLORS[index];
      return isThemedValue(color) ? theme.choose(color) : (color ?? '');
    });
    const withTotal = parts.length > 1;
    return {
      series: withTotal
        ? [...parts, { name: 'Общая сумма', isTotal: true, data: sums.map(() => 0) }]
        : parts,
      options: buildRiskOptions(
        {
          colors: withTotal ? [...colors, TOTAL_COLOR] : colors,
          maximum: Math.max(...sums),
          hasTotal: withTotal,
        },
        theme,
      ),
      hasTotal: withTotal,
    };
  }, [distribution, visible, theme]);

  return (
    <>
      <ChartWebViewAdapter
        options={options}
        series={series}
        height={300}
        inlineCssStyles={hasTotal ? INLINE_CSS_TOTAL_SERIES_TOOLTIP_LABEL : undefined}
      />
      <ChartLegendList
        series={LEGEND}
        visibleSeries={visible.map(String)}
        allowSeriesVisibleManage
        onSeriesSelected={(id) => report(toggleIndex(getLatest(), Number(id)))}
      />
    </>
  );
}

/** How much is owed by borrowers of each rating, and how reliably it is paid back. */
export const BaseRiskDistributionChart = connectFunctionalComponent(Chart, connectOptions);
