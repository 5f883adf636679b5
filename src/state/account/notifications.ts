import { apiAccountNotificationsV2, apiGetAccountNotificationDetails } from '#/api/home';

import { collectionApiHandler, listApiHandler, modalHandler, objectHandler } from '../framework';

import { PREFIX } from './infoHandler';

const eventsList = <Name extends string>(name: Name, defaultLimit: number) =>
  listApiHandler(PREFIX, name, apiAccountNotificationsV2, {
    defaultLimit,
    // A new event moves the others down, so that the last one of a page comes again with the next page.
    keyOf: ({ id }) => id,
  });

/** Only the latest events, for a screen that shows a few of them. */
export const notificationsPreviewHandler = eventsList('notifications_preview', 40);

/** Everything that happened to the account: messages, and money that moved. */
export const notificationsV2Handler = eventsList('notifications_v2', 100);

export const notificationsDetailsHandler = collectionApiHandler(
  PREFIX,
  'notifications_details',
  apiGetAccountNotificationDetails,
);

/** The event that the details window shows. It must be set before the window opens. */
export const notificationDetailsModalStateHandler = objectHandler<{
  notification_id?: number | string;
}>(PREFIX, 'notifications_details_modal_state');

export const notificationDetailsModalHandler = modalHandler(PREFIX, 'notifications_details_modal');
