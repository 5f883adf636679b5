import { act, fireEvent, screen } from '@testing-library/react-native';

import {
  CommunicationRecordType,
  type ContractPayment,
  type PortfolioContract,
  type PortfolioContractDetails,
} from '#/api/portfolioContract';
import { navigationRef } from '#/routing/navigate';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { PortfolioContractCardDetails } from './PortfolioContractCardDetails';

const platform = useSandbox();
const log = useLog();

const DETAILS = 'GET /invest/api/portfolio/loans/{id}/details';
const UNKNOWN_TYPE = 30;
const FAILED = 'Не удалось загрузить данные';

/** Opens the card of a contract whose details are `data`; without any, they can't be loaded. */
async function openCard(contract: object, data?: Partial<PortfolioContractDetails>) {
  const answer = data ? { body: { status: 'OK', data } } : { status: 500 };
  platform.current.interfere(DETAILS, answer);
  const [row] = platform.current.world.accounts[0].contracts;
  const all = { ...row, ...contract } as PortfolioContract;
  const { redraw } = await renderScreen({}, <PortfolioContractCardDetails {...all} expanded />);
  await act(() => eventually(() => platform.current.requests.every(({ status }) => status)));
  await screen.findByText(data ? 'EAD' : FAILED);
  return {
    close: () => redraw(<></>),
    reopen: (changes: Partial<PortfolioContract> = {}) =>
      redraw(<PortfolioContractCardDetails {...all} {...changes} expanded />),
  };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const openTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
const texts = () => screen.getAllByText(/./).map(({ props }) => props.children as string);

/** Opens a tab, and returns the texts below its buttons for the company. */
const contentOf = (tab: string) => {
  openTab(tab);
  return texts().slice(texts().indexOf('О компании') + 1);
};

const event = (id: number, type: number) => ({ id, type, date: '2026-05-20', message: `№ ${id}` });

it('lists the events of a collection from the latest to the first, those in court on top', async () => {
  const { DEBT_COLLECTION, DEBT_ENFORCEMENT } = CommunicationRecordType;
  const events = [
    event(1, DEBT_COLLECTION),
    event(2, DEBT_ENFORCEMENT),
    event(3, DEBT_COLLECTION),
    event(4, DEBT_ENFORCEMENT),
    event(5, UNKNOWN_TYPE),
  ];
  await openCard({ status: 'default' }, { events });
  expect(contentOf('Взыскание').filter((text) => !text.startsWith('20.'))).toEqual([
    'Судебное взыскание',
    '№ 4',
    '№ 2',
    'Досудебное взыскание',
    '№ 3',
    '№ 1',
  ]);
});

it("lets the investor repeat the load of details that can't be loaded, and shows the rest meanwhile", async () => {
  await openCard({ loan_class: 5 });
  expect(screen.getByText('Класс займа')).toBeOnTheScreen();
  expect(contentOf('Документы')).toEqual([FAILED, 'Повторить']);
  const files = [{ id: 1, name: 'Договор займа', url: '/1.pdf' }];
  platform.current.interfere(DETAILS, { body: { status: 'OK', data: { files } } });
  press('Повторить');
  expect(await screen.findByText('Договор займа')).toBeOnTheScreen();
});

it('shows what the list of contracts knows if the details are empty', async () => {
  const nothing = { events: null, schedule: null, files: null, rating: null };
  await openCard({ status: 'sold', loan_class: 0, term: undefined }, nothing);
  const shown = texts();
  const valueOf = (title: string) => shown[shown.indexOf(title) + 1];
  expect(['EAD', 'Статус', 'Срок', 'Класс займа'].map(valueOf)).toEqual(['-', '-', '-', '0']);
  expect(log.map(({ message }) => message)).toContain(
    'getStatusDisplayName: unknown status "sold"',
  );
  expect([contentOf('График'), contentOf('Документы')]).toEqual([[], []]);
  expect(screen.queryByText('Взыскание')).not.toBeOnTheScreen();
});

it('loads the payments again only if the list names another debt than before', async () => {
  const schedule = (principal: number) => [{ id: 1, principal, status: 'next' } as ContractPayment];
  const countRequests = () => platform.current.requests.length;
  const pause = () => act(() => settled(100));
  // The platform still lists the payments of a debt that was sold: a sum that differs from the debt proves nothing.
  const card = await openCard({ principal_debt: 0 }, { schedule: schedule(500) });
  card.close();
  card.reopen();
  await pause();
  expect(countRequests()).toBe(1);

  card.close();
  platform.current.interfere(DETAILS, {
    body: { status: 'OK', data: { schedule: schedule(300) } },
  });
  card.reopen({ principal_debt: 200 });
  openTab('График');
  await screen.findByText('300,00\u00A0₽');
  await pause();
  expect(countRequests()).toBe(2);
});

it.each([
  ['active', 'can be traded', true],
  ['restructured', 'can be traded', true],
  ['delayed', "can't be traded", false],
  ['default', "can't be traded", false],
])('a loan with the status "%s" %s', async (status, _, isTraded) => {
  await openCard({ status }, {});
  expect(screen.queryByText('Торговля') !== null).toBe(isTraded);
});

it("opens the company by the loan's id, not by the contract's", async () => {
  const [{ id, loan_id, ...row }] = platform.current.world.accounts[0].contracts as [
    PortfolioContract,
  ];
  expect(id).not.toBe(loan_id);
  const contract = { ...row, id, loan_id, status: 'active' } as const;
  const details = <PortfolioContractCardDetails {...contract} expanded />;
  await renderScreen({}, <Stack screens={{ portfolio: details, company: <></> }} />);
  press('Торговля');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ loan_id, tab_id: 'dom' });
});
