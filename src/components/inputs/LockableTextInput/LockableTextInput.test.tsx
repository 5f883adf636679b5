import { fireEvent, render, screen } from '@testing-library/react-native';

import { LockableTextInput } from './LockableTextInput';

const isLocked = () => screen.getByLabelText('Телефон').props.editable === false;
const pressPencil = () => fireEvent.press(screen.getByRole('button'));
const pressBox = () => fireEvent.press(screen.getByText('Это ваш логин'));

const props = { label: 'Телефон', error: 'Это ваш логин' };

it('is unlocked by a press on its box, and locked again by its pencil only', () => {
  render(<LockableTextInput {...props} />);
  expect(isLocked()).toBe(true);
  pressBox();
  expect(isLocked()).toBe(false);
  pressBox();
  expect(isLocked()).toBe(false);
  pressPencil();
  expect(isLocked()).toBe(true);
  pressPencil();
  expect(isLocked()).toBe(false);
});

it('leaves the lock to whoever holds it, and asks once for each press', () => {
  const asked: boolean[] = [];
  render(<LockableTextInput {...props} locked onLockChanged={(locked) => asked.push(locked)} />);
  pressPencil();
  pressBox();
  expect([asked, isLocked()]).toEqual([[false, false], true]);
});
