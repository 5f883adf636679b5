import { log } from '#/log';
import {
  isAtHome,
  isNavigationCorrect,
  isOpenInPrivate,
  navigateToPrivate,
} from '#/routing/navigate';

import {
  accountFeaturesHandler,
  getAccountInfo,
  getPersonalSharedSettings,
  getSharedSettings,
  savePersonalSettings,
  showAppReviewReminder,
} from '../account';
import { AccountFeaturesType } from '../account/enums';
import {
  call,
  fetchAndSelectHandler,
  onEvery,
  put,
  select,
  take,
  type Step,
  type StoreState,
} from '../framework';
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
import { InvestorStage, qualHandler, type WizardState } from '../wizard';

/** The investor doesn't know of these questions before they are asked. */
const UNASKED = { isUnasked: true };

/**
 * Whether something is due, and the investor is at home. That may take until they have closed a window, in which they may have
 * done what was due.
 */
function* isDueAtHome(isDue: (state: StoreState) => boolean): Step<boolean> {
  return (yield* select(isDue)) && (yield* call(isAtHome)) && (yield* select(isDue));
}

const isEmailMissing = (state: StoreState) => {
  const account = getAccountInfo(state);
  return Boolean(account) && !account?.email;
};

function* askForEmail(): Step {
  if (yield* isDueAtHome(isEmailMissing)) {
    yield* put(profileEmailEditModalHandler.open());
  }
}

/** Opens what the last tapped notification points to, if one is waiting. Returns whether there was anything to open. */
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

/**
 * Saves that the investor has answered the offer of notifications, so that it isn't made again. `offerNotifications`
 * can't do this, because it may have been stopped before the answer came.
 */
export const rememberAnswers = ANSWERS.map((answer) =>
  onEvery(answer, () => savePersonalSettings({ push_notifications_recommended: true })),
);

function areNotificationsOff(state: StoreState): boolean {
  const { device_token_registered, push_notifications_recommended } =
    getPersonalSharedSettings(state);
  const isLive = device_token_registered && getSharedSettings(state).push_notification_token;
  return !push_notifications_recommended && !isLive;
}

function* offerNotifications(): Step {
  if (!(yield* isDueAtHome(areNotificationsOff))) {
    return;
  }
  yield* put(notificationsModalHandler.open());
  // A link to another screen closes the window without an answer.
  const { type } = yield* take(
    (action) => ANSWERS.includes(action.type) || action.type === notificationsModalHandler.CLOSE,
  );
  if (type === FEATURED_PUSH_NOTIFICATIONS_CLOSE) {
    log.debug('[App:flow] Featured push-notifications skipped');
  }
}

/** Opens the identification if the investor must complete it before anything else. Returns whether they must. */
function* continueIdentification(stage: WizardState['stage'] | undefined): Step<boolean> {
  const account = yield* fetchAndSelectHandler(accountFeaturesHandler, UNASKED);
  const isFirst = account?.features.includes(AccountFeaturesType.ONBOARDING_WIZARD_FIRST);
  if (!isFirst || stage === undefined || stage > InvestorStage.AGREEMENT) {
    return false;
  }
  // Opening the identification again would close what the investor has opened on top of it, such as the support chat.
  if (!isOpenInPrivate('qualification')) {
    navigateToPrivate('qualification');
  }
  return true;
}

function isWelcomeTestDue(state: StoreState): boolean {
  const { welcome_test_open_next_time: due = 0 } = getPersonalSharedSettings(state);
  return !onboardingHandler.selector(state)?.recommended_strategy && Date.now() >= due;
}

function* offerWelcomeTest(): Step {
  log.debug('[App:flow] Identification not completed');
  yield* fetchAndSelectHandler(onboardingHandler, UNASKED);
  if (yield* isDueAtHome(isWelcomeTestDue)) {
    log.debug('[App:flow] Strategy is not recommended, show welcome test');
    yield* put(welcomeTestModalHandler.open());
  }
}

/**
 * Shows an investor who has just been let in what is due: a missing e-mail address, the offer of notifications, the
 * identification or the welcome test. If the answers are late and the investor has left the home screen by then, no window
 * opens over what they are doing. It is due again when they are next let in.
 */
export function* handleAppFlow(): Step {
  yield* askForEmail();
  yield* offerNotifications();
  const stage = (yield* fetchAndSelectHandler(qualHandler, UNASKED))?.stage;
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
  if (yield* call(isAtHome)) {
    yield* put(showAppReviewReminder());
  }
}
