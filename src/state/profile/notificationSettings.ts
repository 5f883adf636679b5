import { createSelector } from 'reselect';

import type { ApiResponse } from '#/api/client/request';
import { apiNotificationsEdit, type NotificationSettings } from '#/api/profile';
import { equals } from '#/utils/equals';

import {
  call,
  objectHandler,
  onEvery,
  put,
  select,
  simpleFormHandler,
  whenAsked,
  type Step,
} from '../framework';

import { getProfileInfo, infoHandler, PREFIX } from './infoHandler';

/**
 * The subjects that the investor has chosen last. They are shown in place of those in the profile until one has been
 * loaded that was requested after the choice was saved. An older one would undo the choice, and the next press would
 * send that.
 */
export const notificationsChoiceHandler = objectHandler(
  PREFIX,
  'notifications_choice',
  (): NotificationSettings => ({}),
);

/** Sends a choice, and then whatever the investor has chosen since. Two requests at once could arrive in any order. */
function* saveChoice(sent: NotificationSettings): Step<ApiResponse | undefined> {
  const answer = yield* call(apiNotificationsEdit, sent);
  const latest = yield* select(notificationsChoiceHandler.selector);
  return answer?.status === 'OK' && !equals({ ...sent, ...latest }, sent)
    ? yield* saveChoice(latest)
    : answer;
}

/** Saves the subjects of both channels at once. */
export const profileNotificationsHandler = simpleFormHandler(PREFIX, 'notifications', saveChoice, {
  *onBeforeSubmit(values: NotificationSettings) {
    yield* put(notificationsChoiceHandler.update(values));
    return values;
  },
  onSuccessUpdate: [infoHandler],
  // After a refusal, too, the switches have to show what really applies.
  onFailureUpdate: 'always',
  title: 'Настройки уведомлений',
});

/** What the switches show. */
export const getNotificationsInitialValues = whenAsked(() =>
  createSelector(
    [getProfileInfo, notificationsChoiceHandler.selector],
    (info, choice): NotificationSettings => ({
      email: choice.email ?? info?.notifications,
      push: choice.push ?? info?.push_notifications,
    }),
  ),
);

/** Every submit is followed by a request for the profile, so the latest answer is new enough once none is running. */
function* forgetChoice(): Step {
  const isAwaiting = yield* select(
    (state) =>
      profileNotificationsHandler.formSubmitting(state) === true || infoHandler.isFetching(state),
  );
  if (!isAwaiting) {
    yield* put(notificationsChoiceHandler.update());
  }
}

export const onProfileLoaded = onEvery(infoHandler.FETCH_DONE, forgetChoice);
