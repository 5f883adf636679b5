/*
 * Tests the expanded details of a contract against a sandbox platform. Each test starts with open,
 * which fixes the answer to the details request, draws the card and waits for it to settle. Most
 * checks then read the drawn texts as one flat list, so they depend on the order in which the card
 * draws them.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { renderScreen } from '../../../../test/renderScreen';
import { eventually, useLog, useSandbox } from '../../../../test/testStore';
import type {
  ContractPayment,
  PortfolioContract,
  PortfolioContractDetails,
} from '../../../api/portfolioContract';

import { PortfolioContractCardDetails } from './PortfolioContractCardDetails';

const platform = useSandbox();
const log = useLog();

const DETAILS = 'GET /invest/api/portfolio/loans/{id}/details';

/**
 * Lays the given fields over the first contract of the sandbox's first account. Without data the
 * details request fails with a 500. The returned function redraws the same card with some fields
 * changed, as a newer list would.
 */
async function open(contract: object, data?: Partial<PortfolioContractDetails>) {
  const answer = data ? { body: { status: 'OK', data } } : { status: 500 };
  platform.current.interfere(DETAILS, answer);
  const [row] = platform.current.world.accounts[0].contracts;
  const all = { ...row, ...contract } as PortfolioContract;
  const { redraw } = await renderScreen({}, <PortfolioContractCardDetails {...all} expanded />);
  await act(() => eventually(() => platform.current.requests.every(({ status }) => status)));
  await screen.findByText('EAD');
  return (news: object) => redraw(<PortfolioContractCardDetails {...all} {...news} expanded />);
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const texts = () => screen.getAllByText(/./).map(({ props }) => props.children as string);

/** What a tab shows below its way to the company. */
const contentOf = (tab: string) => {
  // The tab has to be pressed first, since the texts are read from what is drawn at that moment.
  press(tab);
  return texts().slice(texts().indexOf('О компании') + 1);
};

const event = (id: number, type: number) => ({ id, type, date: '2026-05-20', message: `№ ${id}` });

it('tells of a collection from its latest step back, courts first', async () => {
  // Types 10 and 20 alternate, so grouping and reversing both show: 4 and 2 come out under the
  // courts, 3 and 1 under the earlier stage. Event 5, of type 30, is expected in neither.
  const events = [event(1, 10), event(2, 20), event(3, 10), event(4, 20), event(5, 30)];
  await open({ status: 'default' }, { events });
  // Drops the dates, which begin with the day, 20 for every event here.
  expect(contentOf('Взыскание').filter((text) => !text.startsWith('20.'))).toEqual([
    'Судебное взыскание',
    '№ 4',
    '№ 2',
    'Досудебное взыскание',
    '№ 3',
    '№ 1',
  ]);
});

it.each([
  ['could not be had', undefined],
  ['is missing', { events: null, schedule: null, files: null, rating: null }],
])('shows what the list knows where the rest %s', async (_, data) => {
  // Class 0 must still be shown as 0, while a missing term becomes a dash.
  await open({ status: 'sold', loan_class: 0, term: undefined }, data);
  const shown = texts();
  const valueOf = (title: string) => shown[shown.indexOf(title) + 1];
  expect(['EAD', 'Статус', 'Срок', 'Класс займа'].map(valueOf)).toEqual(['-', '-', '-', '0']);
  expect(log.map(({ message }) => message)).toContain(
    'getStatusDisplayName: unknown status "sold"',
  );
  expect([contentOf('График'), contentOf('Документы')]).toEqual([[], []]);
  expect(screen.queryByText('Взыскание')).toBeNull();
});

it('asks for the payments again, but once, when the list tells of another debt', async () => {
  const schedule = (principal: number) => [{ id: 1, principal, status: 'next' } as ContractPayment];
  const update = await open({ principal_debt: 500 }, { schedule: schedule(500) });
  press('График');
  // Set after the first answer has arrived, so only later requests get it.
  platform.current.interfere(DETAILS, {
    body: { status: 'OK', data: { schedule: schedule(300) } },
  });
  update({ principal_debt: 300 });
  await screen.findByText('300,00\u00A0₽');
  expect(platform.current.requests).toHaveLength(2);

  // The answer still says 300 while the list says 200. The pause gives a card that kept asking
  // until the two agreed time to send a fourth request.
  update({ principal_debt: 200 });
  await act(() => eventually(() => platform.current.requests[2]?.status === 200));
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(platform.current.requests).toHaveLength(3);
});

it.each([
  ['active', true],
  ['restructured', true],
  ['delayed', false],
  ['default', false],
])('the way to the market of a loan that is "%s": %s', async (status, isThere) => {
  // Empty details arrive successfully, so the status from the list alone decides.
  await open({ status }, {});
  expect(screen.queryByText('Торговля') !== null).toBe(isThere);
});
