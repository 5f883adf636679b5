/*
 * Checks when the balance chart is requested from a sandboxed platform: at a visit, after a
 * changed total, after a failure, during a load and after a reset. Each test starts from openTab,
 * which loads the account, mounts the tab and leaves one chart request behind it, so the counts in
 * the tests go on from 1. They count the requests that the sandbox has recorded, read once the
 * account and the chart are both idle.
 */
import { act, screen } from '@testing-library/react-native';

import { registerTokenProvider } from '#/api/client/token';
import { accountHandler, infoHandler, updatePersonalSharedChartSettings } from '#/state/account';
import { clearGlobalFetchStates, resetAccount } from '#/state/framework';
import { portfolioBalanceStatusChartHandler } from '#/state/portfolio';
import { renderScreen } from '#test/renderScreen';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { PortfolioBalanceTab } from './PortfolioBalanceTab';

// Jest lifts this call above the imports, so the modules imported above already get the stub.
jest.mock('#/platform/shippedText', () => ({ readShippedText: async () => '<script>' }));

const platform = useSandbox();
useLog();

const ROUTE = 'GET /invest/api/portfolio/charts/balance_status';

/** Opens the tab of an investor whose account is known already, as from the home screen. */
async function openTab() {
  const app = await renderScreen({}, <></>);
  const { getState } = app.store;
  // ROUTE begins with the HTTP method, so a recorded path is compared with its end only.
  const loads = () => platform.current.requests.filter(({ path }) => ROUTE.endsWith(path));
  const resources = [accountHandler, portfolioBalanceStatusChartHandler];
  // Both resources have to be idle: a new account total sets off a load of the chart, so a count
  // taken while the account is still loading could come too early.
  const untilIdle = () =>
    act(() => app.until((state) => resources.every(({ isFetching }) => !isFetching(state))));
  /** Returns how often the chart has been requested so far. */
  const countLoads = async () => {
    await untilIdle();
    return loads().length;
  };

  let visits = 0;
  // A new key at each visit makes React unmount the old tab and mount a fresh one, even if leave()
  // wasn't called in between.
  const visit = () => app.redraw(<PortfolioBalanceTab key={(visits += 1)} />);
  const leave = () => app.redraw(<></>);
  const loadAccount = () =>
    act(async () => {
      app.store.dispatch(accountHandler.fetchUpdate());
      await app.until((state) => !accountHandler.isFetching(state));
    });
  // Changes the money in the sandbox first and then loads the account again, because the app
  // learns of a new total only through that request.
  const setMoney = (free: number) => {
    platform.current.world.accounts[0].money.free = free;
    return loadAccount();
  };
  /** By how much the last bar differs from the total in the header. */
  const difference = () => {
    // Number() makes sure that the two amounts are added as numbers, not joined as text.
    const { invested, free } = portfolioBalanceStatusChartHandler.selector(getState())!.at(-1)!;
    return Number(invested) + Number(free) - accountHandler.selector(getState())!.balance.total;
  };

  // The account comes before the first visit, so the tab finds a known total and asks for the
  // chart once.
  await loadAccount();
  visit();
  expect(await countLoads()).toBe(1);
  return { ...app, visit, leave, setMoney, loads, countLoads, difference };
}

it('the chart of the balance follows the total, whether it is open or not, and loads nothing else', async () => {
  const { visit, leave, setMoney, countLoads, difference } = await openTab();
  // Another visit with an unchanged total is served from the state, so the count stays at 1.
  visit();
  expect(await countLoads()).toBe(1);
  await setMoney(1000);
  expect(await countLoads()).toBe(2);
  expect(difference()).toBeCloseTo(0);

  // While the tab is closed, a new total causes no request: the count stays at 2 until the next
  // visit makes it 3.
  leave();
  await setMoney(2000);
  expect(await countLoads()).toBe(2);
  visit();
  expect(await countLoads()).toBe(3);
  expect(difference()).toBeCloseTo(0);
  visit();
  expect(await countLoads()).toBe(3);
});

it('a period that was the whole history when it was chosen still is, for the chart and its buttons', async () => {
  const { dispatch, until, visit, leave, loads, countLoads } = await openTab();
  leave();
  dispatch(infoHandler.fetch());
  await act(() => until(infoHandler.ready));
  // An investor chose "1Г" after twelve months.
  const choice = { chartKey: 'balance', setting: 'size', settingValue: 372 };
  dispatch(updatePersonalSharedChartSettings(choice));
  visit();
  await countLoads();
  // The 372 saved days aren't sent as a period: the query is empty, and the button for the whole
  // history is the selected one.
  expect(loads().at(-1)?.query).toEqual({});
  screen.getByRole('button', { name: 'Все', selected: true });
});

it('a load that fails is repeated at the next visit, and not before', async () => {
  const { visit, setMoney, countLoads, difference } = await openTab();
  const endFailure = platform.current.interfere(ROUTE, { status: 500 });
  await setMoney(1000);
  // Counting twice waits for idleness twice, so a retry set off by the failure itself would show
  // up as a 3.
  expect([await countLoads(), await countLoads()]).toEqual([2, 2]);
  endFailure();
  visit();
  expect(await countLoads()).toBe(3);
  expect(difference()).toBeCloseTo(0);
});

it('a total that changes while the chart is being loaded counts, too', async () => {
  const { setMoney, loads, countLoads, difference } = await openTab();
  // The executor of a Promise runs at once and replaces this placeholder, which is there so that
  // TypeScript sees a value assigned before release() is called.
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(ROUTE, { hold, times: 1 });
  await setMoney(1000);
  // The second request has to be under way before the total changes again. Otherwise it might go
  // out after the change, and the test would no longer cover a change during a load.
  await eventually(() => loads().length === 2);
  await setMoney(2000);
  release();
  // One request came from opening the tab, one was held, and the third is for the total that
  // changed in the meantime.
  expect(await countLoads()).toBe(3);
  expect(difference()).toBeCloseTo(0);
});

it('after a global reset and for another account, the chart is loaded once, and follows the total again', async () => {
  const { dispatch, visit, leave, setMoney, countLoads } = await openTab();
  dispatch(clearGlobalFetchStates());
  expect(await countLoads()).toBe(2);
  await setMoney(1000);
  expect(await countLoads()).toBe(3);

  leave();
  // The new token has to be registered before the account is fetched, or that request would still
  // go out for the old investor.
  const { access } = platform.current.world.signIn(2042);
  registerTokenProvider(async () => access);
  dispatch(resetAccount());
  dispatch(accountHandler.fetch());
  // Only the waiting matters here. The count is dropped, and the visit after it brings the one
  // request of the new account.
  await countLoads();
  visit();
  expect(await countLoads()).toBe(4);
  visit();
  expect(await countLoads()).toBe(4);
});
