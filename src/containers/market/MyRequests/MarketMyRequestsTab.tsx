import { useEffect } from 'react';
import { View } from 'react-native';

import type { ExchangeMyRequest } from '#/api/marketExchange';
import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import {
  exchangeMyRequestsCancelModalFormHandler,
  exchangeMyRequestsCheck,
  exchangeMyRequestsCheckAll,
  exchangeMyRequestsStateHandler,
  exchangeMyRequestsSwitchMode,
  exchangeMyRequestsUnCheckAll,
  myRequestsHandler,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { findSelected } from '#/utils/selection';

import { ExchangeCancelFewRequestsModal } from './ExchangeCancelFewRequestsModal';
import { MarketRequestsCardList } from './MarketRequestsCardList';
import { styles } from './styles';

const options = {
  selectors: {
    selection: exchangeMyRequestsStateHandler.selector,
    orders: myRequestsHandler.selector,
  },
  dispatch: {
    switchMode: exchangeMyRequestsSwitchMode,
    checkAll: exchangeMyRequestsCheckAll,
    uncheckAll: exchangeMyRequestsUnCheckAll,
    check: exchangeMyRequestsCheck,
  },
  fetch: { orders: myRequestsHandler },
  modals: { confirmation: exchangeMyRequestsCancelModalFormHandler },
} satisfies ConnectOptions;

function MyRequests(props: BoundProps<typeof options>) {
  const { selection, orders, load, switchMode, checkAll, uncheckAll, check } = props;
  const { open_confirmation: open, close_confirmation: close } = props;
  const { viewMode, selected_ids: ids, inverse } = selection;
  const isSelecting = viewMode === 'select';
  // The ids of orders that are gone stay in the selection, but don't count.
  const count = findSelected(orders, ({ id }) => id, { ids, inverse }).length;
  useRenewal(load);

  useEffect(
    () => () => {
      close();
      switchMode({ mode: 'view' });
    },
    [close, switchMode],
  );

  function selectAll(isChecked: boolean, shown?: readonly ExchangeMyRequest[]) {
    if (isChecked && !shown) {
      checkAll();
      return;
    }
    uncheckAll();
    if (isChecked) {
      check({ addedItems: shown });
    }
  }

  return (
    <>
      <MarketRequestsCardList
        contracts={orders}
        loading={load.isFetching || load.state === 'new'}
        hasFailed={load.state === 'failed'}
        onRefresh={load.reload}
        actions={
          <View style={[styles.actions, !isSelecting && styles.actions__single]}>
            {isSelecting ? (
              <ButtonsList wide narrow>
                <Button
                  size="small"
                  type="secondary"
                  text="Отмена"
                  onClick={() => switchMode({ mode: 'view' })}
                />
                <Button
                  size="small"
                  text="Подтвердить"
                  disabled={count === 0}
                  onClick={() => open()}
                />
              </ButtonsList>
            ) : (
              <Button
                size="small"
                text="Отменить заявки"
                onClick={() => switchMode({ mode: 'select' })}
              />
            )}
          </View>
        }
        selectionMode={isSelecting ? 'multiple' : 'none'}
        selectedLoanIds={ids}
        selectionInverse={inverse}
        onAllSelect={selectAll}
        onContractSelect={(isChecked, order) =>
          check(isChecked ? { addedItems: [order] } : { deletedItems: [order] })
        }
      />
      <ExchangeCancelFewRequestsModal count={count} />
    </>
  );
}

/** The investor's own orders, which can be cancelled one by one or several at once. */
export const MarketMyRequestsTab = connectFunctionalComponent(MyRequests, options);
