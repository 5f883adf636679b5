/*
 * Checks that a detached hint opens even when the explained element can be pressed itself.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Button } from '#/components/buttons/Button/Button';
import { Link } from '#/components/text/Link/Link';

import { Tooltip } from './Tooltip';

it.each([
  ['button', <Button key="1" type="link" text="Как пополнить?" />],
  ['link', <Link key="2">Как пополнить?</Link>],
])('a hint opens by a tap on the %s that it explains', (_, explained) => {
  // The press below starts at the inner text and must end at the hint's wrapper.
  render(
    <Tooltip detached title="Отсканируйте код">
      {explained}
    </Tooltip>,
  );
  fireEvent.press(screen.getByText('Как пополнить?'));
  expect(screen.getByText('Отсканируйте код')).toBeOnTheScreen();
});
