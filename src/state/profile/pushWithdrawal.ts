import type { ApiResponse } from '#/api/client/request';
import {
  apiProfileNotificationsAddPushDevice,
  apiProfileNotificationsRemovePushDevice,
} from '#/api/profile';
import { log } from '#/log';
import { deviceName } from '#/platform/device';

import { getAccountId, getPersonalSharedSettings, sharedSettingsHandler } from '../account';
import { infoHandler as accountInfoHandler } from '../account/infoHandler';
import type { PersonalSharedSettings } from '../account/sharedSettingsHandler';
import {
  call,
  change,
  changeNow,
  createType,
  delay,
  onEvery,
  persistedHandler,
  put,
  select,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';
import { DOUBT } from '../framework/form/formUpdates';
import { isConnectionLost, NETWORK_RESTORED, networkState } from '../network/networkState';

import { PREFIX } from './infoHandler';
import { profilePushNotificationsHandler } from './pushNotifications';
import {
  forgetPossible,
  getPhoneTokens,
  getRegisteredToken,
  isAccepted,
  isRefusal,
  listTokens,
  notePossible,
  register,
  type PhoneTokens,
} from './pushRegistration';

/*
 * A sign-out stops the notifications to this phone. Otherwise, whoever has the phone next would read what the account
 * earns. If the platform can't be reached, the request is repeated at each start and whenever the connection is back, also
 * after somebody else has signed in. It names only the phone's token, which all accounts share. So it also undoes what
 * has been registered since the sign-out, and that is registered again.
 */

/** The push tokens to which the platform may still send notifications of an account that was signed out. */
export const pushWithdrawalHandler = persistedHandler<PhoneTokens>(
  PREFIX,
  'push_withdrawal',
  'push_withdrawal',
);

/** The ids of the accounts on this phone that get notifications. */
const listRegistered = (state: StoreState) =>
  Object.entries(sharedSettingsHandler.selector(state).personal ?? {}).flatMap(([id, settings]) =>
    settings.device_token_registered ? [id] : [],
  );

const markAccounts = (accountIds: readonly string[], marks: PersonalSharedSettings) =>
  change((state) => {
    const { personal } = sharedSettingsHandler.selector(state);
    const marked = Object.fromEntries(
      accountIds.map((id) => [id, { ...personal?.[id], ...marks }]),
    );
    return sharedSettingsHandler.update({ personal: { ...personal, ...marked } });
  });

/** Forgets the phone's push token, unless an account has been registered with it since. */
const forgetToken = () =>
  change((state) =>
    getRegisteredToken(state) && listRegistered(state).length === 0
      ? sharedSettingsHandler.update({ push_notification_token: undefined })
      : undefined,
  );

/**
 * Returns nothing if the platform may not have got the request. One that it answers with a status like 404 counts as done,
 * because a repetition would be refused, too.
 */
async function requestRevocation(device_token: string): Promise<ApiResponse | undefined> {
  try {
    return await apiProfileNotificationsRemovePushDevice({ device_token });
  } catch (error) {
    log.warning('TokenRevokeFailed', error);
    return isRefusal(error) ? { status: 'OK' } : undefined;
  }
}

const WITHDRAWN = createType(PREFIX, 'push_withdrawn');
const DOUBTED = createType(PREFIX, 'push_withdrawal_doubted');

/** The accounts whose registration the platform may have got before the request that undoes it. */
function listUndone(state: StoreState): string[] {
  const isRegistering = profilePushNotificationsHandler.formSubmitting(state);
  const currentId = getAccountId(state);
  return [...listRegistered(state), ...(isRegistering && currentId ? [String(currentId)] : [])];
}

/**
 * Asks the platform to forget tokens, and notes that this is due until there is an answer for each. Returns that for the
 * first one.
 */
function* withdraw(tokens: PhoneTokens): Step<ApiResponse | undefined> {
  yield* changeNow(pushWithdrawalHandler.update(tokens));
  const noted = yield* select(pushWithdrawalHandler.selector);
  const answers = yield* call(() => Promise.all(listTokens(tokens).map(requestRevocation)));
  if (answers.every(Boolean)) {
    // After a later sign-out, another request is due, which has been noted anew.
    yield* change((state) =>
      pushWithdrawalHandler.selector(state) === noted ? pushWithdrawalHandler.update() : undefined,
    );
  }
  if (answers.some((answer) => answer?.status === 'OK')) {
    yield* markAccounts(yield* select(listUndone), { device_token_withdrawn: true });
    yield* put({ type: WITHDRAWN });
  }
  return answers[0];
}

type SignOut = {
  /**
   * True if nobody was signed in. The start may have failed to read the tokens, and the next one may let the investor in
   * again. Their account then counts as registered still, so that the phone is registered again.
   */
  isOfNobody?: boolean;
};

/**
 * Stops the notifications of all accounts to this phone. The accounts are marked before the request is sent: whoever signs
 * in and registers the phone while the answer is awaited stays registered.
 */
function* revokeDevice({ isOfNobody }: SignOut): Step<ApiResponse> {
  const tokens = yield* select(getPhoneTokens);
  if (listTokens(tokens).length === 0) {
    return { status: 'OK' };
  }
  const accountIds = isOfNobody ? [] : yield* select(listRegistered);
  yield* markAccounts(accountIds, { device_token_registered: false });
  // Whoever signs in while the answer is awaited may note the same tokens anew.
  yield* changeNow(sharedSettingsHandler.update({ possible_push_tokens: undefined }));
  const answer = (yield* withdraw(tokens)) ?? { status: 'OK' };
  if (answer.status === 'OK') {
    yield* forgetToken();
    if (tokens.possible_tokens?.length) {
      // The platform may still be registering the phone, and would then do so after it was asked to forget it.
      yield* changeNow(pushWithdrawalHandler.update(tokens));
      yield* put({ type: DOUBTED, tokens });
    }
  } else {
    yield* notePossible(tokens.possible_tokens);
    yield* markAccounts(accountIds, { device_token_registered: true });
  }
  return answer;
}

/** Stops notifications to this phone. A sign-out starts this and doesn't wait for it. */
export const profilePushNotificationsRevoke = simpleFormHandler(
  PREFIX,
  'notifications_push_revoke',
  revokeDevice,
);

function* repeatWithdrawal(): Step {
  const tokens = yield* select(pushWithdrawalHandler.selector);
  if (listTokens(tokens).length > 0) {
    yield* withdraw(tokens);
  }
}

/**
 * Repeats a withdrawal once the platform has ended whatever it was doing at the sign-out, even if another one has been
 * answered meanwhile.
 */
function* repeatLater({ tokens }: { tokens: PhoneTokens }): Step {
  yield* delay(DOUBT);
  yield* withdraw(tokens);
}

/**
 * Repeats a withdrawal that is due as soon as the phone is online again. While nobody is signed in, no check of the
 * connection follows that would do so.
 */
function* repeatOnline(): Step {
  const { hasInternet } = yield* select(networkState.selector);
  if (hasInternet && (yield* select(isConnectionLost))) {
    yield* repeatWithdrawal();
  }
}

/** Returns nothing if the phone may not be registered. */
function* requestRegistration(device_token: string): Step<ApiResponse | undefined> {
  try {
    const device = { device_token, device_name: deviceName() };
    return yield* register(apiProfileNotificationsAddPushDevice, device);
  } catch (error) {
    log.warning('[Push] The phone can not be registered again', error);
    return undefined;
  }
}

/** Registers the phone again for whoever is signed in, if a withdrawal has undone that. */
function* registerAgain(): Step {
  const device_token = yield* select(getRegisteredToken);
  const id = String(yield* select(getAccountId));
  const { device_token_registered, device_token_withdrawn } =
    yield* select(getPersonalSharedSettings);
  if (!device_token || !device_token_registered || !device_token_withdrawn) {
    return;
  }
  // The mark is removed first, because another withdrawal may set it again while the answer is awaited.
  yield* markAccounts([id], { device_token_withdrawn: false });
  const answer = yield* requestRegistration(device_token);
  if (!answer) {
    yield* markAccounts([id], { device_token_withdrawn: true });
  } else if (isAccepted(answer)) {
    yield* forgetPossible(device_token);
  } else {
    yield* markAccounts([id], { device_token_registered: false });
  }
}

export const withdrawalWatchers = [
  onEvery(NETWORK_RESTORED, repeatWithdrawal),
  onEvery(networkState.UPDATE_ACTION, repeatOnline),
  onEvery(DOUBTED, repeatLater),
  // What failed, or was undone for an account that wasn't signed in then, is made up for when its data are loaded.
  ...[WITHDRAWN, profilePushNotificationsHandler.SUCCESS, accountInfoHandler.FETCH_DONE].map(
    (type) => onEvery(type, registerAgain),
  ),
];
