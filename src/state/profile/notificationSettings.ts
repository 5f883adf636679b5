import { createSelector } from 'reselect';

import type { ApiResponse } from '#/api/client/request';
import {
  apiNotificationsEdit,
  type NotificationCategoryFlags,
  type NotificationSettings,
} from '#/api/profile';
import { equals } from '#/utils/equals';

import {
  asUnasked,
  call,
  objectHandler,
  onEvery,
  put,
  select,
  simpleFormHandler,
  take,
  whenAsked,
  type Step,
  type StoreState,
} from '../framework';
import { isSessionCurrent } from '../framework/store/effects';

import { getProfileInfo, infoHandler, PREFIX } from './infoHandler';

/** The subjects that the investor has switched, by channel. */
type NotificationChoice = {
  readonly [Channel in keyof NotificationSettings]?: Partial<NotificationCategoryFlags>;
};

/**
 * What the investor has switched last. It is shown in place of what the profile says until one has been loaded that was
 * requested after the choice was saved. An older one would undo the choice, and the next press would send that.
 */
export const notificationsChoiceHandler = objectHandler(
  PREFIX,
  'notifications_choice',
  (): NotificationChoice => ({}),
);

/** What the switches show. */
export const getNotificationsInitialValues = whenAsked(() =>
  createSelector(
    [getProfileInfo, notificationsChoiceHandler.selector],
    (info, { email, push }) =>
      ({
        email: email ? { ...info?.notifications, ...email } : info?.notifications,
        push: push ? { ...info?.push_notifications, ...push } : info?.push_notifications,
      }) as NotificationSettings,
  ),
);

/** Waits until the profile has been loaded, or that has failed. */
function* awaitProfile(): Step {
  do {
    yield* take(({ type }) => type === infoHandler.FETCH_DONE || type === infoHandler.FETCH_ERROR);
  } while (yield* select(infoHandler.isFetching));
}

const isOutdated = (state: StoreState) => infoHandler.isError(state) || !infoHandler.ready(state);

/**
 * Makes sure that the profile says what is saved now, and returns false if it can't be loaded. All subjects are sent at once,
 * and those that were changed on the platform's website would otherwise be changed back.
 */
function* renewProfile(): Step<boolean> {
  if (yield* select(infoHandler.isFetching)) {
    yield* awaitProfile();
  }
  if ((yield* select(isOutdated)) && (yield* isSessionCurrent())) {
    yield* put(asUnasked(infoHandler.fetchUpdate()));
    yield* awaitProfile();
  }
  return !(yield* select(isOutdated));
}

/** Saves the choice, and then whatever the investor has chosen since. Two requests at once could arrive in any order. */
function* saveChoice(): Step<ApiResponse | undefined> {
  if (!(yield* renewProfile())) {
    return undefined;
  }
  const choice = yield* select(notificationsChoiceHandler.selector);
  const { email, push } = yield* select(getNotificationsInitialValues);
  // Push notifications of the kind `restruct` don't exist yet, so they stay off.
  const settings = { email, push: push && { ...push, restruct: false } };
  const answer = yield* call(apiNotificationsEdit, settings);
  const isLatest = equals(yield* select(notificationsChoiceHandler.selector), choice);
  return answer?.status === 'OK' && !isLatest ? yield* saveChoice() : answer;
}

/** Saves the subjects of both channels at once. */
export const profileNotificationsHandler = simpleFormHandler(PREFIX, 'notifications', saveChoice, {
  *onBeforeSubmit(choice: NotificationChoice) {
    yield* put(notificationsChoiceHandler.update(choice));
    return choice;
  },
  onSuccessUpdate: [infoHandler],
  // After a refusal, too, the switches have to show what really applies.
  onFailureUpdate: 'always',
  title: 'Настройки уведомлений',
});

/** Every submit is followed by a request for the profile, so the latest answer is new enough once none is running. */
function* forgetChoice(): Step {
  const isAwaiting = yield* select(
    (state) =>
      profileNotificationsHandler.formSubmitting(state) === true || infoHandler.isAwaited(state),
  );
  if (!isAwaiting) {
    yield* put(notificationsChoiceHandler.update());
  }
}

export const onProfileLoaded = onEvery(infoHandler.FETCH_DONE, forgetChoice);
