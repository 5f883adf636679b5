import { render, screen } from '@testing-library/react-native';

import { assembleDuck, connectFunctionalComponent, simpleFormHandler } from '#/state/framework';
import { showRefusal } from '#/state/framework/form/formState';
import { UNKNOWN_REFUSAL } from '#/state/framework/form/messages';
import { renderScreen } from '#test/renderScreen';

import { TextInputField } from '../TextInput/TextInput';

import { FormAlert, type FormAlertProps } from './FormAlert';

it.each<[string, FormAlertProps, string | undefined]>([
  ['nothing for empty texts', { error: '', warning: '' }, undefined],
  ['nothing without an error or a warning', { error: null }, undefined],
  ['a warning', { warning: 'Завтра выходной' }, 'Завтра выходной'],
  [
    'the error if there is a warning, too',
    { error: 'Мало денег', warning: 'Завтра выходной' },
    'Мало денег',
  ],
])('shows %s', (_, props, text) => {
  render(<FormAlert {...props} />);
  expect(screen.queryByText(/./)?.props.children).toBe(text);
});

it('leaves the word to a field that says what is wrong, also once that is corrected', async () => {
  const email = simpleFormHandler('tested', 'email', async () => ({ status: 'OK' }));
  const Editor = connectFunctionalComponent(
    () => (
      <>
        <TextInputField name={email.field('address')} label="Email" />
        <FormAlert error={UNKNOWN_REFUSAL} />
      </>
    ),
    { form: email },
  );
  const { dispatch } = await renderScreen(assembleDuck('tested', [email]), <Editor />);
  const isShown = () => screen.queryByText(UNKNOWN_REFUSAL) !== null;
  dispatch(showRefusal(email.formName, { phone: 'Занят' }, UNKNOWN_REFUSAL));
  expect(isShown()).toBe(true);
  dispatch(showRefusal(email.formName, { address: 'Занят' }, UNKNOWN_REFUSAL));
  expect(isShown()).toBe(false);
  dispatch(email.formChange({ address: 'a@b.ru' }));
  expect(isShown()).toBe(false);
});
