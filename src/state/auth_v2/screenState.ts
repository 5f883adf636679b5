import { objectHandler, type StoreState } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';

export enum AuthScreenAction {
  Login = 'login',
  Register = 'register',
}

/** What the steps of getting in hand on to each other. */
export type AuthScreenState = {
  action: AuthScreenAction;
  /** As it was typed, or remembered. */
  phone?: string;
  promocode?: string;
  /** Stands for the code that proved a new investor's phone. */
  sms_id?: string;
  /** Stands for the code that allows a new password. */
  reset_sms_id?: string;
};

export const authScreenStateHandler = objectHandler(PREFIX, 'state', (): AuthScreenState => ({
  action: AuthScreenAction.Login,
}));

/** The phone as the platform knows it, however it was typed or pasted. */
export function getTypedPhone(state: StoreState): string {
  const { phone = '' } = authScreenStateHandler.selector(state);
  return phone.replaceAll(/[^\d+]/g, '').replace(/^8?(?=\d{10}$)/, '+7');
}

/** Codes that were used up. */
export const forgetCodes = () =>
  authScreenStateHandler.update({ sms_id: undefined, reset_sms_id: undefined });
