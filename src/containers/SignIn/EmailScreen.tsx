/*
 * Asks for an email under the locked phone and submits it to create the account. The form handler
 * holds the value and the state of sending; the keyboard's go key and the button share one submit.
 * While it is being sent the field is disabled and the button shows its progress.
 */
import { BlankScreen } from '../../components/BlankScreen/BlankScreen';
import { Button } from '../../components/Button/Button';
import { FormAlert } from '../../components/FormAlert/FormAlert';
import { TextInputField } from '../../components/TextInput/TextInput';
import { authScreenEmailFormHandler } from '../../state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '../../state/framework';
import { CopyrightFooter } from '../CopyrightFooter/CopyrightFooter';

import { LockedPhone } from './LockedPhone';
import { useLateFocus } from './useLateFocus';

/**
 * Nothing below reads the form's values, only its flags and errors.
 */
const options = {
  form: authScreenEmailFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

const trim = (text: unknown) => String(text).trim();

function Email({
  handleSubmit,
  formSubmitting,
  formError,
  error,
  pristine,
  invalid,
}: BoundProps<typeof options>) {
  // When the delay is over the key goes from "false" to "true", so React mounts a new field, this
  // time with autoFocus on.
  const { fieldKey, autoFocus, onFocus } = useLateFocus();
  return (
    <BlankScreen title="Укажите Email" allowBackNavigation footer={<CopyrightFooter />}>
      <LockedPhone />
      <TextInputField
        key={fieldKey}
        name="email"
        label="Email"
        normalize={trim}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        textContentType="emailAddress"
        returnKeyType="go"
        autoFocus={autoFocus}
        disabled={formSubmitting}
        onFocus={onFocus}
        onSubmitEditing={handleSubmit}
      />
      <Button
        size="large"
        text="Создать"
        loading={formSubmitting}
        disabled={pristine || invalid}
        onClick={handleSubmit}
      />
      <FormAlert error={formError || error} />
    </BlankScreen>
  );
}

/** The last step of a registration. */
export const EmailScreen = connectFunctionalComponent(Email, options);
