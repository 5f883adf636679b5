import { fireEvent, screen } from '@testing-library/react-native';

import { accountCashbackFeedbackModalHandler } from '#/state/account_cashback';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { MarkModal } from './MarkModal';

useSandbox();
useLog();

it('asks for the stars again each time that it opens', async () => {
  const { dispatch } = await renderScreen({}, <MarkModal />);
  dispatch(accountCashbackFeedbackModalHandler.open());
  fireEvent.press(await screen.findByLabelText('Оценка 2 из 5'));
  fireEvent.press(screen.getByText('Отправить'));
  await screen.findByText('Расскажите, что нужно исправить?');
  fireEvent.press(screen.getByText('Закрыть'));
  dispatch(accountCashbackFeedbackModalHandler.open());
  await screen.findByText('Как вам кэшбек в этом месяце?');
  expect(screen.getByLabelText('Оценка 2 из 5')).not.toBeSelected();
});
