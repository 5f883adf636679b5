import { navigate } from '#/navigation/navigate';

import { put, select, simpleSagaHandler, type Step } from '../framework';
import { endSmsDialog } from '../sms';

import { getLastSuccessLogin, PREFIX } from './lastSuccessLoginHandler';
import { authScreenPasswordFormHandler } from './passwordForm';
import { authScreenPhoneFormHandler } from './phoneForm';
import { AuthScreenAction, authScreenStateHandler } from './screenState';

const PHONE_START = '+7';

/** Whoever has been here before is asked for the password only; the way back leads to the phone. */
function* initiateAuthScreen(action: AuthScreenAction): Step {
  // A code that is still on its way belongs to what was begun before.
  yield* put(endSmsDialog());
  yield* put(authScreenStateHandler.update());
  yield* put(authScreenPhoneFormHandler.formReset());
  const { phone } = yield* select(getLastSuccessLogin);
  navigate('login-phone', { action });
  if (action === AuthScreenAction.Login && phone) {
    yield* put(authScreenStateHandler.update({ action, phone }));
    yield* put(authScreenPasswordFormHandler.formReset());
    navigate('login-password');
  } else {
    // As what the form begins with, which its reset and its screen keep, whichever comes first.
    yield* put(authScreenPhoneFormHandler.formInitialize({ phone: PHONE_START }));
  }
}

export const initiateLoginHandler = simpleSagaHandler(PREFIX, 'init_login', () =>
  initiateAuthScreen(AuthScreenAction.Login),
);
export const initiateRegisterHandler = simpleSagaHandler(PREFIX, 'init_register', () =>
  initiateAuthScreen(AuthScreenAction.Register),
);
