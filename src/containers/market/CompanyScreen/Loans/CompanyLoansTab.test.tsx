import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { CompanyLoansTab } from './CompanyLoansTab';

const platform = useSandbox();
useLog();

const LOAN = {
  id: 5,
  company: 'ООО «Образец»',
  loan_name: 'Образец-1',
  loan_isin: 'RU000312',
  interest_rate: 0.16,
  rating: 'B',
  term: 364,
  amount: 2_500_000,
  investing_amount: 0,
  status: 'active',
};

const openTab = (loans?: object[]) => {
  platform.current.interfere('GET /invest/api/requests/{id}/loans', {
    body: { status: 'OK', loans },
  });
  return renderScreen({}, <CompanyLoansTab loan_id={5} />);
};

it.each([
  [{}, 'ОБРАЗЕЦ-1', 'RU000312\n16,0 % | 12 | 364'],
  [{ loan_name: '', loan_isin: '' }, 'ООО «Образец»', '16,0 % | 12 | 364'],
])('a loan with %j is called %s', async (fields, title, subtitle) => {
  await openTab([{ ...LOAN, ...fields }]);
  expect(await screen.findByText(title)).toBeOnTheScreen();
  expect(screen.getByText(subtitle)).toBeOnTheScreen();
});

it.each([
  ['active', true],
  ['restructured', true],
  ['delayed', false],
])('a loan that is %s can be traded: %s', async (status, isTraded) => {
  await openTab([{ ...LOAN, status }]);
  fireEvent.press(await screen.findByText('ОБРАЗЕЦ-1'));
  for (const tab of ['График', 'Параметры']) {
    fireEvent.press(await screen.findByText(tab));
    expect(screen.queryByText('Торговля') !== null).toBe(isTraded);
  }
});

it('an answer without loans counts as an empty list', async () => {
  await openTab();
  expect(await screen.findByText('Нет данных')).toBeOnTheScreen();
});

it('loans that could not be loaded are not called missing while a pull asks for them again', async () => {
  const { interfere } = platform.current;
  const undo = interfere('GET /invest/api/requests/{id}/loans', { status: 500 });
  const { loan_id } = platform.current.world.loanRequests[0]!.loan;
  await renderScreen({}, <CompanyLoansTab loan_id={loan_id} />);
  await screen.findByText('Не удалось загрузить данные');
  undo();
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(screen.queryByText('Нет данных')).toBeNull();
  expect(await screen.findAllByText(/^RU000A/)).not.toHaveLength(0);
});
