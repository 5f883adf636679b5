import { apiResetPassword } from '../../api/auth';
import { navigate, navigateBack } from '../../navigation/navigate';
import { required, requireLength, requireSame } from '../../utils/validators';
import {
  addToastSuccess,
  put,
  select,
  simpleFormHandler,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { useSmsDialog } from '../sms';

import { PREFIX } from './lastSuccessLoginHandler';
import { authScreenStateHandler, getTypedPhone } from './screenState';

const confirmReset = useSmsDialog('reset-pass', { phoneSelector: getTypedPhone });

type Reset = Parameters<typeof apiResetPassword>[0];

export const openResetPasswordHandler = simpleSagaHandler(
  PREFIX,
  'open_reset_password_form',
  function* openReset(): Step {
    yield* put(authScreenStateHandler.update({ reset_sms_id: undefined }));
    const phone = yield* select(getTypedPhone);
    const proof = phone ? yield* confirmReset({ phone }) : undefined;
    if (proof?.sms_id) {
      yield* put(authScreenStateHandler.update({ reset_sms_id: proof.sms_id }));
      navigate('login-reset-password');
    }
  },
);

function* addProof(values: Pick<Reset, 'password1' | 'password2'>): Step<Reset> {
  const { phone = '', reset_sms_id } = yield* select(authScreenStateHandler.selector);
  return { ...values, phone, sms_id: reset_sms_id };
}

export const authScreenResetPasswordFormHandler = simpleFormHandler(
  PREFIX,
  'reset_password',
  {
    v2: {
      password1: [required(), requireLength({ min: 8 })],
      password2: [required(), requireSame({ fieldName: 'password1', fieldTitle: 'пароль' })],
    },
  },
  {
    apiConvertValues: addProof,
    apiMethod: apiResetPassword,
    *onSuccess(): Step {
      yield* put(authScreenStateHandler.update({ reset_sms_id: undefined }));
      navigateBack('login-password');
      yield* put(addToastSuccess('Пароль успешно изменен!'));
    },
  },
);
