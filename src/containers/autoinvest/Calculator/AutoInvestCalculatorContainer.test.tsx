import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import {
  autoInvestCalculatorStateHandler,
  autoInvestStrategiesInfoHandler,
} from '#/state/autoinvest';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { AutoInvestCalculatorContainer } from './AutoInvestCalculatorContainer';

const platform = useSandbox();
useLog();

const { selector, UPDATE_ACTION } = autoInvestCalculatorStateHandler;

it('a step of a slider updates the store once, also if it ends the strategy', async () => {
  const { store, countOf } = await renderScreen({}, <AutoInvestCalculatorContainer />);
  await screen.findByText('Ожидаемый доход');
  fireEvent.press(screen.getByRole('switch', { name: 'Стратегия' }));
  await screen.findByText('Сбалансированная');
  const before = countOf(UPDATE_ACTION);
  fireEvent(screen.getByLabelText('Уровень риска до'), 'accessibilityAction', {
    nativeEvent: { actionName: 'decrement' },
  });
  expect(countOf(UPDATE_ACTION)).toBe(before + 1);
  expect(selector(store.getState())).toMatchObject({
    current_strategy: null,
    risk_level: ['AAA+', 'C+'],
    diversification_a: 0.02,
  });
});

it('a strategy sets its values as soon as they are known, and a failed load is offered again', async () => {
  const undo = platform.current.interfere('GET /invest/api/autoinvest/strategies/info', {
    status: 404,
  });
  const { store } = await renderScreen({}, <AutoInvestCalculatorContainer />);
  const shares = () => selector(store.getState()).diversification_a;
  await screen.findByText('Ожидаемый доход');
  fireEvent.press(screen.getByRole('switch', { name: 'Стратегия' }));
  expect(shares()).toBe(0.02);
  const again = await screen.findByText('Повторить');
  undo();
  fireEvent.press(again);
  await screen.findByText('Сбалансированная');
  await waitFor(() => expect(shares()).not.toBe(0.02));
});

it('no value changes when the strategies are loaded again, as after a minute in another app', async () => {
  const { store } = await renderScreen({}, <AutoInvestCalculatorContainer />);
  fireEvent.press(await screen.findByRole('switch', { name: 'Стратегия' }));
  await screen.findByText('Сбалансированная');
  // The least share is the one that leaves the strategy on.
  const chosen = { ...selector(store.getState()), diversification_b: 0.005 };
  const { fetchUpdate, selector: getStrategies } = autoInvestStrategiesInfoHandler;
  const before = getStrategies(store.getState());
  act(() => {
    store.dispatch(autoInvestCalculatorStateHandler.update(chosen));
    store.dispatch(fetchUpdate());
  });
  await waitFor(() => expect(getStrategies(store.getState())).not.toBe(before));
  expect(selector(store.getState())).toEqual(chosen);
});

it('opens with all ratings, and forecasts the income with and without reinvestment', async () => {
  const { store, redraw, dispatch } = await renderScreen({}, <></>);
  const { update } = autoInvestCalculatorStateHandler;
  store.dispatch(update({ risk_level: ['A', 'BB'], reinvest: true }));
  redraw(<AutoInvestCalculatorContainer />);
  await screen.findByText('Ожидаемый доход');
  expect(selector(store.getState()).risk_level).toEqual(['AAA+', 'C']);

  dispatch(update({ initial_amount: 100_000, monthly_amount: 0, investment_term: 2 }));
  const getLeastIncome = () => {
    const [income] = screen.getAllByText(/₽ - /);
    return Number.parseInt(String(income?.props.children).split(' - ')[0]!.replace(/\D/g, ''), 10);
  };
  const reinvested = getLeastIncome();
  fireEvent.press(screen.getByRole('switch', { name: 'Реинвестирование' }));
  const plain = getLeastIncome();
  // In two years, a monthly rate of plain / 24 earns this much with compound interest.
  expect(reinvested).toBeCloseTo(100_000 * ((1 + plain / 100_000 / 24) ** 24 - 1), -1);
});
