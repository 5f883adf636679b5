import { act, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';

import { apiPublicGetRequest } from '#/api/client/request';
import {
  assembleDuck,
  connectFunctionalComponent,
  getToasts,
  simpleApiHandler,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { hurryPauses } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { Loaded } from './Loaded';

const platform = useSandbox();
useLog();

const news = simpleApiHandler('tested', 'news', () => apiPublicGetRequest('/news'));
const rates = simpleApiHandler('tested', 'rates', () => apiPublicGetRequest('/rates'));

const newsOptions = { fetch: { news } } satisfies ConnectOptions;
const News = connectFunctionalComponent(
  ({ load }: BoundProps<typeof newsOptions>) => <Loaded load={load}>{null}</Loaded>,
  newsOptions,
);

const { measureInWindow } = (View as unknown as { prototype: { measureInWindow: jest.Mock } })
  .prototype;
afterEach(() => measureInWindow.mockReset());

it.each([
  ['in sight replaces the toast about the same failure, and those that follow', 300, 0],
  ['out of sight leaves the toast until it is scrolled into sight', 3000, 1],
])('a message about missing data %s', async (_, top, toasts) => {
  measureInWindow.mockImplementation((tell: (...place: number[]) => void) => tell(0, top, 300, 50));
  platform.current.interfere('GET /invest/api/news', { lose: 'request' });
  platform.current.interfere('GET /invest/api/rates', { lose: 'request' });
  const { dispatch, store } = await renderScreen(assembleDuck('tested', [news, rates]), <News />);
  await screen.findByText('Повторить');
  expect(getToasts(store.getState())).toHaveLength(toasts);

  dispatch(rates.fetch());
  await waitFor(() => expect(rates.isError(store.getState())).toBe(true));
  expect(getToasts(store.getState())).toHaveLength(toasts);

  // The investor scrolls to the message, whose button the toast would cover.
  measureInWindow.mockImplementation((tell: (...place: number[]) => void) => tell(0, 300, 300, 50));
  await waitFor(() => expect(getToasts(store.getState())).toHaveLength(0));
});

it('"Повторить" stays in its place while the app asks again by itself, until the data have come', async () => {
  const requests = () => platform.current.requests.length;
  let arrive = () => {};
  platform.current.interfere('GET /invest/api/news', { lose: 'request', times: 1 });
  hurryPauses();
  await renderScreen(assembleDuck('tested', [news, rates]), <News />);
  const button = await screen.findByText('Повторить');
  platform.current.interfere('GET /invest/api/news', {
    hold: new Promise<void>((resolve) => (arrive = resolve)),
    body: { status: 'OK', data: [] },
  });
  await act(() => eventually(() => requests() === 2));
  expect(screen.getByText('Повторить')).toBe(button);
  arrive();
  await waitFor(() => expect(screen.queryByText('Повторить')).toBeNull());
});
