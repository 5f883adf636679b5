import { apiRegisterUser, type AuthTokenPair } from '#/api/signIn';
import { required, requireEmail } from '#/utils/validators';

import { infoHandler } from '../account';
import { LOGOUT_ACTION } from '../auth';
import { sendSimpleEvent } from '../events';
import {
  addToastWarning,
  call,
  change,
  onEvery,
  put,
  select,
  simpleFormHandler,
  take,
  type Step,
  type StoreState,
} from '../framework';
import { isLost } from '../framework/form/formUpdates';

import { PREFIX } from './lastSuccessLoginHandler';
import { authScreenStateHandler, getTypedPhone } from './screenState';
import { enter, isTokenPair } from './signIn';

type Registration = Parameters<typeof apiRegisterUser>[0];
type Answer = Awaited<ReturnType<typeof apiRegisterUser>>;

const POSSIBLY_REGISTERED =
  'Возможно, аккаунт уже создан. Войти в него можно через «Вход» и «Забыли пароль?».';

function* addProof({ email }: { email: string }): Step<Registration> {
  const { sms_id, promocode } = yield* select(authScreenStateHandler.selector);
  return { sms_id, phone: yield* select(getTypedPhone), email, promocode };
}

/** Registers a new investor, and notes if that may have been done though no answer has come. */
function* register(values: Registration): Step<Answer> {
  // By now, the investor may be registering with another phone number.
  const noteLoss = () =>
    change((state) =>
      getTypedPhone(state) === values.phone
        ? authScreenStateHandler.update({ isPossiblyRegistered: true })
        : undefined,
    );
  try {
    const answer = yield* call(apiRegisterUser, values);
    if (answer?.status !== 'error' && !isTokenPair(answer?.data)) {
      yield* noteLoss();
    }
    return answer;
  } catch (error) {
    if (isLost(error)) {
      yield* noteLoss();
    }
    throw error;
  }
}

/**
 * Says that the account may exist already, from a lost answer on. When the investor tries again, the platform only says
 * that the address is taken.
 */
export const getRegistrationDoubt = (state: StoreState) =>
  authScreenStateHandler.selector(state).isPossiblyRegistered ? POSSIBLY_REGISTERED : undefined;

/** The last step of a registration, in which a new investor enters their e-mail address. */
export const authScreenEmailFormHandler = simpleFormHandler(PREFIX, 'email', register, {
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
  lostText: POSSIBLY_REGISTERED,
});

/**
 * Tells a new investor how to get into their account if they are signed out before they have seen it. That happens when the
 * answer to the first exchange of their tokens is lost: the platform takes each refresh token only once.
 */
function* followFirstVisit(): Step {
  const { type } = yield* take(
    (action) => action.type === infoHandler.FETCH_DONE || action.type === LOGOUT_ACTION,
  );
  if (type === LOGOUT_ACTION) {
    yield* put(addToastWarning(POSSIBLY_REGISTERED));
  }
}

export const onRegistered = onEvery(authScreenEmailFormHandler.SUCCESS, followFirstVisit);
