/*
 * Renders a message with two files and presses both, then takes away first the files and then all
 * props, to see what is left on the screen.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { settings } from '#/settings';

import { EventMessageWithFiles } from './EventMessageWithFiles';

it('lists the files of an event, and opens a tapped one if it has an address', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const files = [
    { url: '/media/claim.pdf', name: 'Иск', title: 'Документ' },
    { url: '', name: '', title: 'Решение' },
  ];
  const { rerender } = render(<EventMessageWithFiles message="Подан иск" files={files} />);
  // The second file has an empty name, so it is found by its title.
  for (const name of ['Иск', 'Решение']) {
    fireEvent.press(screen.getByText(name));
  }
  // Lets promise callbacks that are already queued run before the calls are counted.
  await new Promise(setImmediate);
  // The whole list is compared, so this also proves that the file with the empty address opened
  // nothing.
  expect(open.mock.calls).toEqual([[`${settings.platformAddress}/media/claim.pdf`]]);

  rerender(<EventMessageWithFiles message="Подан иск" files={[]} />);
  screen.getByText('Подан иск');
  expect(screen.queryByText(/Приложения/)).not.toBeOnTheScreen();
  rerender(<EventMessageWithFiles />);
  expect(screen.toJSON()).toBeNull();
});
