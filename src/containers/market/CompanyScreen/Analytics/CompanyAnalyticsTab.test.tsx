import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import type { CompanyAnalytics, CompanyLimitsOverview } from '#/api/marketCompany';
import { setOs } from '#/platform/os';
import type { PullToRefresh } from '#/platform/refreshControlTypes';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { CompanyAnalyticsTab } from './CompanyAnalyticsTab';

const platform = useSandbox();
useLog();

const API = 'GET /invest/api/requests/{id}/';

type Answers = { analytics?: Partial<CompanyAnalytics>; limits?: CompanyLimitsOverview };

/** Opens the tab with these answers in place of the platform's own, and returns what pulling it down does. */
async function openTab(answers: Answers = {}) {
  for (const [path, data] of Object.entries(answers)) {
    platform.current.interfere(API + path, { body: { status: 'OK', data } });
  }
  let control: PullToRefresh | undefined;
  const { loan_id } = platform.current.world.loanRequests[0]!.loan;
  // A tab manager passes this function, which isn't among the properties that a screen may set.
  const tab = { loan_id, setRefreshControl: (given?: PullToRefresh) => void (control = given) };
  await renderScreen({}, <CompanyAnalyticsTab {...tab} />);
  await screen.findByText('Госзапкупки');
  return { pull: () => act(() => control?.onRefresh?.()), isRefreshing: () => control?.refreshing };
}

/** All texts on the screen, with plain spaces. */
const readAll = () =>
  screen
    .getAllByText(/./)
    .map((line) => [line.props.children].flat().join('').replaceAll('\u00A0', ' '));

const finances = (year: number, more: object = {}) => ({
  year,
  balance: 20_114,
  earnings: year * 100,
  profit: -500_000,
  ...more,
});
const taxes = (more: object) => ({
  year: 2022,
  vat: 0,
  fees_pfr: 0,
  transport_tax: 0,
  total_payed: 24_500_124,
  indebtedness: 0,
  ...more,
});

it.each<[Partial<CompanyAnalytics>, string[], string[]]>([
  [{}, ['Финансы', 'Сведения за предыдущий год', '0 ₽ (0)', 'Лизинг'], ['Истец']],
  [{ type: 'individual' }, ['Лизинг'], ['Финансы', 'Налоги и сборы']],
  [
    { year_finances_history: [finances(2025, { rating: 'CCC', report_quality: 54.6 })] },
    [
      '20 114 ₽',
      '202,5 тыс ₽',
      '-500 000 ₽',
      'Статистическая оценка отчетности – 55 баллов',
      'Экспертный рейтинг отчетности – 14',
    ],
    [],
  ],
  [{ taxes_fees_history: [taxes({})] }, ['24,5 млн ₽', 'Сведения за 2021 год'], []],
  [
    { arbitration_cases: [{ role: 'defendant', stats: { all: { amount: 5, count: 2 } } }] },
    ['Ответчик', '- ()', '5,00 ₽ (2)'],
    ['Истец'],
  ],
])('an answer with %j is shown, though all else is missing', async (analytics, shown, hidden) => {
  await openTab({ analytics });
  const texts = readAll().join('\n');
  expect(shown.filter((text) => !texts.includes(text))).toEqual([]);
  expect(hidden.filter((text) => texts.includes(text))).toEqual([]);
});

it('an earlier year is shown until the figures are loaded again', async () => {
  setOs('android');
  const { pull } = await openTab({
    analytics: { year_finances_history: [finances(2025), finances(2021)] },
  });
  const [picker] = screen.UNSAFE_getAllByType('RNCPicker' as never);
  fireEvent(picker!, 'change', { nativeEvent: { newIndex: 1, newValue: '2021' } });
  expect(readAll()).toContain('202,1 тыс ₽');
  pull();
  await waitFor(() => expect(readAll()).toContain('202,5 тыс ₽'));
  setOs(undefined);
});

it.each([
  [7_000_000, 1_000_000, '14 %', '6 000 000,00 ₽'],
  [5, 7, '140 %', '-2,00 ₽'],
  [0, 7, '100 %', '-7,00 ₽'],
  [0, 0, '0 %', '0,00 ₽'],
])('of a limit of %i, %i is used', async (limit_amount, used_amount, share, available) => {
  await openTab({ limits: { limit_amount, used_amount } });
  await screen.findByText('Доступный лимит');
  expect(readAll()).toEqual(expect.arrayContaining([share, available]));
});

it('limits that are missing take nothing else away, and come when the tab is pulled down', async () => {
  const countLimits = () =>
    platform.current.requests.filter(({ path }) => path.endsWith('/limits')).length;
  const undo = platform.current.interfere(`${API}limits`, { status: 500 });
  const { pull, isRefreshing } = await openTab({ analytics: {} });
  await screen.findByText('Не удалось загрузить данные');
  expect(isRefreshing()).toBe(false);
  undo();
  pull();
  expect(isRefreshing()).toBe(true);
  await screen.findByText('Доступный лимит');
  await waitFor(() => expect(isRefreshing()).toBe(false));
  // Once they are there, a pull leaves them alone.
  const count = countLimits();
  pull();
  await waitFor(() => expect(isRefreshing()).toBe(false));
  expect(countLimits()).toBe(count);
});
