import { useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { isInFront, navigate, type ScreenProps } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import { sbpPaymentFormHandler } from '#/state/payment';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { TariffDescriptionScreen } from './TariffDescriptionScreen';

useSandbox();
useLog();

function DescriptionRoute() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return <TariffDescriptionScreen {...(props as ScreenProps<'tariff-description'>)} />;
}

/** Opens the description of a tariff for an investor with Premium. */
async function open(tariff: number) {
  const screens = {
    profile: <></>,
    'tariff-description': <DescriptionRoute />,
    'add-funds': <></>,
  };
  const app = await renderScreen({}, <Stack screens={screens} />);
  act(() => void navigate('tariff-description', { tariff }));
  await screen.findByText('Персональный менеджер');
  return app;
}

it.each([
  { tariff: 10, which: 'a lower tariff', text: 'Подключить', isOffered: false },
  { tariff: 20, which: "one's own tariff", text: 'Подключено 01.03.2024', isOffered: false },
  { tariff: 30, which: 'a higher tariff', text: 'Подключить', isOffered: true },
])('only a higher tariff can be connected: $which', async ({ tariff, text, isOffered }) => {
  await open(tariff);
  const { disabled } = screen.getByRole('button', { name: text }).props.accessibilityState;
  expect(disabled).toBe(!isOffered);
});

it('the top-up begins with what is missing for Premium, whichever tariff is connected', async () => {
  const { store, dispatch } = await open(30);
  const data = { balance: { total: 100_000.5 }, status: { qualification: { wizard: true } } };
  dispatch(accountHandler.update({ data: data as never }));
  fireEvent.press(screen.getByRole('button', { name: 'Подключить' }));
  expect(isInFront('add-funds')).toBe(true);
  expect(sbpPaymentFormHandler.formValues(store.getState())?.amount).toBe(399_999.5);
});
