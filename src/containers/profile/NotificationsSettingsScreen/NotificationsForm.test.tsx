import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { infoHandler } from '#/state/profile';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { NotificationsForm } from './NotificationsForm';
import { NotificationsSettingsScreen } from './NotificationsSettingsScreen';

const platform = useSandbox();
useLog();

it('saves both subjects that were switched off before the next drawing', async () => {
  const { profile } = platform.current.world.accounts[0];
  Object.assign(profile.notifications, { news: true, account: true });
  const { dispatch, until } = await renderScreen({}, <NotificationsForm />);
  dispatch(infoHandler.fetch());
  await act(() => until(infoHandler.ready));
  fireEvent.press(screen.getByText('Email'));
  const labels = ['Акции и Новости платформы', 'Уведомления о состоянии счета'];
  const switches = await Promise.all(labels.map((name) => screen.findByRole('switch', { name })));
  act(() => switches.forEach((one) => fireEvent.press(one)));
  switches.forEach((one) => expect(one).not.toBeChecked());
  await waitFor(() => expect(profile.notifications).toMatchObject({ news: false, account: false }));
});

describe('a press after a change on the website', () => {
  const INFO = 'GET /invest/api/profile/info';

  /** Ends a subject of each channel on the website, opens the screen with what the app has loaded before, and ends another. */
  async function pressWhile(how: Parameters<typeof platform.current.interfere>[1]) {
    const { profile } = platform.current.world.accounts[0];
    Object.assign(profile.notifications, { news: true, account: true });
    Object.assign(profile.push_notifications, { periodic: true });
    const { dispatch, until, redraw } = await renderScreen({}, <></>);
    dispatch(infoHandler.fetch());
    await act(() => until(infoHandler.ready));
    profile.notifications = { ...profile.notifications, news: false };
    profile.push_notifications = { ...profile.push_notifications, periodic: false };
    platform.current.interfere(INFO, how);

    redraw(<NotificationsSettingsScreen />);
    fireEvent.press(screen.getByText('Email'));
    const one = await screen.findByRole('switch', { name: 'Уведомления о состоянии счета' });
    fireEvent.press(one);
    expect(one).not.toBeChecked();
    return profile;
  }

  it.each([
    ['comes late', { delay: 300, times: 1 }],
    ['is lost', { lose: 'request', times: 1 }],
  ] as const)('changes nothing else, also if the new profile %s', async (_, how) => {
    const profile = await pressWhile(how);
    await waitFor(() => expect(profile.notifications.account).toBe(false));
    expect(profile.notifications.news).toBe(false);
    expect(profile.push_notifications.periodic).toBe(false);
  });

  it('changes nothing at all if the platform refuses the new profile', async () => {
    const profile = await pressWhile({ body: { status: 'error', error: 'Попробуйте позже' } });
    await screen.findByText(/^Непредвиденная ошибка/);
    expect(profile.notifications).toMatchObject({ news: false, account: true });
  });
});
