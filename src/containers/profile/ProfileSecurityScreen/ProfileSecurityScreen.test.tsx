import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { isInFront, navigate } from '#/routing/navigate';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { ProfileSecurityScreen } from './ProfileSecurityScreen';

const platform = useSandbox();
useLog();

async function open() {
  await renderScreen(
    {},
    <Stack screens={{ profile: <></>, security: <ProfileSecurityScreen />, faq: <></> }} />,
  );
  act(() => void navigate('security'));
  await screen.findByRole('switch');
}

it.each([
  { tariff: 'Standard', type: 10, outcome: 'learns what it takes to switch the code by SMS off' },
  { tariff: 'Premium', type: 20, outcome: 'can switch the code by SMS off' },
])('an investor with the tariff $tariff $outcome', async ({ type }) => {
  platform.current.world.accounts[0].info.account_type = type;
  await open();
  const isRegular = type === 10;
  await waitFor(() => expect(Boolean(screen.queryByText('тарифа Premium'))).toBe(isRegular));
  expect(screen.getByRole('switch').props.accessibilityState.disabled).toBe(isRegular);
});

it.each([
  { title: 'leads back to the menu', next: undefined, front: 'profile' },
  { title: 'leaves alone what the investor has opened meanwhile', next: 'faq', front: 'faq' },
] as const)('a changed password $title', async ({ next, front }) => {
  const { accounts } = platform.current.world;
  let answer = () => {};
  const hold = new Promise<void>((resolve) => (answer = resolve));
  platform.current.interfere('POST /invest/api/sms/send_code', { body: { status: 'skip' } });
  platform.current.interfere('POST /invest/api/profile/password/edit', {
    hold,
    body: { status: 'OK' },
  });
  await open();
  fireEvent.changeText(screen.getByLabelText('Текущий пароль'), accounts[0].password);
  fireEvent.changeText(screen.getByLabelText('Новый пароль'), 'meadow-42');
  fireEvent.changeText(screen.getByLabelText('Подтвердите пароль'), 'meadow-42');
  fireEvent.press(screen.getByRole('button', { name: 'Изменить' }));
  await waitFor(() =>
    expect(platform.current.requests.map(({ path }) => path)).toContain(
      '/invest/api/profile/password/edit',
    ),
  );
  if (next) {
    act(() => void navigate(next));
  }
  answer();
  // The fields are emptied last.
  await waitFor(() => expect(screen.queryByDisplayValue('meadow-42')).toBeNull());
  expect(isInFront(front)).toBe(true);
});
