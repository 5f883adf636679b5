import { apiRegisterUser } from '../../api/auth';
import { required, requireEmail } from '../../utils/validators';
import { sendSimpleEvent } from '../events';
import { put, select, simpleFormHandler, type Step } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';
import { authScreenStateHandler, forgetCodes } from './screenState';
import { performLoginWithTokens } from './signIn';

type Registration = Parameters<typeof apiRegisterUser>[0];

function* addProof({ email }: { email: string }): Step<Registration> {
  const { sms_id, phone = '', promocode } = yield* select(authScreenStateHandler.selector);
  return { sms_id, phone, email, promocode };
}

/** The last step of a registration. */
export const authScreenEmailFormHandler = simpleFormHandler(
  PREFIX,
  'email',
  { v2: { email: [required(), requireEmail()] } },
  {
    apiConvertValues: addProof,
    apiMethod: apiRegisterUser,
    // Tokens have their own place.
    apiDataSelector: () => undefined,
    *onSuccess({ data }): Step {
      yield* put(sendSimpleEvent('investor--guest-registration'));
      yield* put(sendSimpleEvent('investor--save-email'));
      yield* put(forgetCodes());
      yield* performLoginWithTokens(data?.access ?? '', data?.refresh ?? '');
    },
  },
);
