import { registerTokenProvider } from '#/api/client/token';
import { apiEmailEdit, apiProfileInfo, type ProfilePersonalData } from '#/api/profile';
import { apiAuthLogin, type AuthTokens } from '#/api/signIn';
import { required, requireEmail } from '#/utils/validators';

import { addToastSuccess, put, simpleApiHandler, simpleFormHandler, type Step } from '../framework';
import { assembleDuck } from '../framework/assembleDuck';

import { allLoansHandler, loansHandler } from './loans';
import { orderHandler } from './order';

export { allLoansHandler, loansHandler } from './loans';
export { orderHandler } from './order';

export const PREFIX = 'showcase';

/** Signs in for the page of components alone: its token is kept nowhere, and goes with the page. */
export const signInHandler = simpleFormHandler(
  PREFIX,
  'sign-in',
  { v2: { username: [required()], password: [required()] } },
  {
    apiMethod: apiAuthLogin,
    apiStatusValidor: ({ access }) => Boolean(access),
    apiErrorSelector: ({ detail }: AuthTokens) => detail,
    apiDataSelector: () => true,
    onSuccess: ({ access = null }) => registerTokenProvider(async () => access),
  },
);

export const profileHandler = simpleApiHandler(PREFIX, 'profile', apiProfileInfo);

export const emailHandler = simpleFormHandler(
  PREFIX,
  'email',
  { v2: { email: [required(), requireEmail()] } },
  {
    apiMethod: apiEmailEdit,
    apiConvertValues: ({ email }: ProfilePersonalData) => ({ email }),
    *onSuccess(_, values): Step {
      yield* put(addToastSuccess('Адрес изменён'));
      yield* put(emailHandler.formInitialize(values));
    },
    onSuccessUpdate: [profileHandler],
  },
);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  signInHandler,
  profileHandler,
  emailHandler,
  orderHandler,
  allLoansHandler,
  loansHandler,
]);
