import { apiAuthLogin, type AuthTokens } from '../../api/auth';
import { isFailedRequest } from '../../api/client/errors';
import { required } from '../../utils/validators';
import { put, select, simpleFormHandler, type Step } from '../framework';
import { useSmsDialog } from '../sms';

import { PREFIX } from './lastSuccessLoginHandler';
import { forgetCodes, getTypedPhone } from './screenState';
import { performLoginWithTokens } from './signIn';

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

const isText = (value: unknown) => typeof value === 'string' && value !== '';

/** The last step of a sign-in. */
export const authScreenPasswordFormHandler = simpleFormHandler(
  PREFIX,
  'password',
  { v2: { password: [required()] } },
  {
    apiConvertValues: addPhone,
    onBeforeSubmit: useSmsDialog('login', { phoneSelector: getTypedPhone }),
    apiMethod: login,
    apiStatusValidor: ({ access, refresh }) => isText(access) && isText(refresh),
    apiErrorSelector: ({ detail }) => detail,
    *onSuccess({ access = '', refresh = '' }: AuthTokens): Step {
      yield* put(forgetCodes());
      yield* performLoginWithTokens(access, refresh);
    },
  },
);
