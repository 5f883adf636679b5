import { apiAccountNotificationsV2, apiGetAccountNotificationDetails } from '#/api/home';

import { collectionApiHandler, listApiHandler, modalHandler, objectHandler } from '../framework';

import { PREFIX } from './infoHandler';

const eventsList = <Name extends string>(name: Name, defaultLimit: number) =>
  listApiHandler(PREFIX, name, apiAccountNotificationsV2, {
    // Something new moves all others, and so the last of a page onto the next one.
    defaultLimit,
    keyOf: ({ id }) => id,
  });

/** The latest events alone, for a screen that shows some of them. */
export const notificationsPreviewHandler = eventsList('notifications_preview', 40);

/** Everything that happened to the account: messages, and money that moved. */
export const notificationsV2Handler = eventsList('notifications_v2', 100);

export const notificationsDetailsHandler = collectionApiHandler(
  PREFIX,
  'notifications_details',
  apiGetAccountNotificationDetails,
);

/** Which event the window tells of; set before the window opens. */
export const notificationDetailsModalStateHandler = objectHandler<{
  notification_id?: number | string;
}>(PREFIX, 'notifications_details_modal_state');

export const notificationDetailsModalHandler = modalHandler(PREFIX, 'notifications_details_modal');
