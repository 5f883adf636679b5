import { act, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { BonusListScreen } from './BonusListScreen';

const platform = useSandbox();
useLog();

it('bonuses that could not be loaded say so, and come when the investor pulls them down', async () => {
  platform.current.interfere('GET /invest/api/bonus/programs', { status: 500, times: 1 });
  await renderScreen({}, <BonusListScreen />);
  await screen.findByText('Не удалось загрузить данные');
  const { refreshing, onRefresh } = screen.UNSAFE_getByType(RefreshControl).props;
  expect(refreshing).toBe(false);
  act(() => void onRefresh?.());
  await screen.findByText('Летний бонус');
});
