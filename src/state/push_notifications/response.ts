import { log } from '#/log';
import type { PushNotificationResponse } from '#/platform/notificationsTypes';
import { hasEntry, writeEntry } from '#/platform/secureEntries';

import { appStateHandler } from '../app/appState';
import { isAtNetworkNotice, isAway } from '../app/presence';
import { isKnownRoute, navigateByAppRoute, type AppRouteType } from '../app_navigation';
import {
  call,
  changeNow,
  createType,
  objectHandler,
  put,
  select,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

import { PREFIX } from './offer';

export enum PushNotificationActionType {
  ROUTE = 'route',
}

/** What the app does when the investor taps a notification. */
export type PushNotificationPayload = {
  action_type: `${PushNotificationActionType}`;
  route_type: AppRouteType;
  route_path: string;
};

type PushNotificationState = {
  /** The notification that the investor has tapped, until the app has followed it. */
  lastRespondedNotification?: PushNotificationResponse;
  /** Missing when the notification leads nowhere. */
  lastRespondedNotificationPayload?: PushNotificationPayload;
};

export const pushNotificationStateHandler = objectHandler(
  PREFIX,
  'state',
  (): PushNotificationState => ({}),
);

function isPayload(data: unknown): data is PushNotificationPayload {
  const {
    action_type,
    route_type: routeType,
    route_path: routePath,
  } = (data ?? {}) as Record<string, unknown>;
  return action_type === PushNotificationActionType.ROUTE && isKnownRoute({ routeType, routePath });
}

/** Dispatched when a tapped notification leads the investor to what it points to. */
export const NOTIFICATION_FOLLOWED = createType(PREFIX, 'NOTIFICATION_FOLLOWED');

const clearResponse = () => changeNow(pushNotificationStateHandler.update());

const markAsHandledHandler = simpleSagaHandler(PREFIX, 'mark_as_handled', clearResponse);

export const markPushNotificationHandled = () => markAsHandledHandler.action();

function* followResponse(): Step {
  const { lastRespondedNotificationPayload: payload } = yield* select(
    pushNotificationStateHandler.selector,
  );
  log.debug('[push-notification] Handle push notification', payload);
  // The notification is cleared first, so that no other task opens the same one.
  yield* clearResponse();
  if (payload) {
    const { route_type: routeType, route_path: routePath } = payload;
    yield* put({ type: NOTIFICATION_FOLLOWED });
    yield* put(navigateByAppRoute({ routeType, routePath }));
  }
}

const handleRespondedHandler = simpleSagaHandler(PREFIX, 'handle_responded', followResponse);

/** Opens what the tapped notification points to, and forgets the notification. */
export const handleRespondedNotification = () => handleRespondedHandler.action();

export const responseHandlers = [
  pushNotificationStateHandler,
  markAsHandledHandler,
  handleRespondedHandler,
];

/**
 * The storage entry with the last notification that was taken. Android hands out the notification that opened the app
 * again when the app is reopened from the list of recent ones.
 */
const USED_NOTIFICATION = 'tq.secure.used-notification';

function isInvestorHere(state: StoreState) {
  const { authorized, lock } = appStateHandler.selector(state);
  return authorized && !lock && !isAway() && !isAtNetworkNotice();
}

/**
 * Takes a tapped notification and opens what it points to. If the investor isn't in their account yet, it waits in the
 * store until they are let in.
 */
export function* takeResponse(response: PushNotificationResponse): Step {
  const { date, request } = response.notification;
  const id = `${date} ${request.identifier}`;
  if (yield* call(hasEntry, USED_NOTIFICATION, id)) {
    return;
  }
  const { data } = request.content;
  yield* changeNow(
    pushNotificationStateHandler.update({
      lastRespondedNotification: response,
      lastRespondedNotificationPayload: isPayload(data) ? data : undefined,
    }),
  );
  if (yield* select(isInvestorHere)) {
    yield* put(handleRespondedNotification());
  }
  yield* call(writeEntry, USED_NOTIFICATION, id);
}
