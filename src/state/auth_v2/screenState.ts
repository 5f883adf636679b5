import { objectHandler, type StoreState } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';

export enum AuthScreenAction {
  Login = 'login',
  Register = 'register',
}

/** What the screens of a sign-in or registration pass on to each other. */
export type AuthScreenState = {
  action: AuthScreenAction;
  /** The phone number as it was typed, or as it is known from the last sign-in. */
  phone?: string;
  promocode?: string;
  /** The id of the SMS code by which a new investor has proved their phone number. */
  sms_id?: string;
  /** True once the answer to this registration was lost: the platform may have created the account. */
  isPossiblyRegistered?: boolean;
  /** The id of the SMS code that allows the investor to set a new password. */
  reset_sms_id?: string;
};

export const authScreenStateHandler = objectHandler(PREFIX, 'state', (): AuthScreenState => ({
  action: AuthScreenAction.Login,
}));

/** The entered phone number in the platform's format, however it was typed or pasted. */
export function getTypedPhone(state: StoreState): string {
  const { phone = '' } = authScreenStateHandler.selector(state);
  return phone.replaceAll(/[^\d+]/g, '').replace(/^8?(?=\d{10}$)/, '+7');
}

/** Forgets the confirmed SMS codes, because each can be used only once. */
export const forgetCodes = () =>
  authScreenStateHandler.update({ sms_id: undefined, reset_sms_id: undefined });
