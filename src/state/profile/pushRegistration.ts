import { isFailedRequest } from '#/api/client/errors';
import type { ApiResponse } from '#/api/client/request';
import type { PushDevice } from '#/api/profile';

import { savePersonalSettings, sharedSettingsHandler } from '../account';
import { call, change, put, select, type Step, type StoreState } from '../framework';
import { isLost } from '../framework/form/formUpdates';

/** The push tokens of this phone to which the platform may send notifications. */
export type PhoneTokens = {
  /** The one that the platform accepted last. */
  device_token?: string;
  /** Those that it may have accepted, because no answer has told otherwise. */
  possible_tokens?: readonly string[];
};

export const getRegisteredToken = (state: StoreState) =>
  sharedSettingsHandler.selector(state).push_notification_token;

const getPossibleTokens = (state: StoreState) =>
  sharedSettingsHandler.selector(state).possible_push_tokens ?? [];

export const getPhoneTokens = (state: StoreState): PhoneTokens => ({
  device_token: getRegisteredToken(state),
  possible_tokens: getPossibleTokens(state),
});

/** Lists each token once, the accepted one first. */
export const listTokens = ({ device_token, possible_tokens = [] }: PhoneTokens) => [
  ...new Set([...(device_token ? [device_token] : []), ...possible_tokens]),
];

const changePossible = (edit: (tokens: readonly string[]) => readonly string[]) =>
  change((state) =>
    sharedSettingsHandler.update({ possible_push_tokens: edit(getPossibleTokens(state)) }),
  );

/** Notes tokens that the platform may accept, or has accepted without the app's knowing it. */
export const notePossible = (added: readonly string[] = []) =>
  changePossible((tokens) => [...new Set([...tokens, ...added])]);

export const forgetPossible = (token: string) =>
  changePossible((tokens) => tokens.filter((other) => other !== token));

export const isAccepted = ({ status, error }: ApiResponse) => status === 'OK' && !error;

/** Statuses that tell nothing about a token: access was blocked, the request came too slowly, or there were too many. */
const UNDECIDED = new Set([403, 408, 429]);

/** True if a request about a token has failed, the platform hasn't done the work, and would refuse a repetition, too. */
export const isRefusal = (error: unknown) =>
  !isLost(error) && !(isFailedRequest(error) && UNDECIDED.has(error.response?.status ?? 0));

/**
 * Sends a request that registers this phone. Its token is noted before that: if the answer gets lost, the platform may
 * still send notifications to the phone, and a sign-out has to stop them.
 */
export function* register<Device extends PushDevice>(
  request: (device: Device) => Promise<ApiResponse | undefined>,
  device: Device,
): Step<ApiResponse | undefined> {
  const { device_token } = device;
  // A refusal doesn't undo what an earlier request with the same token may have done.
  const wasPossible = (yield* select(getPossibleTokens)).includes(device_token);
  yield* notePossible([device_token]);
  let isRefused = false;
  try {
    const answer = yield* call(request, device);
    // Any other answer may be a gateway's.
    isRefused = answer?.status === 'error' || Boolean(answer?.error);
    return answer;
  } catch (error) {
    isRefused = isRefusal(error);
    throw error;
  } finally {
    if (isRefused && !wasPossible) {
      yield* forgetPossible(device_token);
    }
  }
}

/** Remembers where the platform now sends this account's notifications. */
export function* rememberToken(push_notification_token: string): Step {
  yield* put(sharedSettingsHandler.update({ push_notification_token }));
  yield* forgetPossible(push_notification_token);
  yield* savePersonalSettings({ device_token_registered: true });
}
