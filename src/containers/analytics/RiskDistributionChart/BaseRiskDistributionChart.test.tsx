import { act, fireEvent, screen } from '@testing-library/react-native';

import { getChartSettingsState, infoHandler } from '#/state/account';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { BaseRiskDistributionChart } from './BaseRiskDistributionChart';
import { LOAN_ACTIVE_INDEX, LOAN_COMPLETE_INDEX, LOAN_NPL15_INDEX } from './loanDistribution';

useSandbox();
useLog();

it('shows and hides what was pressed in its legend, also if both presses come before the next drawing', async () => {
  const { dispatch, store, until } = await renderScreen(
    {},
    <BaseRiskDistributionChart chartKey="risk" />,
  );
  dispatch(infoHandler.fetch());
  await act(() => until(infoHandler.ready));
  const press = (title: string) => fireEvent.press(screen.getByText(title));
  act(() => ['Выплачено', 'NPL1+', 'Реструктурирован'].forEach(press));
  expect(getChartSettingsState(store.getState()).risk?.chartTypes).toEqual([
    LOAN_ACTIVE_INDEX,
    LOAN_NPL15_INDEX,
    LOAN_COMPLETE_INDEX,
  ]);
});
