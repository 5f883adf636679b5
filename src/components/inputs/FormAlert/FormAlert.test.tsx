import { render, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';

import { apiPublicPostRequest } from '#/api/client/request';
import {
  assembleDuck,
  connectFunctionalComponent,
  getToasts,
  simpleFormHandler,
  UNEXPECTED_FAILURE,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { showRefusal } from '#/state/framework/form/formState';
import { UNKNOWN_REFUSAL } from '#/state/framework/form/messages';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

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

describe('after a failure of the platform', () => {
  const platform = useSandbox();
  useLog();
  const email = simpleFormHandler('tested', 'email', (values: { email: string }) =>
    apiPublicPostRequest('/tested', values),
  );

  const { measureInWindow } = (View as unknown as { prototype: { measureInWindow: jest.Mock } })
    .prototype;
  afterEach(() => measureInWindow.mockReset());

  it.each([
    ['a form that shows its error needs no toast', true, 300, 0],
    ['a form that shows its error below the screen has the toast', true, 3000, 1],
    ['a form without a place for its error has the toast', false, 300, 1],
  ])('%s', async (_, hasAlert, top, toasts) => {
    measureInWindow.mockImplementation((tell: (...place: number[]) => void) =>
      tell(0, top, 300, 50),
    );
    const options = { form: email } satisfies ConnectOptions;
    const Editor = connectFunctionalComponent(
      ({ formError }: BoundProps<typeof options>) => hasAlert && <FormAlert error={formError} />,
      options,
    );
    const { dispatch, store } = await renderScreen(assembleDuck('tested', [email]), <Editor />);
    platform.current.interfere('POST /invest/api/tested', { status: 500 });
    dispatch(email.submit({ email: '' }));
    await waitFor(() => expect(email.formError(store.getState())).toBe(UNEXPECTED_FAILURE));
    expect(screen.queryAllByText(UNEXPECTED_FAILURE)).toHaveLength(hasAlert ? 1 : 0);
    expect(getToasts(store.getState())).toHaveLength(toasts);
  });
});
