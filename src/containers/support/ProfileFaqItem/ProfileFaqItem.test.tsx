import { fireEvent, render, screen } from '@testing-library/react-native';

import { ProfileFaqItem } from './ProfileFaqItem';

it('shows the answer only after a tap on the question', () => {
  render(<ProfileFaqItem item={{ id: 1, title: 'Как вывести деньги?', description: 'Легко.' }} />);
  expect(screen.queryByText('Легко.')).toBeNull();
  fireEvent.press(screen.getByText('Как вывести деньги?'));
  expect(screen.queryByText('Легко.')).not.toBeNull();
});
