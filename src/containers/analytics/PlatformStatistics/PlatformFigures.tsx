/*
 * Shows eight public figures of the platform as titled tiles. listFigures formats them in four
 * pairs, Tiles arranges the pairs in rows, and the exported component connects both to the
 * statistics handler. While that loads, the same tiles are drawn from an empty object, so every
 * formatter has to cope with undefined.
 */
import { View } from 'react-native';

import type { PublicStatistics } from '#/api/analyticsPlatform';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { useFontScale } from '#/components/text/Text/fitting';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { publicStatisticsHandler } from '#/state/statistics';
import { createStyleBuilder } from '#/theme';
import {
  formatAmountWithPostfixText,
  formatMinutesDuration,
  formatPercentExt,
  splitNumberWithDigestGroups,
} from '#/utils/format';

const styleBuilder = createStyleBuilder({
  tiles: { gap: 10 },
  row: { flexDirection: 'row', gap: 10 },
});

/**
 * Takes a fraction and writes it with two decimals: 0.015238 gives "1,52%", and 0.26349 with
 * addSpace gives "26,35 %".
 */
const writeRate = (rate: number | undefined, addSpace = false) =>
  formatPercentExt(rate, { fractionDigits: 2, addSpace });

/** The tiles of the screen, two in a row. */
const listFigures = (figures: Partial<PublicStatistics>) => [
  [
    {
      title: 'Средневзвешенная процентная ставка на первичном рынке за 30 дней',
      value: writeRate(figures.average_interest_rate_30days, true),
    },
    {
      title: 'Выдано кредитов бизнесу',
      value: formatAmountWithPostfixText(figures.loans_amount, 2),
    },
  ],
  [
    {
      title: 'Инвесторов на платформе',
      value: splitNumberWithDigestGroups(figures.investors_count, 0),
    },
    {
      title: 'Заемщиков на платформе',
      value: splitNumberWithDigestGroups(figures.borrowers_count, 0),
    },
  ],
  [
    {
      title: 'Среднее время выдачи займа за последние 30 дней',
      value: formatMinutesDuration(figures.average_duration),
    },
    { title: 'Дефолтность за все время', value: writeRate(figures.default_rate_all) },
  ],
  [
    {
      title: 'Средневзвешенная процентная ставка на вторичном рынке за последние 30 дней',
      value: writeRate(figures.average_market_interest_rate),
    },
    {
      title: 'Объем торгов на вторичном рынке за последние 30 дней',
      value: formatAmountWithPostfixText(figures.market_volume_30days, 1),
    },
  ],
];

/**
 * Used for the placeholder as well as for the loaded figures. As the titles don't depend on the
 * data, both have the same tiles in the same order.
 */
function Tiles({ figures }: { figures: Partial<PublicStatistics> }) {
  const styles = styleBuilder.use();
  // The titles serve as React keys for tiles, and the first one of a row for the row, so each
  // title has to stay unique.
  const pairs = listFigures(figures);
  // Side by side, large letters would break the titles in the middle of a word.
  const rows = useFontScale() > 1 ? pairs.flat().map((figure) => [figure]) : pairs;
  // With a font scale above 1, the four rows of two become eight rows of one, in the same order.
  // At exactly 1 or below, the pairs stay together.
  return (
    <View style={styles.tiles}>
      {rows.map((row) => (
        <View key={row[0]?.title} style={styles.row}>
          {row.map(({ title, value }) => (
            <PropertyItem key={title} title={title} value={value} align="left" filled />
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * The key under fetch starts the load when the component is used, and the selector hands over the
 * result. Until there is one, figures may be undefined, which is why the component falls back to
 * an empty object.
 */
const options = {
  selectors: { figures: publicStatisticsHandler.selector },
  fetch: { figures: publicStatisticsHandler },
} satisfies ConnectOptions;

/** The platform's headline figures. The tiles are there before their figures, so that nothing jumps. */
export const PlatformFigures = connectFunctionalComponent(
  ({ figures, load }: BoundProps<typeof options>) => (
    <Loaded load={load} loader={<Tiles figures={{}} />}>
      <Tiles figures={figures ?? {}} />
    </Loaded>
  ),
  options,
);
