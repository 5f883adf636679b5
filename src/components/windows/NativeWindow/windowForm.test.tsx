import { fireEvent, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';

import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { assembleDuck, connectFunctionalComponent, simpleFormHandler } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';

import { Modal } from '../Modal/Modal';
import { ModalManager, useModalManagerOpenState } from '../ModalManager/ModalManager';

const email = simpleFormHandler('tested', 'email', async () => ({ status: 'OK' }));

const Field = connectToField(({ value, onChange }: BoundFieldProps) => (
  <TextInput
    testID="address"
    value={typeof value === 'string' ? value : ''}
    onChangeText={onChange}
  />
));
const Editor = connectFunctionalComponent(() => <Field name={email.field('address')} />, {
  form: email,
});

function Windows({ email: isEmailOpen, code: isCodeOpen }: { email: boolean; code?: boolean }) {
  return (
    <>
      <Modal isOpen={useModalManagerOpenState('email', isEmailOpen)}>
        <Editor />
      </Modal>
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

it('forgets typed text when the form is removed from an open window', async () => {
  const app = (isEditorOpen: boolean) => <Modal isOpen>{isEditorOpen && <Editor />}</Modal>;
  const { redraw } = await renderScreen(assembleDuck('tested', [email]), app(true));
  fireEvent.changeText(screen.getByTestId('address'), 'a@b.ru');
  redraw(app(false));
  redraw(app(true));
  expect(typed()).toBe('');
});
