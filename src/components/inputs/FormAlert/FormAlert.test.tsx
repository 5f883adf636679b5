import { render, screen } from '@testing-library/react-native';

import { FormAlert, type FormAlertProps } from './FormAlert';

it.each<[FormAlertProps, string | undefined]>([
  [{ error: '', warning: '' }, undefined],
  [{ error: null }, undefined],
  [{ warning: 'Завтра выходной' }, 'Завтра выходной'],
  [{ error: 'Мало денег', warning: 'Завтра выходной' }, 'Мало денег'],
])('%j says %j', (props, text) => {
  render(<FormAlert {...props} />);
  expect(screen.queryByText(/./)?.props.children).toBe(text);
});
