import { View } from 'react-native';

import type { BonusProgram } from '#/api/rewards';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import { bonusListHandler } from '#/state/account_cashback';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { CashbackAlertItem } from '../CashbackCards/CashbackAlertItem';

import { BonusCardDetails } from './BonusCardDetails';
import { BonusCardItem } from './BonusCardItem';
import { BONUS_FIELDS } from './bonusFields';

const options = {
  selectors: { bonuses: bonusListHandler.selector },
  fetch: { bonuses: bonusListHandler },
} satisfies ConnectOptions;

const CASHBACK = { marginTop: 12, marginHorizontal: 15 };

const HEADER = (
  <View style={CASHBACK}>
    <CashbackAlertItem />
  </View>
);

const keyOf = ({ public_id }: BonusProgram) => String(public_id);

function Bonuses({ bonuses, load }: BoundProps<typeof options>) {
  const { state, isFetching, reload } = load;
  const refresh = useRefresh(isFetching, reload);
  return (
    <CardsList
      {...refresh}
      data={bonuses}
      loading={isFetching || state === 'new'}
      hasFailed={state === 'failed'}
      onRetry={reload}
      header={HEADER}
      fields={BONUS_FIELDS}
      enableSort
      enableFilter
      keyExtractor={keyOf}
      cardComponent={BonusCardItem}
      expandComponent={BonusCardDetails}
      expandedShadow
    />
  );
}

/** The bonus programmes of the account, below the card with the month's cashback. */
export const BonusesTabContent = connectFunctionalComponent(Bonuses, options);
