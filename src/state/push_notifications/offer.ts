import { modalHandler } from '../framework';

export const PREFIX = 'push_notifications';

/** The window that offers to switch notifications on. Every module can open it, because this file needs none of them. */
export const notificationsModalHandler = modalHandler(PREFIX, 'notifications_modal');
