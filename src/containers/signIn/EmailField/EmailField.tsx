import { TextInputField, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import type { FieldName } from '#/state/framework';

export type EmailFieldProps = { name: FieldName } & Pick<
  TextInputProps,
  'autoFocus' | 'disabled' | 'onFocus' | 'onSubmitEditing'
>;

const trim = (text: unknown) => String(text).trim();

/** For an investor's own address, as the last field of its form. */
export const EmailField = (props: EmailFieldProps) => (
  <TextInputField
    {...props}
    label="Email"
    normalize={trim}
    keyboardType="email-address"
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="email"
    textContentType="emailAddress"
    returnKeyType="go"
  />
);
