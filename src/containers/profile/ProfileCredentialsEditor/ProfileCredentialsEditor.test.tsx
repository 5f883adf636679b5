import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import { reportArrival } from '#/routing/arrivals';
import { isInFront, navigate, navigateBack } from '#/routing/navigate';
import { infoHandler } from '#/state/account';
import { profileCredentialsHandler } from '#/state/profile';
import { closeSmsDialog } from '#/state/sms';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { ProfileCredentialsEditorModal } from './ProfileCredentialsEditorModal';
import { ProfileCredentialsEditorScreen } from './ProfileCredentialsEditorScreen';

const platform = useSandbox();
useLog();

const field = (label: string) => screen.getByLabelText(label);
const save = () => screen.getByRole('button', { name: 'Сохранить' });

async function open() {
  const app = await renderScreen(
    {},
    <>
      <Stack
        screens={{ profile: <></>, 'credentials-settings': <ProfileCredentialsEditorScreen /> }}
      />
      <SmsCodeApproveModal />
    </>,
  );
  app.dispatch(infoHandler.fetch());
  act(() => void navigate('credentials-settings'));
  await screen.findByLabelText('Расчетный счет');
  return app;
}

it('shows details that were changed on the website since the last visit', async () => {
  await open();
  act(() => navigateBack());
  platform.current.world.accounts[0].credentials.account = '40817810000000007777';
  act(() => void navigate('credentials-settings'));
  expect(await screen.findByDisplayValue('40817810000000007777')).toBeOnTheScreen();
});

it('asks for the correspondent account of a chosen bank that has none', async () => {
  await open();
  fireEvent(field('Выберите банк из списка'), 'focus');
  fireEvent.changeText(field('Поиск'), 'белая ночь');
  fireEvent.press(await screen.findByText('ПАО «БАНК БЕЛАЯ НОЧЬ»'));
  expect(field('Наименование банка').props.value).toBe('ПАО «БАНК БЕЛАЯ НОЧЬ»');
  expect(field('Корр. счет').props.value).toBe('');
  screen.getByText('Заполните поле');
  expect(save()).toBeDisabled();
});

it.each(['Выберите банк из списка', 'Наименование банка'])(
  'keeps nothing of the old bank after another one was typed into "%s"',
  async (label) => {
    await open();
    fireEvent(field(label), 'focus');
    fireEvent.changeText(field('Поиск'), '044525225');
    fireEvent(field('Поиск'), 'submitEditing');
    expect(screen.queryByDisplayValue(/Образец|049925100|^301/)).toBeNull();
    expect(save()).toBeDisabled();
  },
);

it('shows the stored details, not the old ones, to who opens it again before an answer is lost', async () => {
  await open();
  platform.current.interfere('POST /invest/api/sms/send_code', { body: { status: 'skip' } });
  let lose = () => {};
  platform.current.interfere('POST /invest/api/profile/credentials/edit', {
    hold: new Promise<void>((resolve) => (lose = resolve)),
    status: 502,
  });
  fireEvent.changeText(field('Расчетный счет'), '40817810000000009999');
  fireEvent.press(save());
  await eventually(() => platform.current.requests.some(({ path }) => path.endsWith('edit')));
  act(() => navigateBack());
  act(() => void navigate('credentials-settings'));
  expect(field('Расчетный счет').props.value).not.toBe('40817810000000009999');
  platform.current.world.accounts[0].credentials.account = '40817810000000009999';
  lose();
  await screen.findByDisplayValue('40817810000000009999');
});

it('shows what the platform says of each field, and goes back with the new details once they are saved', async () => {
  const [account] = platform.current.world.accounts;
  await open();
  fireEvent.changeText(field('Корр. счет'), '30101810400000000999');
  fireEvent.press(save());
  const code = () => platform.current.world.sms.at(-1)?.code;
  fireEvent.changeText(await screen.findByLabelText('Код подтверждения'), code());
  await screen.findByText('Последние три цифры не совпадают с БИК банка');

  // From here on, the platform takes its time to tell the new details.
  platform.current.interfere('GET /invest/api/profile/info', { delay: 5000 });
  fireEvent.changeText(field('Корр. счет'), ' 30101810400000000100 ');
  fireEvent.changeText(field('Расчетный счет'), '4081 7810 0000 0000 9999 ');
  fireEvent.press(save());
  fireEvent.changeText(await screen.findByLabelText('Код подтверждения'), code());
  await waitFor(() => expect(isInFront('profile')).toBe(true));
  expect(account.credentials).toMatchObject({ account: '40817810000000009999' });

  act(() => void navigate('credentials-settings'));
  expect(field('Расчетный счет').props.value).toBe('40817810000000009999');
});

it('keeps what was typed in its window if a notification is tapped while the code is asked for', async () => {
  const { dispatch } = await renderScreen(
    {},
    <>
      <Stack screens={{ withdraw: <ProfileCredentialsEditorModal /> }} />
      <SmsCodeApproveModal />
    </>,
  );
  dispatch(infoHandler.fetch());
  dispatch(profileCredentialsHandler.open());
  fireEvent.changeText(await screen.findByLabelText('Расчетный счет'), '40817810000000009999');
  fireEvent.press(save());
  await screen.findByLabelText('Код подтверждения');
  act(() => reportArrival('withdraw'));
  dispatch(closeSmsDialog());
  expect(await screen.findByDisplayValue('40817810000000009999')).toBeOnTheScreen();
});
