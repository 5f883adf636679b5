/*
 * Builds the handlers behind the showcase's forms and lists, then joins them into one reducer and
 * one root saga under a shared prefix. Signing in hands the access token to the API client through
 * a provider. The e-mail form is tied to the profile: after a successful edit, it names the
 * profile handler as the one to update.
 */
import { registerTokenProvider } from '#/api/client/token';
import { apiEmailEdit, apiProfileInfo, type ProfilePersonalData } from '#/api/profile';
import { apiShowcaseLoans, apiShowcaseOrder } from '#/api/showcase';
import { apiAuthLogin, type AuthTokens } from '#/api/signIn';
import {
  required,
  requireEmail,
  requireFloat,
  requireRange,
  requireTrue,
} from '#/utils/validators';

import {
  addToastSuccess,
  assembleDuck,
  listApiHandler,
  put,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
} from '../framework';

export const PREFIX = 'showcase';

const ADDRESS = '/showcase/loans';

/** All loans at once, for a list that searches and sorts by itself. */
export const allLoansHandler = simpleApiHandler(PREFIX, 'all_loans', () =>
  apiShowcaseLoans(`${ADDRESS}?limit=5000`),
);

/**
 * Unlike the fixed address above, this one goes through `resolveUrl`, so the list can complete it.
 * Rows are told apart by their `id`.
 */
export const loansHandler = listApiHandler(
  PREFIX,
  'loans',
  ({ resolveUrl }) => apiShowcaseLoans(resolveUrl(ADDRESS)),
  { keyOf: ({ id }) => id },
);

/** A form with every control that the app has. */
export const orderHandler = simpleFormHandler(PREFIX, 'order', apiShowcaseOrder, {
  validation: {
    v2: {
      name: [required()],
      password: [required()],
      amount: [required(), requireFloat(), requireRange({ min: 1000 })],
      price: [required(), requireFloat(), requireRange({ min: 0.05, max: 1.8 })],
      bank: [required()],
      consent: [required(), requireTrue()],
    },
  },
  initialValues: {
    phone: '8 (916) 000-00-17',
    count: 1,
    share: 1,
    year: 2027,
    period: 'year',
    date: '2027-01-15',
    rates: [0, 0],
    ratings: ['AAA+', 'C'],
    term: 3,
    strategy: 'balanced',
    markets: ['all'],
  },
  onSuccessActions: [addToastSuccess('Заявка принята')],
});

/** Signs in only for the showcase. The token isn't stored, so it is gone when the page is closed. */
export const signInHandler = simpleFormHandler(PREFIX, 'sign-in', apiAuthLogin, {
  validation: { v2: { username: [required()], password: [required()] } },
  // An answer without `access`, or with an empty one, counts as a failure, and its `detail` is the
  // error.
  apiStatusValidor: ({ access }) => Boolean(access),
  apiErrorSelector: ({ detail }: AuthTokens) => detail,
  // The selector puts `true` in place of the answer, so it hands on no token.
  apiDataSelector: () => true,
  // The provider closes over this one token. A later sign-in registers a new provider instead of
  // changing this one.
  onSuccess: ({ access = null }) => registerTokenProvider(async () => access),
});

export const profileHandler = simpleApiHandler(PREFIX, 'profile', apiProfileInfo);

export const emailHandler = simpleFormHandler(PREFIX, 'email', apiEmailEdit, {
  validation: { v2: { email: [required(), requireEmail()] } },
  // Sends the address alone, whatever else the form's values contain.
  apiConvertValues: ({ email }: ProfilePersonalData) => ({ email }),
  *onSuccess(_, values): Step {
    yield* put(addToastSuccess('Адрес изменён'));
    // The values just sent become the form's new starting point.
    yield* put(emailHandler.formInitialize(values));
  },
  onSuccessUpdate: [profileHandler],
});

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  signInHandler,
  profileHandler,
  emailHandler,
  orderHandler,
  allLoansHandler,
  loansHandler,
]);
