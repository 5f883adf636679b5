import { navigate } from '#/routing/navigate';

import { put, select, simpleSagaHandler, type Step } from '../framework';
import { endSmsDialog } from '../sms';

import { getLastSuccessLogin, PREFIX } from './lastSuccessLoginHandler';
import { restartPasswordStep } from './passwordForm';
import { authScreenPhoneFormHandler } from './phoneForm';
import { AuthScreenAction, authScreenStateHandler } from './screenState';

const PHONE_START = '+7';

/**
 * Opens the first screen of a sign-in or registration. An investor who was signed in on this phone before is asked only
 * for the password, and can go back to enter another phone number.
 */
function* initiateAuthScreen(action: AuthScreenAction): Step {
  // An SMS code may still be on its way for an earlier attempt. Its window must not open now.
  yield* put(endSmsDialog());
  yield* put(authScreenStateHandler.update());
  yield* put(authScreenPhoneFormHandler.formReset());
  const { phone } = yield* select(getLastSuccessLogin);
  navigate('login-phone', { action });
  if (action === AuthScreenAction.Login && phone) {
    yield* put(authScreenStateHandler.update({ action, phone }));
    yield* restartPasswordStep();
    navigate('login-password');
  } else {
    // The "+7" is an initial value, so that the form doesn't count as changed.
    yield* put(authScreenPhoneFormHandler.formInitialize({ phone: PHONE_START }));
  }
}

export const initiateLoginHandler = simpleSagaHandler(PREFIX, 'init_login', () =>
  initiateAuthScreen(AuthScreenAction.Login),
);
export const initiateRegisterHandler = simpleSagaHandler(PREFIX, 'init_register', () =>
  initiateAuthScreen(AuthScreenAction.Register),
);
