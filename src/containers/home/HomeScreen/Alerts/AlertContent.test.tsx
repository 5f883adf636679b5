import { act, fireEvent, screen } from '@testing-library/react-native';
import { Linking, Share } from 'react-native';

import type { AccountAlert } from '#/api/home';
import { navigationRef } from '#/routing/navigate';
import { settings } from '#/settings';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { AlertContent } from './AlertContent';

useSandbox();
useLog();

const leave = jest.fn();

async function open(alert: Partial<AccountAlert>) {
  const content = (
    <AlertContent alert={{ title: '', button_text: 'Далее', ...alert }} onLeave={leave} />
  );
  const routes = ['qualification', 'add-funds', 'autoinvest-strategies', 'news'];
  const screens = { home: content, ...Object.fromEntries(routes.map((name) => [name, <></>])) };
  await renderScreen({}, <Stack screens={screens} />);
}

it.each([
  ['a page that the app has as a screen', 'link', '/qualification', 'qualification'],
  ['an article', 'link', '/invest/v3/news/57-rules', 'news'],
  ['the top-up', 'money-topup', undefined, 'add-funds'],
  ['the strategies', 'change-strategy', undefined, 'autoinvest-strategies'],
])('the button closes the window and opens %s', async (_, button_type, button_link, route) => {
  await open({ button_type, button_link });
  fireEvent.press(screen.getByText('Далее'));
  expect(navigationRef.getCurrentRoute()?.name).toBe(route);
  expect(leave).toHaveBeenCalledTimes(1);
});

it.each([
  ['link', '/doc-view/results', () => `${settings.platformAddress}/doc-view/results`],
  ['link-external', 'https://partner.example/a?b=1', () => 'https://partner.example/a?b=1'],
  ['none', 'https://partner.example/', () => 'https://partner.example/'],
])(
  'the button of type "%s" opens %s outside the app',
  async (button_type, button_link, address) => {
    const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
    await open({ button_type, button_link });
    fireEvent.press(screen.getByText('Далее'));
    await act(() => eventually(() => opened.mock.calls.length > 0));
    expect(opened.mock.calls).toEqual([[address()]]);
  },
);

it('the window stays open below the list of apps to share the link with', async () => {
  const shared = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await open({ button_type: 'referral' });
  fireEvent.press(screen.getByText('Далее'));
  await act(() => eventually(() => shared.mock.calls.length > 0));
  expect(leave).not.toHaveBeenCalled();
});

it('a text with a bold word is one paragraph', async () => {
  await open({ text: 'Подтвердите <b>паспорт</b>, чтобы начать.' });
  expect(screen.getByText('Подтвердите паспорт, чтобы начать.')).toBeOnTheScreen();
});

it('an alert without anything to open has no button', async () => {
  await open({ text: 'Текст', button_type: 'none' });
  expect(screen.getByText('Текст')).toBeOnTheScreen();
  expect(screen.queryByText('Далее')).toBeNull();
});
