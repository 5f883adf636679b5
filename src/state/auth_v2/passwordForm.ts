import { isFailedRequest } from '#/api/client/errors';
import { apiAuthLogin, type AuthTokenPair, type AuthTokens } from '#/api/signIn';
import { isEmptyValue } from '#/utils/validators';

import { put, select, simpleFormHandler, type Step } from '../framework';
import { useSmsDialog } from '../sms';

import { PREFIX } from './lastSuccessLoginHandler';
import { getTypedPhone } from './screenState';
import { enter, isTokenPair } from './signIn';

type Credentials = { username: string; password: string; sms_id?: string };

function* addPhone({ password }: { password: string }): Step<Credentials> {
  return { username: yield* select(getTypedPhone), password };
}

async function login(values: Credentials): Promise<AuthTokens | undefined> {
  try {
    return await apiAuthLogin(values);
  } catch (error) {
    if (isFailedRequest(error) && error.response?.status === 401) {
      return { detail: 'Неверный логин или пароль' };
    }
    throw error;
  }
}

/** The last step of a sign-in, in which the investor enters the password and, if needed, an SMS code. */
export const authScreenPasswordFormHandler = simpleFormHandler(PREFIX, 'password', login, {
  validation: {
    v2: {
      // An empty password only disables the button. A message would also meet those who press "Забыли пароль?".
      extraValidate({ password }, messages) {
        if (isEmptyValue(password)) {
          messages.password = true;
        }
      },
    },
  },
  apiConvertValues: addPhone,
  onBeforeSubmit: useSmsDialog('login', { phoneSelector: getTypedPhone }),
  apiStatusValidor: (answer) => isTokenPair(answer),
  apiErrorSelector: ({ detail }) => detail,
  // Whoever has gone back to another step may be about to sign in to another account.
  moveOn: (answer) => enter(answer as AuthTokenPair),
  title: null,
});

/** Begins the password step anew. A sign-in that is still running is given up, because it may be for another phone. */
export function* restartPasswordStep(): Step {
  yield* put(authScreenPasswordFormHandler.update());
  yield* put(authScreenPasswordFormHandler.formReset());
}
