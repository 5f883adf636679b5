import { render, screen } from '@testing-library/react-native';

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
