import { fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { TextInput } from 'react-native';

import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { assembleDuck, connectFunctionalComponent, simpleFormHandler } from '#/state/framework';
import { showRefusal } from '#/state/framework/form/formState';
import { renderScreen } from '#test/renderScreen';

import { Modal } from '../Modal/Modal';
import { ModalManager, useModalManagerOpenState } from '../ModalManager/ModalManager';

const email = simpleFormHandler('tested', 'email', async () => ({ status: 'OK' }));

const Field = connectToField(({ value, onChange, error }: BoundFieldProps) => (
  <TextInput
    testID="address"
    accessibilityHint={error}
    value={typeof value === 'string' ? value : ''}
    onChangeText={onChange}
  />
));
const draw = () => <Field name={email.field('address')} />;
const Editor = connectFunctionalComponent(draw, { form: email });
const editor = <Editor />;
const PartialEditor = connectFunctionalComponent(draw, { form: email, partialForm: true });

function Windows({
  email: isEmailOpen,
  code: isCodeOpen,
  content = editor,
}: {
  email: boolean;
  code?: boolean;
  content?: ReactElement;
}) {
  return (
    <>
      <Modal isOpen={useModalManagerOpenState('email', isEmailOpen)}>{content}</Modal>
      <Modal isOpen={useModalManagerOpenState('code', isCodeOpen)} />
    </>
  );
}

const typed = () => screen.getByTestId('address').props.value as string;

it('keeps typed text while another window covers the form, and forgets it when the window closes', async () => {
  const app = (isEmailOpen: boolean, isCodeOpen = false) => (
    <ModalManager>
      <Windows email={isEmailOpen} code={isCodeOpen} />
    </ModalManager>
  );
  const { redraw } = await renderScreen(assembleDuck('tested', [email]), app(true));
  fireEvent.changeText(screen.getByTestId('address'), 'a@b.ru');
  redraw(app(true, true));
  expect(screen.queryByTestId('address')).not.toBeOnTheScreen();
  redraw(app(true));
  expect(typed()).toBe('a@b.ru');
  redraw(app(false));
  redraw(app(true));
  expect(typed()).toBe('');
});

it.each([
  ['form', <Editor key="own" />],
  ['partial form', <PartialEditor key="partial" />],
])('shows an error that came while another window covered the %s', async (_, content) => {
  const app = (isCodeOpen: boolean) => (
    <ModalManager>
      <Windows email code={isCodeOpen} content={content} />
    </ModalManager>
  );
  const { redraw, dispatch } = await renderScreen(assembleDuck('tested', [email]), app(false));
  const shownError = () => screen.getByTestId('address').props.accessibilityHint as string;
  redraw(app(true));
  dispatch(showRefusal(email.formName, { address: 'Занят' }, 'Не сохранено'));
  redraw(app(false));
  expect(shownError()).toBe('Занят');
  fireEvent.changeText(screen.getByTestId('address'), 'a@b.ru');
  expect(shownError()).toBeUndefined();
});

it('forgets typed text when the form is removed from an open window', async () => {
  const app = (isEditorOpen: boolean) => <Modal isOpen>{isEditorOpen && <Editor />}</Modal>;
  const { redraw } = await renderScreen(assembleDuck('tested', [email]), app(true));
  fireEvent.changeText(screen.getByTestId('address'), 'a@b.ru');
  redraw(app(false));
  redraw(app(true));
  expect(typed()).toBe('');
});
