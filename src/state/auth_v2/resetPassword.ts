import { apiResetPassword } from '#/api/signIn';
import { log } from '#/log';
import { navigate, navigateBackFrom } from '#/routing/navigate';
import { required, requireLength, requireSame } from '#/utils/validators';

import {
  addToastSuccess,
  change,
  FormSubmitError,
  put,
  select,
  simpleFormHandler,
  simpleSagaHandler,
  UNEXPECTED_FAILURE,
  type Step,
} from '../framework';
import { readReason } from '../framework/form/FormSubmitError';
import { useSmsDialog } from '../sms';

import { PREFIX } from './lastSuccessLoginHandler';
import { authScreenPasswordFormHandler } from './passwordForm';
import { authScreenStateHandler, getTypedPhone } from './screenState';

const confirmReset = useSmsDialog('reset-pass', { phoneSelector: getTypedPhone });

type Reset = Parameters<typeof apiResetPassword>[0];

/** Shows why a new password can't be set. The error appears at the password form, because its screen is still open. */
const tell = (error?: string) => put(authScreenPasswordFormHandler.update({ error }));

function* openReset(): Step {
  yield* put(authScreenStateHandler.update({ reset_sms_id: undefined }));
  yield* tell();
  const phone = yield* select(getTypedPhone);
  try {
    const proof = phone ? yield* confirmReset({ phone }) : undefined;
    if (proof?.sms_id) {
      yield* put(authScreenStateHandler.update({ reset_sms_id: proof.sms_id }));
      yield* put(authScreenResetPasswordFormHandler.formReset());
      navigate('login-reset-password');
    }
  } catch (error) {
    log.warning('[auth_v2] A new password can not be asked for', error);
    const reason = error instanceof FormSubmitError ? readReason(error.response) : undefined;
    yield* tell(reason ?? UNEXPECTED_FAILURE);
  }
}

let isOpening = false;

export const openResetPasswordHandler = simpleSagaHandler(
  PREFIX,
  'open_reset_password_form',
  function* openResetOnce(): Step {
    // The screen doesn't show that a code is being sent. Another press must not request a second one.
    if (isOpening) {
      return;
    }
    isOpening = true;
    try {
      yield* openReset();
    } finally {
      isOpening = false;
    }
  },
);

function* addProof(values: Pick<Reset, 'password1' | 'password2'>): Step<Reset> {
  const { reset_sms_id } = yield* select(authScreenStateHandler.selector);
  return { ...values, phone: yield* select(getTypedPhone), sms_id: reset_sms_id };
}

/** Each proof serves once. Another one may have been obtained since, for the next new password. */
const forgetProof = (sms_id: Reset['sms_id']) =>
  change((state) =>
    authScreenStateHandler.selector(state).reset_sms_id === sms_id
      ? authScreenStateHandler.update({ reset_sms_id: undefined })
      : undefined,
  );

export const authScreenResetPasswordFormHandler = simpleFormHandler(
  PREFIX,
  'reset_password',
  apiResetPassword,
  {
    validation: {
      v2: {
        password1: [required(), requireLength({ min: 8 })],
        password2: [required(), requireSame({ fieldName: 'password1', fieldTitle: 'пароль' })],
      },
    },
    apiConvertValues: addProof,
    *onSuccess(_, { sms_id }): Step {
      yield* forgetProof(sms_id);
      yield* put(addToastSuccess('Пароль успешно изменен!'));
    },
    *moveOn(): Step {
      // The error about the old password no longer applies.
      yield* put(authScreenPasswordFormHandler.formReset());
      navigateBackFrom('login-reset-password');
    },
    title: 'Новый пароль',
    lostText: 'Возможно, пароль уже изменен. Попробуйте войти с новым.',
  },
);
