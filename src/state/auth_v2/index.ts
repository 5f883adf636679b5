import { infoHandler } from '../account';
import { assembleDuck, onEvery, put, select, type Step } from '../framework';

import { authScreenEmailFormHandler, onRegistered } from './emailForm';
import { initiateLoginHandler, initiateRegisterHandler } from './flow';
import { lastSuccessLoginHandler, PREFIX } from './lastSuccessLoginHandler';
import { authScreenPasswordFormHandler } from './passwordForm';
import { authScreenPhoneFormHandler } from './phoneForm';
import { authScreenResetPasswordFormHandler, openResetPasswordHandler } from './resetPassword';
import { authScreenStateHandler } from './screenState';

export { authScreenEmailFormHandler, getRegistrationDoubt } from './emailForm';
export {
  getLastSuccessLogin,
  lastSuccessLoginHandler,
  PREFIX,
  type LastSuccessLogin,
} from './lastSuccessLoginHandler';
export { authScreenPasswordFormHandler } from './passwordForm';
export { authScreenPhoneFormHandler } from './phoneForm';
export { authScreenResetPasswordFormHandler } from './resetPassword';
export { AuthScreenAction, authScreenStateHandler, type AuthScreenState } from './screenState';
export { AUTH_LOGIN, performLoginWithTokens } from './signIn';

export const initiateLogin = initiateLoginHandler.action;
export const initiateRegister = initiateRegisterHandler.action;
export const openResetPasswordForm = openResetPasswordHandler.action;

/** Remembers the investor's name and phone number through a sign-out, so that the next sign-in can greet them. */
function* rememberLogin(): Step {
  const account = yield* select(infoHandler.selector);
  if (account) {
    const { name, phone } = account;
    yield* put(lastSuccessLoginHandler.update({ name, phone }));
  }
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    authScreenStateHandler,
    authScreenPhoneFormHandler,
    authScreenPasswordFormHandler,
    authScreenEmailFormHandler,
    authScreenResetPasswordFormHandler,
    initiateLoginHandler,
    initiateRegisterHandler,
    openResetPasswordHandler,
  ],
  onEvery(infoHandler.FETCH_DONE, rememberLogin),
  onRegistered,
);
