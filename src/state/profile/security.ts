import type { UnknownAction } from 'redux';

import { apiPasswordEdit, apiProfileEnableTwoFactor, type NewPassword } from '#/api/profile';
import { navigateBackFrom } from '#/routing/navigate';
import { required, requireLength, requireSame } from '#/utils/validators';

import {
  addToastSuccess,
  addToastWarning,
  put,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';
import { useSmsDialog } from '../sms';

import { getProfileInfo, infoHandler, PREFIX } from './infoHandler';

const confirmNewPassword = useSmsDialog('change-password');

/** Changes the password. */
export const profilePasswordHandler = simpleFormHandler(PREFIX, 'password', apiPasswordEdit, {
  validation: {
    v2: {
      old_password: [required()],
      password: [required(), requireLength({ min: 8 })],
      password_confirm: [
        required(),
        requireSame({ fieldName: 'password', fieldTitle: 'Новый пароль' }),
      ],
    },
  },
  onBeforeSubmit: (values: NewPassword) => confirmNewPassword(values),
  // The passwords mustn't stay in the form, even if another screen lies over it.
  close: (): UnknownAction => profilePasswordHandler.formReset(),
  onSuccess: () => put(addToastSuccess('Пароль вашего профиля успешно обновлен.')),
  moveOn: () => navigateBackFrom('security'),
  title: 'Новый пароль',
  lostText: 'Возможно, пароль уже изменен: если прежний не подходит, действует новый.',
});

type TwoFactor = { enable_2fa: boolean };

const confirmTurningOff = useSmsDialog('disable-2fa');

/** Switches the code by SMS at each sign-in on or off. Only the latter has to be confirmed, itself by such a code. */
export const profileSecurityTwoFactorFormHandler = simpleFormHandler(
  PREFIX,
  'securiy_2fa_form',
  apiProfileEnableTwoFactor,
  {
    onBeforeSubmit: (values: TwoFactor) => (values.enable_2fa ? values : confirmTurningOff(values)),
    *onSuccess(_, { enable_2fa }): Step {
      // The switch must be right even if the profile can't be loaded again.
      yield* infoHandler.updateShownSaga({ security: { enable_2fa } });
      yield* put(
        enable_2fa
          ? addToastSuccess('Двухфакторная аутентификация успешно активирована.')
          : addToastWarning('Двухфакторная аутентификация отключена.'),
      );
    },
    onSuccessUpdate: [infoHandler],
    onFailureUpdate: 'afterLostAnswer',
    hasErrorToast: true,
    title: 'Двухфакторная аутентификация',
  },
);

export const isTwoFactorOn = (state: StoreState) => getProfileInfo(state)?.security?.enable_2fa;
