import { View } from 'react-native';

import type { AutoInvestRatingRecord } from '#/api/autoinvest';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { autoInvestInfoHandler, getAutoinvestInfo } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatPercentExt, formatPercentLong } from '#/utils/format/numbers';
import { RATINGS_MAP } from '#/utils/ratings';

import { ratingsStyleBuilder } from './styles';

const options = {
  selectors: { ratings: getAutoinvestInfo },
  fetch: { ratings: autoInvestInfoHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** The interest rates of a rating's loans, as a range if the platform gives one. */
const ratesOf = ({ min_interest_rate, max_interest_rate, interest_rate }: AutoInvestRatingRecord) =>
  min_interest_rate && max_interest_rate
    ? `${formatPercentLong(min_interest_rate)} - ${formatPercentLong(max_interest_rate)}`
    : formatPercentLong(interest_rate);

function Cells({ texts, isHeader }: { texts: readonly string[]; isHeader?: boolean }) {
  const styles = ratingsStyleBuilder.use();
  return (
    <View style={styles.row} accessible>
      {texts.map((text, column) => (
        <Text
          // eslint-disable-next-line react/no-array-index-key -- the columns never change
          key={column}
          style={[styles.cell, column > 0 && styles.cell__right, isHeader && styles.cell__header]}
        >
          {keepUnits(text)}
        </Text>
      ))}
    </View>
  );
}

function Ratings({ ratings, load, setRefreshControl }: Props) {
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  useTabRefresh(setRefreshControl, refreshing, onRefresh);
  return (
    <Loaded load={load}>
      <View>
        <Cells isHeader texts={['Рейтинг', 'Ставка', 'EL']} />
        {ratings
          .flatMap(({ records }) => records)
          .map((record) => (
            <Cells
              key={record.rating}
              texts={[
                RATINGS_MAP[record.rating] ?? '',
                ratesOf(record),
                formatPercentExt(record.expected_loss, { addSpace: false, fractionDigits: 2 }),
              ]}
            />
          ))}
      </View>
    </Loaded>
  );
}

/** What loans of each borrower rating yield, and how much of them is expected to be lost. */
export const AutoinvestRatingsTab = connectFunctionalComponent(Ratings, options);
