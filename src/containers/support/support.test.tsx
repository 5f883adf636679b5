import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { copyText } from '#/platform/clipboard';
import { feedbackServiceSsoSignUpHandler } from '#/state/account';
import { getToasts } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { FaqScreen } from './FaqScreen/FaqScreen';
import { PersonalManagerScreen } from './PersonalManagerScreen/PersonalManagerScreen';
import { SupportScreen } from './SupportScreen/SupportScreen';

jest.mock('#/platform/clipboard', () => ({ copyText: jest.fn(async () => true) }));

const platform = useSandbox();
useLog();

const PHONE = '8 (800) 000-00-17';
const COPIED = '8800000-00-17';

describe('the phone number of the support', () => {
  const noApp = () => Promise.reject(new Error('Unable to open URL'));

  it.each<[string, 'press' | 'longPress', () => Promise<boolean>, string[], string[]]>([
    ['dials on a press', 'press', async () => true, ['tel:88000000017'], []],
    ['is copied if Android has no app for calls', 'press', async () => false, [], [COPIED]],
    ['is copied if an iPhone has no app for calls', 'press', noApp, [], [COPIED]],
    ['is copied by a long press', 'longPress', async () => true, [], [COPIED]],
  ])('%s', async (_, touch, canOpen, opened, copied) => {
    jest.spyOn(Linking, 'canOpenURL').mockImplementation(canOpen);
    const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const { store } = await renderScreen({}, <SupportScreen />);
    fireEvent(screen.getByText(PHONE), touch);
    await eventually(() => open.mock.calls.length + jest.mocked(copyText).mock.calls.length > 0);
    expect(open.mock.calls.flat()).toEqual(opened);
    expect(jest.mocked(copyText).mock.calls.flat()).toEqual(copied);
    await waitFor(() =>
      expect(getToasts(store.getState()).map(({ title }) => title)).toEqual(
        copied.map(() => 'Телефон технической поддержки успешно скопирован!'),
      ),
    );
  });
});

describe('the page for ideas', () => {
  it('opens once for two quick presses', async () => {
    const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const { countOf } = await renderScreen({}, <SupportScreen />);
    fireEvent.press(screen.getByText('Идеи'));
    fireEvent.press(screen.getByText('Идеи'));
    await waitFor(() => expect(countOf(feedbackServiceSsoSignUpHandler.SUCCESS)).toBe(1));
    expect(open).toHaveBeenCalledTimes(1);
  });

  it('says so if it can not be opened', async () => {
    const route = 'POST /invest/api/account/sso/{service}';
    platform.current.interfere(route, { body: { status: 'error', error: 'Сервис закрыт' } });
    const { store } = await renderScreen({}, <SupportScreen />);
    fireEvent.press(screen.getByText('Идеи'));
    await waitFor(() =>
      expect(getToasts(store.getState())).toMatchObject([{ title: 'Сервис закрыт' }]),
    );
  });
});

it('the explanations of autoinvest show even if nobody can say whether it is on', async () => {
  platform.current.interfere('GET /invest/api/autoinvest/settings', { status: 500 });
  await renderScreen({}, <FaqScreen />);
  await screen.findByText('Настроить');
  expect(screen.queryByText(/^(Неа|А)ктивно$/)).toBeNull();
});

it.each([
  ['a phone number only', { phone: '79990000101' }, ['8 (999) 000 01 01', '8 (999) 000 01 01']],
  ['a phone number too short to be written in groups', { phone: '+7 123' }, ['+7 123', '+7 123']],
  [
    'a user name and an e-mail address',
    { telegram_username: 'anna', email: 'anna@example.org' },
    // A long address may break before its last part.
    ['@anna', 'anna\u200B@example.org'],
  ],
])('a manager with %s has a button for each way to reach them', async (_, contacts, buttons) => {
  const data = { name: 'Анна', substitute_to: 'Егор', ...contacts };
  platform.current.interfere('GET /invest/api/account/manager', { body: { status: 'OK', data } });
  await renderScreen({}, <PersonalManagerScreen />);
  await screen.findByText('Временно ответственный менеджер');
  const links = screen.getAllByRole('link').map((link) => link.findByType('Text' as never));
  expect(links.map(({ props }) => props.children as string)).toEqual(buttons);
});
