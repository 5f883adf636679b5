import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType, ReactElement } from 'react';
import { Linking } from 'react-native';

import { ActionButton } from './ActionButton';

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

const text = 'Правила';

it.each<[string, ReactElement, unknown[][]]>([
  [
    'opens the route, with the properties that are not for the row as parameters',
    <ActionButton
      {...{ text, href, onClick }}
      to="company"
      loan_id={17}
      primary
      last
      testID="row"
    />,
    [['route', 'company', { loan_id: 17 }]],
  ],
  ['opens the address', <ActionButton {...{ text, href, onClick }} />, [['address', href]]],
  ['calls the handler', <ActionButton {...{ text, onClick }} />, [['click']]],
  ['does nothing if the row leads nowhere', <ActionButton text={text} />, []],
])('a press %s', (_, row, expected) => {
  render(<NavigationContext value={navigation}>{row}</NavigationContext>);
  fireEvent.press(screen.getByText('Правила'));
  expect(done.mock.calls).toEqual(expected);
});
