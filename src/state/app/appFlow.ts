import { log } from '#/log';
import { isNavigationCorrect, isOpenInPrivate, navigateToPrivate } from '#/navigation/navigate';

import {
  accountFeaturesHandler,
  getPersonalSharedSettings,
  getSharedSettings,
  infoHandler,
  savePersonalSettings,
  showAppReviewReminder,
} from '../account';
import { AccountFeaturesType } from '../account/enums';
import { fetchAndSelectHandler, onEvery, put, select, take, type Step } from '../framework';
import { onboardingHandler } from '../onboarding';
import { profileEmailEditModalHandler } from '../profile';
import {
  FEATURED_PUSH_NOTIFICATIONS_CLOSE,
  FEATURED_PUSH_NOTIFICATIONS_ENABLE,
  handleRespondedNotification,
  notificationsModalHandler,
  pushNotificationStateHandler,
} from '../push_notifications';
import { welcomeTestModalHandler } from '../tests';
import { InvestorStage, qualHandler } from '../wizard';

function* askForEmail(): Step {
  const account = yield* select(infoHandler.selector);
  if (account && !account.email) {
    yield* put(profileEmailEditModalHandler.open());
  }
}

/** Gives whether the investor has come by a notification that leads somewhere. */
export function* followNotification(): Step<boolean> {
  const { lastRespondedNotification, lastRespondedNotificationPayload: payload } = yield* select(
    pushNotificationStateHandler.selector,
  );
  if (!lastRespondedNotification) {
    return false;
  }
  log.debug('[App:flow] Last responded notification', payload);
  yield* put(handleRespondedNotification());
  return payload !== undefined;
}

const ANSWERS = [FEATURED_PUSH_NOTIFICATIONS_ENABLE, FEATURED_PUSH_NOTIFICATIONS_CLOSE];

/** Whoever has answered isn't asked again, also when the flow that had asked is over. */
export const rememberAnswers = ANSWERS.map((answer) =>
  onEvery(answer, () => savePersonalSettings({ push_notifications_recommended: true })),
);

function* offerNotifications(): Step {
  const { device_token_registered, push_notifications_recommended } =
    yield* select(getPersonalSharedSettings);
  const { push_notification_token } = yield* select(getSharedSettings);
  if (push_notifications_recommended || (device_token_registered && push_notification_token)) {
    return;
  }
  yield* put(notificationsModalHandler.open());
  const { type } = yield* take((action) => ANSWERS.includes(action.type));
  if (type === FEATURED_PUSH_NOTIFICATIONS_CLOSE) {
    log.debug('[App:flow] Featured push-notifications skipped');
  }
}

/** Gives whether the investor has to go on with their identification before anything else. */
function* continueIdentification(stage: InvestorStage | undefined): Step<boolean> {
  const account = yield* fetchAndSelectHandler(accountFeaturesHandler);
  const isFirst = account?.features.includes(AccountFeaturesType.ONBOARDING_WIZARD_FIRST);
  if (!isFirst || stage === undefined || stage > InvestorStage.AGREEMENT) {
    return false;
  }
  // Who has opened something over it, such as the support chat, would lose that.
  if (!isOpenInPrivate('qualification')) {
    navigateToPrivate('qualification');
  }
  return true;
}

function* offerWelcomeTest(): Step {
  log.debug('[App:flow] Identification not completed');
  const { welcome_test_open_next_time: due = 0 } = yield* select(getPersonalSharedSettings);
  const state = yield* fetchAndSelectHandler(onboardingHandler);
  if (!state?.recommended_strategy && Date.now() >= due) {
    log.debug('[App:flow] Strategy is not recommended, show welcome test');
    yield* put(welcomeTestModalHandler.open());
  }
}

/** Takes an investor who was just let in to what matters now. */
export function* handleAppFlow(): Step {
  yield* askForEmail();
  if (yield* followNotification()) {
    return;
  }
  yield* offerNotifications();
  const stage = (yield* fetchAndSelectHandler(qualHandler))?.stage;
  if (yield* continueIdentification(stage)) {
    return;
  }
  if (stage !== undefined && stage >= InvestorStage.AGREEMENT) {
    yield* offerWelcomeTest();
  }
  if (!isNavigationCorrect()) {
    log.debug('[App:flow] Navigate to main home page');
    navigateToPrivate('home');
  }
  yield* put(showAppReviewReminder());
}
