import type { Task } from 'redux-saga';
import { delay, fork, join, race, take } from 'redux-saga/effects';

import { watchPushResponses } from '#/platform/notifications';

import { APP_INITIALIZED, APP_SHUTDOWN } from '../app/commonActions';
import type { Step } from '../framework';
import { followEvents } from '../framework/store/followEvents';

import { forgetLastInstall } from './newInstall';
import { takeResponse } from './response';
import { trackToken } from './token';

/** Milliseconds that tapped notifications wait for the push token at most, because the push service may be slow. */
const TOKEN_PATIENCE = 1000;

function* follow(): Step {
  // The first screen is drawn before the phone's package for notifications is loaded.
  yield delay(0);
  yield* forgetLastInstall();
  const tracking = (yield fork(trackToken)) as Task;
  yield race([join(tracking), delay(TOKEN_PATIENCE)]);
  yield* followEvents('push notification', watchPushResponses, takeResponse);
}

/** Follows the push token and tapped notifications until the app shuts down or starts again. */
export function* followPushes(): Step {
  yield race([follow(), take([APP_INITIALIZED, APP_SHUTDOWN])]);
}
