import { fireEvent, render, screen } from '@testing-library/react-native';

import { PasswordInput } from './PasswordInput';

it('shows and hides the password by presses on the eye', () => {
  render(<PasswordInput label="Пароль" value="Тайна" />);
  const isHidden = () => screen.getByLabelText('Пароль').props.secureTextEntry as boolean;
  expect(isHidden()).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Показать пароль' }));
  expect(isHidden()).toBe(false);
  fireEvent.press(screen.getByRole('button', { name: 'Скрыть пароль' }));
  expect(isHidden()).toBe(true);
});
