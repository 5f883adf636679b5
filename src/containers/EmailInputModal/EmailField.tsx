import { useEffect } from 'react';

import { useFirstRest } from '../../components/NativeWindow/useFirstRest';
import { TextInputField } from '../../components/TextInput/TextInput';
import { callKeyboard } from '../../platform/callKeyboard';
import { os } from '../../platform/os';

type EmailFieldProps = { disabled?: boolean; onSubmitEditing: () => void };

const trimEmailValue = (text: unknown) => String(text).trim();

export function EmailField(props: EmailFieldProps) {
  const isOpening = useFirstRest();

  useEffect(() => {
    // Android shows no keyboard for an input that took the focus before its window had it.
    if (!isOpening && os() === 'android') {
      callKeyboard();
    }
  }, [isOpening]);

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
