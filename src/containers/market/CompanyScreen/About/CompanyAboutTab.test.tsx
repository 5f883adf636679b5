import { useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { navigate, type ScreenProps } from '#/routing/navigate';
import { clearGlobalFetchStates } from '#/state/framework';
import { reqDetailsHandler, reqInfoHandler } from '#/state/requests';
import { accountDetails } from '#sandbox/world/accountDetails';
import { describeCompany } from '#sandbox/world/companies';
import { describeRequest } from '#sandbox/world/loanRequests';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { CompanyScreen } from '../CompanyScreen';
import type { CompanyTab } from '../companyTab';

import { CompanyAboutTab } from './CompanyAboutTab';

const platform = useSandbox();
useLog();

const API = 'GET /invest/api/requests/{id}/';
const FAILED = 'Не удалось загрузить данные';

const requestAt = (index: number) => platform.current.world.loanRequests[index]!;

/** Makes the platform answer with its own record, in which these fields are others. */
function answerWith(path: 'info' | 'details', fields: object) {
  const request = requestAt(0);
  const own =
    path === 'info'
      ? describeRequest(request, platform.current.world.accounts[0])
      : describeCompany(request.loan, 1);
  platform.current.interfere(API + path, { body: { status: 'OK', data: { ...own, ...fields } } });
}

const openTab = (given: Partial<CompanyTab> = {}) => {
  const tab: CompanyTab = { loan_id: requestAt(0).loan.loan_id, ...given };
  return renderScreen({}, <CompanyAboutTab {...tab} />);
};

it('nothing is said of a company before all of it has come', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(`${API}details`, { hold });
  const { until } = await openTab();
  await act(() => until((state) => reqInfoHandler.isLoaded(state, requestAt(0).loan.loan_id)));
  expect(screen.getByLabelText('Загрузка')).toBeOnTheScreen();
  expect([screen.queryByText('ИНН'), screen.queryByText('Ставка')]).toEqual([null, null]);
  release();
  await screen.findByText('ИНН');
  expect(screen.getByText('Ставка')).toBeOnTheScreen();
});

it('the refresh sign shows after a pull only, and until all has come', async () => {
  const signs: (boolean | undefined)[] = [];
  let pull = () => {};
  const setRefreshControl: CompanyTab['setRefreshControl'] = (control) => {
    signs.push(control?.refreshing);
    pull = () => control?.onRefresh?.();
  };
  const { until } = await openTab({ setRefreshControl });
  const isQuiet = () =>
    act(() =>
      until((state) =>
        [reqInfoHandler, reqDetailsHandler].every(
          (handler) => !handler.internalSelector(state)[requestAt(0).loan.loan_id]?.fetching,
        ),
      ),
    );
  await screen.findByText('ИНН');
  await isQuiet();
  expect(signs).toEqual([false]);
  act(() => pull());
  expect(signs).toEqual([false, true]);
  await isQuiet();
  expect(signs).toEqual([false, true, false]);
});

const START = '2026-03-05T10:00:00';

it.each([
  ['collects money', {}, true, true, /^Сбор до /],
  ['has all its money', { collected_percentage: 100 }, true, false, 'Собрано 100 %'],
  [
    'is issued',
    { status: 'active', start_date: START },
    true,
    undefined,
    'Собран 05.03.2026 10:00',
  ],
  ['is for others', {}, false, false, /^Собрано 42 %/],
])('the button to invest in a loan that %s', async (_, fields, hasPassport, isEnabled, line) => {
  const data = accountDetails(platform.current.world.accounts[0]);
  const status = { ...data.status, passport: hasPassport };
  const body = { status: 'OK', data: { ...data, status } };
  platform.current.interfere('GET /invest/api/account/details', { body });
  answerWith('info', fields);
  await openTab();
  expect((await screen.findAllByText(line))[0]).toBeOnTheScreen();
  const button = () => screen.queryByRole('button', { name: 'Инвестировать' });
  await waitFor(() => {
    const { disabled = false } = button()?.props.accessibilityState ?? {};
    expect(button() ? !disabled : undefined).toBe(isEnabled);
  });
});

it.each([
  [{ details: { profitability: 'medium' } }, ['Рентабельность', 'Средняя']],
  [{ details: { profitability: 'empty', profitForPastYear: 5 } }, ['5,00 ₽']],
  [{ management: null, founders: [{ name: '', share: 0.1 }] }, ['- (10%)', 'Нет']],
  [{ details: null, investing: null, founders: null }, ['ИНН', 'График']],
])('what %j says of a company', async (fields, texts) => {
  answerWith('details', fields);
  await openTab();
  await screen.findByText('ИНН');
  // Amounts have spaces that don't break.
  const lines = screen.getAllByText(/./).map((line) => [line.props.children].flat().join(''));
  expect(lines.map((line) => line.replaceAll('\u00A0', ' '))).toEqual(
    expect.arrayContaining(texts),
  );
});

it.each([
  ['example.ru', 'http://example.ru'],
  ['example.ru:8080/about', 'http://example.ru:8080/about'],
  ['HTTPS://example.ru', 'HTTPS://example.ru'],
  ['/companies/5/', '{platform}/companies/5/'],
  ['intent://example.ru#Intent;end', undefined],
  ['javascript:alert(1)', undefined],
])('the site "%s" opens as %s', async (site, address) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  answerWith('details', { details: { site } });
  await openTab();
  fireEvent.press(await screen.findByText('Перейти'));
  const expected = address?.replace('{platform}', platform.current.address);
  expect(open.mock.calls).toEqual(expected ? [[expected]] : []);
});

function CompanyRoute() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return <CompanyScreen {...(props as unknown as ScreenProps<'company'>)} />;
}

it.each([
  ['details', 'Ставка'],
  ['info', '9902001056'],
])('without the %s, the rest stays also while it is loaded again', async (path, text) => {
  platform.current.interfere(API + path, { status: 500 });
  const app = await renderScreen(
    {},
    <Stack screens={{ home: <></>, company: <CompanyRoute /> }} />,
  );
  act(() => void navigate('company', { loan_id: requestAt(0).loan.loan_id }));
  await screen.findByText(FAILED);
  expect(screen.getByText(text)).toBeOnTheScreen();

  const hold = new Promise<void>((resolve) => setTimeout(resolve, 300));
  platform.current.interfere('*', { hold });
  app.dispatch(clearGlobalFetchStates());
  const handler = path === 'info' ? reqDetailsHandler : reqInfoHandler;
  expect(handler.selector(app.store.getState())).toEqual({});
  expect(screen.getByText(text)).toBeOnTheScreen();
  // The investor sees that the other part is on its way, rather than that the company has no such facts.
  expect(screen.getByLabelText('Загрузка')).toBeOnTheScreen();
});

it('another company on the same screen says nothing before its own facts have come', async () => {
  await renderScreen({}, <Stack screens={{ home: <></>, company: <CompanyRoute /> }} />);
  const open = (index: number) =>
    act(() => void navigate('company', { loan_id: requestAt(index).loan.loan_id }));
  open(0);
  await screen.findByText('ИНН');
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('*', { hold });
  open(1);
  expect(screen.getByLabelText('Загрузка')).toBeOnTheScreen();
  expect(screen.queryByText('ИНН')).toBeNull();
  release();
  await screen.findByText(describeCompany(requestAt(1).loan, 1).details.inn);
});
