import { apiRegisterUser, type AuthTokenPair } from '#/api/signIn';
import { required, requireEmail } from '#/utils/validators';

import { sendSimpleEvent } from '../events';
import { put, select, simpleFormHandler, type Step } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';
import { authScreenStateHandler, getTypedPhone } from './screenState';
import { enter, isTokenPair } from './signIn';

type Registration = Parameters<typeof apiRegisterUser>[0];

function* addProof({ email }: { email: string }): Step<Registration> {
  const { sms_id, promocode } = yield* select(authScreenStateHandler.selector);
  return { sms_id, phone: yield* select(getTypedPhone), email, promocode };
}

/** The last step of a registration, in which a new investor enters their e-mail address. */
export const authScreenEmailFormHandler = simpleFormHandler(PREFIX, 'email', apiRegisterUser, {
  validation: { v2: { email: [required(), requireEmail()] } },
  apiConvertValues: addProof,
  apiStatusValidor: ({ status, data }) => status === 'OK' && isTokenPair(data),
  // The form's record must not keep the tokens; `enter` stores them securely.
  apiDataSelector: () => undefined,
  // A new investor has no password yet. So they are signed in even if they have left this step meanwhile.
  *onSuccess({ data }): Step {
    yield* put(sendSimpleEvent('investor--guest-registration'));
    yield* put(sendSimpleEvent('investor--save-email'));
    yield* enter(data as AuthTokenPair);
  },
  title: 'Регистрация',
  lostText: 'Возможно, аккаунт уже создан. Войти в него можно через «Забыли пароль?».',
});
