import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { registerTokenProvider } from '#/api/client/token';
import { uploadPassportMain } from '#/state/wizard';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { IdentificationWizardScreen } from './IdentificationWizardScreen';
import { WizardNavigation, WizardNavigationScreen } from './WizardNavigation';

const platform = useSandbox();
useLog();

async function open(account: number) {
  const { access } = platform.current.world.signIn(account);
  registerTokenProvider(async () => access);
  return renderScreen({}, <IdentificationWizardScreen />);
}

const markers = () =>
  screen.getAllByLabelText(/^Шаг/).map(({ props }) => props.accessibilityLabel as string);

it.each([
  { who: 'a new investor', id: 5000, strip: ['1, открыт', '2', '3', '4'], back: [] },
  {
    who: 'an individual at the status',
    id: 5031,
    strip: ['1, пройден', '2, пройден', '3, открыт', '4'],
    back: [],
  },
  {
    who: 'an individual at the end',
    id: 5041,
    strip: ['1, пройден', '2, пройден', '3, пройден', '4, открыт'],
    back: ['3, пройден'],
  },
  {
    who: 'a company at the agreement',
    id: 5121,
    strip: ['1, пройден', '2, пройден', '3, открыт', '4'],
    back: [],
  },
  {
    who: 'an individual at a stage that the app does not know, after the status',
    id: 5041,
    stage: 35,
    strip: ['1, пройден', '2, пройден', '3, пройден, открыт', '4'],
    back: [],
  },
])('$who sees how far they are, and where they can go back to', async (given) => {
  const { id, stage, strip, back } = given;
  const account = platform.current.world.accounts.find(({ info }) => info.id === id)!;
  account.stage = stage ?? account.stage;
  await open(id);
  await screen.findByLabelText(/открыт$/);
  expect(markers()).toEqual(strip.map((state) => `Шаг ${state}`));
  const buttons = screen.queryAllByRole('button', { name: /^Шаг/ });
  expect(buttons.map(({ props }) => props.accessibilityLabel as string)).toEqual(
    back.map((state) => `Шаг ${state}`),
  );
});

it.each([
  { answer: 'a refusal', body: { status: 'error', error: 'Идентификация на паузе' } },
  { answer: 'a refusal without a reason', body: { status: 'error' } },
  { answer: 'an answer without the state', body: { status: 'OK' } },
])('after $answer, the investor reads that, and can try again', async ({ body }) => {
  platform.current.interfere('GET /invest/api/qualification', { body, times: 2 });
  const { redraw } = await open(5000);
  await screen.findByText(body.error ?? 'Не удалось загрузить данные');
  redraw(<Text>Другой экран</Text>);
  redraw(<IdentificationWizardScreen />);
  await waitFor(() =>
    expect(
      platform.current.requests.filter(({ path }) => path.endsWith('/qualification')),
    ).toHaveLength(2),
  );
  fireEvent.press(await screen.findByText('Повторить'));
  await screen.findByText(/^Для прохождения идентификации/);
});

it('a failed upload is forgotten when the investor leaves', async () => {
  const { store, redraw } = await open(5000);
  await screen.findByText(/^Для прохождения идентификации/);
  const missing = { uri: 'file:///mock/cache/gone.jpg', name: 'gone.jpg', type: 'image/jpeg' };
  act(() => void store.dispatch(uploadPassportMain(missing)));
  await screen.findByText('Ошибка загрузки файла');
  redraw(<Text>Другой экран</Text>);
  redraw(<IdentificationWizardScreen />);
  await screen.findByText(/^Для прохождения идентификации/);
  expect(screen.queryByText('Ошибка загрузки файла')).toBeNull();
});

it('without the rest of the yearly limit, the investor reads no invented sum', async () => {
  const data = { status: { qualification: { limit: 600_000, limit_left: null } } };
  platform.current.interfere('GET /invest/api/account/details', { body: { status: 'OK', data } });
  await open(5031);
  expect(await screen.findByText('- / -')).toBeOnTheScreen();
});

it('a stage that nobody declares has an empty place', () => {
  render(
    <WizardNavigation activeId={5} allowedId={11} onChange={() => {}}>
      <WizardNavigationScreen id={11}>
        <Text>Паспорт</Text>
      </WizardNavigationScreen>
    </WizardNavigation>,
  );
  expect(screen.queryByText('Паспорт')).toBeNull();
  expect(markers()).toEqual(['Шаг 1, пройден']);
});
