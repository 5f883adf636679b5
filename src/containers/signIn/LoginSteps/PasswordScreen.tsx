import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonRightArrowIcon } from '#/components/icons/Icons';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { PasswordInputField } from '#/components/inputs/PasswordInput/PasswordInput';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { Link } from '#/components/text/Link/Link';
import { KEEP_FOCUS } from '#/platform/keepFocus';
import {
  authScreenPasswordFormHandler,
  authScreenStateHandler,
  getLastSuccessLogin,
  openResetPasswordForm,
} from '#/state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { endSmsDialog } from '#/state/sms';

import { CopyrightFooter } from '../CopyrightFooter/CopyrightFooter';

import { greet } from './greeting';
import { LockedPhone } from './LockedPhone';
import { styles } from './styles';
import { useDialogEnd } from './useDialogEnd';

const options = {
  selectors: { entry: authScreenStateHandler.selector, lastLogin: getLastSuccessLogin },
  dispatch: { openReset: openResetPasswordForm, endDialog: endSmsDialog },
  form: authScreenPasswordFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

function Password({
  entry,
  lastLogin,
  openReset,
  endDialog,
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  pristine,
  invalid,
}: BoundProps<typeof options>) {
  useDialogEnd(endDialog);
  return (
    <BlankScreen
      title={greet(lastLogin, entry.phone)}
      allowBackNavigation
      footer={<CopyrightFooter />}
    >
      <LockedPhone />
      <PasswordInputField
        name={field('password')}
        label="Пароль"
        returnKeyType="go"
        autoFocus
        disabled={formSubmitting}
        onSubmitEditing={handleSubmit}
      />
      {/* The press leaves the focus in the field. Otherwise the keyboard would go, and the link would move away. */}
      <View style={styles.forgotten} {...KEEP_FOCUS}>
        <Link onClick={openReset}>Забыли пароль?</Link>
      </View>
      <Button
        size="large"
        text="Войти"
        icon={ButtonRightArrowIcon}
        iconPosition="right"
        loading={formBusy}
        disabled={pristine || invalid}
        onClick={handleSubmit}
      />
      <FormAlert error={formAlert} />
    </BlankScreen>
  );
}

/** The last step of a sign-in. An investor whom the phone remembers begins with it. */
export const PasswordScreen = connectFunctionalComponent(Password, options);
