import { navigate } from '#/routing/navigate';
import { required, requirePhone } from '#/utils/validators';

import { sendSimpleEvent } from '../events';
import { put, select, simpleFormHandler, type Step } from '../framework';
import { endSmsDialog, useSmsDialog } from '../sms';

import { authScreenEmailFormHandler } from './emailForm';
import { PREFIX } from './lastSuccessLoginHandler';
import { restartPasswordStep } from './passwordForm';
import { AuthScreenAction, authScreenStateHandler, getTypedPhone } from './screenState';

type PhoneStep = {
  action: AuthScreenAction;
  values: { phone: string; promocode?: string };
};

const confirmPhone = useSmsDialog('register-phone', { phoneSelector: getTypedPhone });

function* keepPhone({ action, values }: PhoneStep): Step<{ status: string }> {
  const { phone, promocode } = values;
  // An SMS code for the phone number entered before may still be on its way. Its window must not open now.
  yield* put(endSmsDialog());
  yield* put(
    authScreenStateHandler.update({ action, phone, promocode, isPossiblyRegistered: undefined }),
  );
  return { status: 'OK' };
}

function* goOn(_: unknown, { action }: PhoneStep): Step {
  yield* put(sendSimpleEvent('guest-investor--phone-input'));
  if (action === AuthScreenAction.Login) {
    yield* restartPasswordStep();
    navigate('login-password');
    return;
  }
  yield* put(authScreenStateHandler.update({ sms_id: undefined }));
  const proof = yield* confirmPhone({ phone: yield* select(getTypedPhone) });
  if (proof?.sms_id) {
    yield* put(authScreenStateHandler.update({ sms_id: proof.sms_id }));
    yield* put(authScreenEmailFormHandler.formReset());
    navigate('login-email');
  }
}

/** The first step of a sign-in or registration, in which the investor enters their phone number. */
export const authScreenPhoneFormHandler = simpleFormHandler(PREFIX, 'phone', keepPhone, {
  validation: { v2: { phone: [required(), requirePhone()] } },
  moveOn: goOn,
  title: null,
});
