import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { Linking } from 'react-native';

import type { RouteProps } from '#/routing/navigate';

import { ActionButton, type ActionButtonProps } from './ActionButton';

const done = jest.fn();
const onClick = () => done('click');

const navigation = {
  navigate: (...route: unknown[]) => done('route', ...route),
} as unknown as ContextType<typeof NavigationContext>;

beforeEach(() => {
  done.mockClear();
  jest.spyOn(Linking, 'openURL').mockImplementation(async (address) => {
    done('address', address);
    throw new Error('No app opens this address');
  });
});
afterEach(() => jest.restoreAllMocks());

const href = 'https://example.com/rules';

it.each<[string, ActionButtonProps & RouteProps<'market'>, unknown[][]]>([
  [
    'opens the route, with the properties that are not for the row as parameters',
    { to: 'market', href, onClick, tab_id: 'requests', primary: true, last: true, testID: 'row' },
    [['route', 'market', { tab_id: 'requests' }]],
  ],
  ['opens the address', { href, onClick }, [['address', href]]],
  ['calls the handler', { onClick }, [['click']]],
  ['does nothing if the row leads nowhere', {}, []],
])('a press %s', (_, props, expected) => {
  render(
    <NavigationContext value={navigation}>
      <ActionButton {...props} text="Правила" />
    </NavigationContext>,
  );
  fireEvent.press(screen.getByText('Правила'));
  expect(done.mock.calls).toEqual(expected);
});
