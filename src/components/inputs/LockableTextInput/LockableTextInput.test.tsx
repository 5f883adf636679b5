import { fireEvent, render, screen } from '@testing-library/react-native';

import { LockableTextInput } from './LockableTextInput';

const isLocked = () => screen.getByLabelText('Телефон').props.editable === false;
const pressPencil = () => fireEvent.press(screen.getByRole('button'));
const pressBox = () => fireEvent.press(screen.getByText('Это ваш логин'));

const props = { label: 'Телефон', error: 'Это ваш логин' };

it('is unlocked by a press on its box or pencil, and locked again only by the pencil', () => {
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

it('with `locked` given stays locked, and asks its owner to unlock it once for each press', () => {
  const onLockChanged = jest.fn();
  render(<LockableTextInput {...props} locked onLockChanged={onLockChanged} />);
  pressPencil();
  pressBox();
  expect(onLockChanged.mock.calls).toEqual([[false], [false]]);
  expect(isLocked()).toBe(true);
});
