import { View } from 'react-native';

import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import { exchangeSummaryHandler } from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatAmountShortText } from '#/utils/format';

import { styles } from '../MarketScreen/styles';

const options = {
  selectors: { summary: exchangeSummaryHandler.selector },
  fetch: { summary: exchangeSummaryHandler },
} satisfies ConnectOptions;

function Stats({ summary, load }: BoundProps<typeof options>) {
  useRenewal(load);
  return (
    <View style={styles.stats}>
      <LegendItem
        title="Объем предложения"
        value={formatAmountShortText(summary?.current_amount)}
        bold
        narrow
        boldValues
      />
    </View>
  );
}

/** How much is for sale on the whole secondary market. */
export const MarketRequestsStatsBlock = connectFunctionalComponent(Stats, options);
