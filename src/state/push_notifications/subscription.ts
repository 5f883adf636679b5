import type { Task } from 'redux-saga';
import { delay, fork, join, race, take } from 'redux-saga/effects';

import { watchPushResponses } from '#/platform/notifications';

import { APP_INITIALIZED, APP_SHUTDOWN } from '../app/commonActions';
import type { Step } from '../framework';
import { followEvents } from '../framework/followEvents';

import { takeResponse } from './response';
import { trackToken } from './token';

/** The push service may be slow or out of reach, while a tapped notification has opened the app. */
const TOKEN_PATIENCE = 1000;

function* follow(): Step {
  const tracking = (yield fork(trackToken)) as Task;
  yield race([join(tracking), delay(TOKEN_PATIENCE)]);
  yield* followEvents('push notification', watchPushResponses, takeResponse);
}

/** Until the app is put away or begins anew. */
export function* followPushes(): Step {
  yield race([follow(), take([APP_INITIALIZED, APP_SHUTDOWN])]);
}
