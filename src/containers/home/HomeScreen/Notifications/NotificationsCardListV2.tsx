import { useCallback, type ReactNode } from 'react';

import type { AccountNotification } from '#/api/home';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import { connectRemoteCardsList } from '#/components/lists/CardsList/connectRemoteCardsList';
import type { RemoteListProps } from '#/components/lists/CardsList/types';
import {
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
  notificationsV2Handler,
} from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { EVENT_FIELDS, extractNotificationId, groupByDate, mergeTransactions } from './eventRows';
import { NotificationCardItemV2 } from './NotificationCardItemV2';
import { NotificationDetailsModal } from './NotificationDetailsModal';

const options = {
  dispatch: {
    updateModalState: notificationDetailsModalStateHandler.update,
    openModal: notificationDetailsModalHandler.open,
  },
} satisfies ConnectOptions;

type NotificationsCardListProps = RemoteListProps<AccountNotification> & {
  limit?: number;
  header?: ReactNode;
};

function NotificationsCardList({
  updateModalState,
  openModal,
  fetchingReady: _ready,
  load: _load,
  ...list
}: NotificationsCardListProps & BoundProps<typeof options>) {
  const openDetails = useCallback(
    ({ id }: AccountNotification) => {
      updateModalState({ notification_id: id });
      openModal();
    },
    [openModal, updateModalState],
  );
  return (
    <>
      <CardsList
        {...list}
        main
        fields={EVENT_FIELDS}
        enableSort
        enableFilter
        cardComponent={NotificationCardItemV2}
        keyExtractor={extractNotificationId}
        groupBy={groupByDate}
        mergeBy={mergeTransactions}
        onCardClicked={openDetails}
      />
      <NotificationDetailsModal />
    </>
  );
}

/** The list of events, grouped by day, and the window with the details of one of them. */
export const BaseNotificationsCardListV2 = connectFunctionalComponent(
  NotificationsCardList,
  options,
);

export const ConnectedNotificationsCardListV2 = connectRemoteCardsList(
  BaseNotificationsCardListV2,
  notificationsV2Handler,
);
