import { PhoneIcon } from '#/components/icons/Icons';
import { LockableTextInput } from '#/components/inputs/LockableTextInput/LockableTextInput';
import { useNavigate } from '#/routing/navigate';
import { authScreenStateHandler, lastSuccessLoginHandler } from '#/state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const options = {
  selectors: { entry: authScreenStateHandler.selector },
  dispatch: { forgetLogin: () => lastSuccessLoginHandler.update() },
} satisfies ConnectOptions;

function Phone({ entry: { action, phone }, forgetLogin }: BoundProps<typeof options>) {
  const navigate = useNavigate();

  function changePhone() {
    forgetLogin();
    navigate('login-phone', { action });
  }

  return (
    <LockableTextInput
      label="Номер телефона"
      value={phone}
      locked
      onLockChanged={changePhone}
      left={<PhoneIcon />}
    />
  );
}

/** The phone number that was typed in the first step. Changing it leads back there, and forgets who signed in last. */
export const LockedPhone = connectFunctionalComponent(Phone, options);
