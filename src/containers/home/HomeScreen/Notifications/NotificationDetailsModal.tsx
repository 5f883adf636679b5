import { useEffect } from 'react';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Modal } from '#/components/windows/Modal/Modal';
import {
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
  notificationsDetailsHandler,
} from '#/state/account';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatDateTime } from '#/utils/format';

import { NotificationDetails } from './NotificationDetails';

type Window = {
  shown: ReturnType<typeof notificationDetailsModalStateHandler.selector>;
  isOpen: ReturnType<typeof notificationDetailsModalHandler.isOpen>;
};

const options = {
  selectors: {
    shown: notificationDetailsModalStateHandler.selector,
    isOpen: notificationDetailsModalHandler.isOpen,
  },
  dispatch: { closeModal: () => notificationDetailsModalHandler.close() },
  collections: {
    details: setupCollection(
      notificationsDetailsHandler,
      ({ shown }: Window) => shown?.notification_id,
    ),
  },
  // Details that are missing are loaded each time the window opens, so that a failed load is repeated.
  fetchWhen: ({ isOpen }: Window) => isOpen === true,
} satisfies ConnectOptions;

function DetailsWindow({ isOpen, closeModal, details, load }: BoundProps<typeof options>) {
  // The app removes the screen to ask for the PIN. The window would cover home afterwards.
  useEffect(() => closeModal, [closeModal]);
  return (
    <Modal
      isOpen={isOpen === true}
      onClose={closeModal}
      title={formatDateTime(details?.date)}
      accessibilityLabel="Событие"
    >
      <Loaded load={load}>
        {details && <NotificationDetails details={details} onClose={closeModal} />}
      </Loaded>
    </Modal>
  );
}

/** The window with the details of one event. */
export const NotificationDetailsModal = connectFunctionalComponent(DetailsWindow, options);
