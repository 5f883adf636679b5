import { TextInputField, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import type { FieldName } from '#/state/framework';

export type EmailFieldProps = { name: FieldName } & Pick<
  TextInputProps,
  'autoFocus' | 'disabled' | 'onFocus' | 'onSubmitEditing'
>;

const trim = (text: unknown) => String(text).trim();

/** The field for the investor's own e-mail address. It has to be the form's last one, since its "go" key submits. */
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
