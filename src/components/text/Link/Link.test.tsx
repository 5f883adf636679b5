import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert, Linking } from 'react-native';

import type { RouteProps } from '#/routing/navigate';
import { settings } from '#/settings';

import { Link, type LinkProps } from './Link';

/** Presses a link and lists what that leads to, in order. `canOpen` is how the phone answers for an address. */
async function press(props: LinkProps & RouteProps<'market'>, canOpen = async () => true) {
  const effects: unknown[][] = [];
  const note =
    (name: string) =>
    (...details: unknown[]) =>
      void effects.push([name, ...details]);
  const navigation = { navigate: note('navigate') } as unknown as NavigationProp<ParamListBase>;
  jest.spyOn(Alert, 'alert').mockImplementation(note('alert'));
  jest.spyOn(Linking, 'canOpenURL').mockImplementation(async (url) => {
    note('ask')(url);
    return canOpen();
  });
  jest.spyOn(Linking, 'openURL').mockImplementation(async (url) => note('open')(url));

  render(
    <NavigationContext value={navigation}>
      <Link {...props}>Ссылка</Link>
    </NavigationContext>,
  );
  fireEvent.press(screen.getByText('Ссылка'));
  await act(() => new Promise(setImmediate));
  return effects;
}

it('prefers onClick to a route, and a route with its parameters to an address', async () => {
  const onClick = jest.fn();
  expect(await press({ onClick, to: 'market', href: '/rules' })).toEqual([]);
  expect(onClick).toHaveBeenCalledTimes(1);

  const route = { to: 'market', href: '/rules', tab_id: 'requests', inline: true } as const;
  expect(await press(route)).toEqual([['navigate', 'market', { tab_id: 'requests' }]]);
});

const NEWS = '/invest/v3/news/';

it.each([`${NEWS}57`, `${NEWS}57/`, `${NEWS}57-novye-pravila`, `${NEWS}2026/57-pravila/`])(
  'opens the news item %s in the app',
  async (href) => {
    expect(await press({ href })).toEqual([['navigate', 'news', { newsId: 57 }]]);
  },
);

it.each([
  ['/doc-view/rules', `${settings.platformAddress}/doc-view/rules`],
  [NEWS, settings.platformAddress + NEWS],
  [`${NEWS}57/comments`, `${settings.platformAddress}${NEWS}57/comments`],
  [`https://platform.example${NEWS}57`, `https://platform.example${NEWS}57`],
])('opens %s outside the app', async (href, address) => {
  expect(await press({ href })).toEqual([
    ['ask', address],
    ['open', address],
  ]);
});

it('shows an alert if no app can open an address, but none if the phone does not know', async () => {
  const href = 'unknown:address';
  const [, alert] = await press({ href }, async () => false);
  expect(alert?.slice(0, 2)).toEqual(['alert', `Не удалось открыть ссылку:\n${href}`]);

  const giveNoAnswer = () => Promise.reject(new Error('No answer'));
  expect(await press({ href }, giveNoAnswer)).toEqual([['ask', href]]);
});
