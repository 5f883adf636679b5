/*
 * Walks through two forms. The sign-in form is shown until the store holds a sign-in, and then
 * gives way to one that loads the profile, edits its email and saves it. Both use the same
 * connected input, and the form handlers supply the submitting flag and the errors.
 */
import { TextInput, View } from 'react-native';

import { Button } from '../../../components/Button/Button';
import {
  connectToField,
  type BoundFieldProps,
} from '../../../components/connectToField/connectToField';
import { ContentLoader } from '../../../components/ContentLoader/ContentLoader';
import { Text } from '../../../components/Text/Text';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '../../../state/framework';
import { emailHandler, profileHandler, signInHandler } from '../../../state/showcase';
import { Line } from '../parts';
import { styleBuilder } from '../styles';

/**
 * Just the part of a field's props that the input uses; the label and the secrecy come from the
 * form that places it.
 */
type InputProps = Pick<BoundFieldProps, 'value' | 'onChange' | 'onBlur' | 'error' | 'touched'> & {
  label: string;
  isSecret?: boolean;
};

/**
 * An error stays hidden until the field has been touched, so nobody is corrected before having had
 * a go. The blur handler is called without the native event.
 */
function Input({ label, value, onChange, onBlur, error, touched, isSecret }: InputProps) {
  const styles = styleBuilder.use();
  return (
    <View>
      <TextInput
        style={styles.input}
        accessibilityLabel={label}
        placeholder={label}
        value={String(value)}
        onChangeText={onChange}
        onBlur={() => onBlur()}
        secureTextEntry={isSecret}
        autoCapitalize="none"
      />
      {touched && error ? <Text style={styles.error}>{error}</Text> : null}
    </View>
  );
}

/**
 * Connected outside of render, so that its type stays the same; otherwise typing could remount the
 * input and cost it the focus.
 */
const InputField = connectToField(Input);

const signInOptions = { form: signInHandler } satisfies ConnectOptions;

function SignIn({ handleSubmit, formSubmitting, formError }: BoundProps<typeof signInOptions>) {
  return (
    <>
      <Line>Войдите в песочницу: телефон 7 916 000-00-17, пароль investor.</Line>
      <InputField name="username" label="Телефон" />
      <InputField name="password" label="Пароль" isSecret />
      {formError ? <Line testID="sign-in-error">{formError}</Line> : null}
      <Button text="Войти" loading={formSubmitting} onClick={handleSubmit} />
    </>
  );
}

const SignInForm = connectFunctionalComponent(SignIn, signInOptions);

/**
 * The form starts from the stored profile. Until that is there, the selector gives undefined
 * instead of throwing.
 */
const emailOptions = {
  selectors: { initialValues: (state) => profileHandler.selector(state)?.profile },
  fetch: { profileHandler },
  form: emailHandler,
} satisfies ConnectOptions;

function Email({
  load,
  handleSubmit,
  pristine,
  invalid,
  formError,
  formSubmitting,
}: BoundProps<typeof emailOptions>) {
  // Failure is checked first, because the next check treats every state but "loaded" as still
  // loading and would leave the loader up with no way to retry.
  if (load.state === 'failed') {
    return (
      <>
        <Line>Не удалось загрузить данные</Line>
        <Button text="Повторить" onClick={load.reload} />
      </>
    );
  }
  if (load.state !== 'loaded') {
    return <ContentLoader />;
  }
  // Unchanged comes before invalid: a form that is both says "Без изменений". The status is only
  // told, and doesn't disable the button.
  return (
    <>
      <InputField name="email" label="Адрес для писем" />
      {formError ? <Line testID="email-error">{formError}</Line> : null}
      <Button text="Сохранить" loading={formSubmitting} onClick={handleSubmit} />
      <Line testID="email-status">
        {pristine ? 'Без изменений' : invalid ? 'Есть ошибки' : 'Можно сохранить'}
      </Line>
    </>
  );
}

const EmailForm = connectFunctionalComponent(Email, emailOptions);

/**
 * The sign-in's own selector makes the switch, so no navigation or callback is needed after a
 * successful submit.
 */
const sectionOptions = {
  selectors: { isSignedIn: signInHandler.selector },
} satisfies ConnectOptions;

/** A screen that loads, edits and sends, from the first letter to the server's refusal. */
export const FormSection = connectFunctionalComponent(
  ({ isSignedIn }: BoundProps<typeof sectionOptions>) =>
    isSignedIn ? <EmailForm /> : <SignInForm />,
  sectionOptions,
);
