/*
 * Shows a sign-in form until signInHandler's selector gives a truthy value, and from then on a
 * form for the e-mail address. Each component is paired with an options object:
 * connectFunctionalComponent turns the options into props, and BoundProps derives the prop types
 * from the same object. The section itself holds no state, so the handlers decide which form is on
 * screen.
 */
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { PasswordInputField } from '#/components/inputs/PasswordInput/PasswordInput';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { emailHandler, profileHandler, signInHandler } from '#/state/showcase';

import { Line } from '../parts';

/**
 * `satisfies` checks the shape but keeps the exact type, which BoundProps needs to work out the
 * props.
 */
const signInOptions = { form: signInHandler } satisfies ConnectOptions;

function SignIn({ field, handleSubmit, formBusy, formAlert }: BoundProps<typeof signInOptions>) {
  return (
    <>
      <Line>Войдите в песочницу: телефон 79260000058, пароль investor.</Line>
      <TextInputField name={field('username')} label="Телефон" keyboardType="phone-pad" />
      <PasswordInputField name={field('password')} label="Пароль" />
      <FormAlert error={formAlert} />
      <Button text="Войти" loading={formBusy} onClick={handleSubmit} />
    </>
  );
}

const SignInForm = connectFunctionalComponent(SignIn, signInOptions);

/**
 * Until there is a profile, the optional chaining makes initialValues undefined instead of
 * throwing.
 */
const emailOptions = {
  selectors: { initialValues: (state) => profileHandler.selector(state)?.profile },
  fetch: { profileHandler },
  form: emailHandler,
} satisfies ConnectOptions;

function Email({
  load,
  field,
  handleSubmit,
  pristine,
  invalid,
  formAlert,
  formBusy,
}: BoundProps<typeof emailOptions>) {
  // Pristine is tested first, so an untouched form reads as unchanged even when it is also
  // invalid. The status is text only and does not disable the button.
  return (
    <Loaded load={load}>
      <TextInputField name={field('email')} label="Адрес для писем" keyboardType="email-address" />
      <FormAlert error={formAlert} />
      <Button text="Сохранить" loading={formBusy} onClick={handleSubmit} />
      <Line testID="email-status">
        {pristine ? 'Без изменений' : invalid ? 'Есть ошибки' : 'Можно сохранить'}
      </Line>
    </Loaded>
  );
}

const EmailForm = connectFunctionalComponent(Email, emailOptions);

const sectionOptions = {
  selectors: { isSignedIn: signInHandler.selector },
} satisfies ConnectOptions;

/** A whole screen with forms: it signs in, loads an address, and sends what was changed. */
export const FormSection = connectFunctionalComponent(
  ({ isSignedIn }: BoundProps<typeof sectionOptions>) =>
    isSignedIn ? <EmailForm /> : <SignInForm />,
  sectionOptions,
);
