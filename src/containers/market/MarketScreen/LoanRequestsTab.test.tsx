import { act, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { LoanRequestsTab } from './LoanRequestsTab';

const platform = useSandbox();
useLog();

it('a market that could not be loaded says so, and comes when the investor pulls it down', async () => {
  for (const list of ['stats', 'waiting']) {
    platform.current.interfere(`GET /invest/api/requests/${list}`, { status: 500, times: 1 });
  }
  await renderScreen({}, <LoanRequestsTab />);
  await screen.findByText('Не удалось загрузить данные');
  await waitFor(() => expect(screen.getAllByText('-')).toHaveLength(2));

  const { refreshing, onRefresh } = screen.UNSAFE_getByType(RefreshControl).props;
  expect(refreshing).toBe(false);
  act(() => void onRefresh?.());
  expect(screen.queryByText('Нет данных')).toBeNull();
  await screen.findByText('412 500 000 ₽');
  expect(await screen.findAllByLabelText(/^Собрано/)).toHaveLength(8);
  expect(screen.queryByText('Нет данных')).toBeNull();
});

it('figures that the platform leaves out are no longer awaited', async () => {
  platform.current.interfere('GET /invest/api/requests/stats', {
    body: { status: 'OK', data: {} },
  });
  await renderScreen({}, <LoanRequestsTab />);
  await waitFor(() => expect(screen.getAllByText('-')).toHaveLength(2));
});
