import { View } from 'react-native';

import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { requestsStatsHandler } from '#/state/requests';
import { formatAmountShortText } from '#/utils/format';

import { styles } from './styles';

const options = {
  selectors: { stats: requestsStatsHandler.selector },
  fetch: { stats: requestsStatsHandler },
} satisfies ConnectOptions;

function Stats({ stats, load }: BoundProps<typeof options>) {
  const isPending = load.state === 'new' || load.state === 'loading';
  const count = stats?.count ?? (isPending ? undefined : '-');
  return (
    <View style={styles.stats}>
      <Tooltip
        block
        spotMargin={3}
        title="Количество компаний, ожидающих рассмотрения заявок на финансирование"
      >
        <LegendItem
          title="Компаний на анализе"
          value={count?.toString()}
          accessible={false}
          bold
          boldValues
        />
      </Tooltip>
      <LegendItem
        title="Заявки на стадии анализа"
        value={formatAmountShortText(stats?.amount)}
        hint="Сумма текущих заявок на финансирование, находящихся на анализе"
        bold
        boldValues
      />
    </View>
  );
}

/** How many companies have asked for a loan and are being examined. */
export const LoanRequestsStatsBlock = connectFunctionalComponent(Stats, options);
