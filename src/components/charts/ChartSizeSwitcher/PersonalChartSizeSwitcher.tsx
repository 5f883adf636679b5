import { View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { accountHandler, getAccountInvestingMonthCount } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { ChartSize, readChartSize } from '#/utils/dateSeries';
import { numWordForm } from '#/utils/format/words';

import {
  ChartSizeButton,
  ChartSizeSwitcher,
  styles,
  type ChartSizeSwitcherProps,
} from './ChartSizeSwitcher';

const options = {
  selectors: { months: getAccountInvestingMonthCount },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

type Period = { value: number; title: string; name?: string; isWhole?: boolean };

/** The periods of an investor who has been investing for a year at most. The last one is the whole time. */
function periodsOf(months: number, isAllowed: (size: number) => boolean): Period[] {
  const own = {
    value: ChartSize.All,
    title: months === 12 ? '1Г' : `${months}М`,
    name: numWordForm(months, 'month'),
    isWhole: true,
  };
  const hasHalfYear = months > 6;
  return [
    isAllowed(ChartSize.Week) && { value: ChartSize.Week, title: 'Неделя' },
    isAllowed(ChartSize.Month) && { value: ChartSize.Month, title: 'Месяц', isWhole: months < 2 },
    hasHalfYear && isAllowed(ChartSize.SixMonth) && { value: ChartSize.SixMonth, title: 'Полгода' },
    months > 1 && isAllowed(hasHalfYear ? ChartSize.Year : ChartSize.SixMonth) && own,
  ].filter((period) => period !== false);
}

/** Chooses the period of a chart, but offers none that is longer than the investor has been investing. */
function Switcher({
  months,
  load,
  size,
  allowedSizes,
  onChange,
}: ChartSizeSwitcherProps & BoundProps<typeof options>) {
  // Without the account, nobody knows how long the investor has been investing, and these periods are right for all.
  if (months > 12 || load.state === 'failed') {
    return <ChartSizeSwitcher {...{ size, allowedSizes, onChange }} />;
  }
  const periods = periodsOf(months, (value) => allowedSizes?.includes(value) ?? true);
  // After six months, a stored half of a year was the whole time, too.
  const isWholeChosen =
    load.state === 'loaded' &&
    (size === months * ChartSize.Month || readChartSize(size) === ChartSize.All);
  return (
    <View style={styles.row}>
      {periods.map(({ value, title, name, isWhole }) => (
        <ChartSizeButton
          key={title}
          value={value}
          title={title}
          name={name}
          active={size === value || (isWhole && isWholeChosen)}
          onChange={onChange}
        />
      ))}
      {load.state === 'loading' && <ThemedActivityIndicator size="small" />}
    </View>
  );
}

export const PersonalChartSizeSwitcher = connectFunctionalComponent(Switcher, options);
