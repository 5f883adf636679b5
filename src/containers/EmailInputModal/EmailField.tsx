/*
 * An email input set up for typing, autofilling and submitting an address, whose owner decides
 * what submitting does and when it is disabled.
 */
import { useFirstKeyboard } from '../../components/NativeWindow/useFirstKeyboard';
import { TextInputField } from '../../components/TextInput/TextInput';

type EmailFieldProps = { disabled?: boolean; onSubmitEditing: () => void };

const trimEmailValue = (text: unknown) => String(text).trim();

export function EmailField(props: EmailFieldProps) {
  useFirstKeyboard();
  return (
    <TextInputField
      {...props}
      name="email"
      label="Email"
      normalize={trimEmailValue}
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      textContentType="emailAddress"
      returnKeyType="go"
      autoFocus
    />
  );
}
