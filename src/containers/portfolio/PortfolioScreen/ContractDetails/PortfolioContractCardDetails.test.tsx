import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';

import type {
  ContractPayment,
  PortfolioContract,
  PortfolioContractDetails,
} from '#/api/portfolioContract';
import { navigationRef } from '#/navigation/navigate';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { PortfolioContractCardDetails } from './PortfolioContractCardDetails';

const platform = useSandbox();
const log = useLog();

const DETAILS = 'GET /invest/api/portfolio/loans/{id}/details';

async function open(contract: object, data?: Partial<PortfolioContractDetails>) {
  const answer = data ? { body: { status: 'OK', data } } : { status: 500 };
  platform.current.interfere(DETAILS, answer);
  const [row] = platform.current.world.accounts[0].contracts;
  const all = { ...row, ...contract } as PortfolioContract;
  const { redraw } = await renderScreen({}, <PortfolioContractCardDetails {...all} expanded />);
  await act(() => eventually(() => platform.current.requests.every(({ status }) => status)));
  await screen.findByText('EAD');
  /** With nothing, the card is closed. */
  return (news: object | null) =>
    redraw(news ? <PortfolioContractCardDetails {...all} {...news} expanded /> : <></>);
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const texts = () => screen.getAllByText(/./).map(({ props }) => props.children as string);

/** What a tab shows below its way to the company. */
const contentOf = (tab: string) => {
  press(tab);
  return texts().slice(texts().indexOf('О компании') + 1);
};

const event = (id: number, type: number) => ({ id, type, date: '2026-05-20', message: `№ ${id}` });

it('tells of a collection from its latest step back, courts first', async () => {
  const events = [event(1, 10), event(2, 20), event(3, 10), event(4, 20), event(5, 30)];
  await open({ status: 'default' }, { events });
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
  await open({ status: 'sold', loan_class: 0, term: undefined }, data);
  const shown = texts();
  const valueOf = (title: string) => shown[shown.indexOf(title) + 1];
  expect(['EAD', 'Статус', 'Срок', 'Класс займа'].map(valueOf)).toEqual(['-', '-', '-', '0']);
  expect(log.map(({ message }) => message)).toContain(
    'getStatusDisplayName: unknown status "sold"',
  );
  expect([contentOf('График'), contentOf('Документы')]).toEqual([[], []]);
  expect(screen.queryByText('Взыскание')).not.toBeOnTheScreen();
});

it('asks for the payments again only when the list tells of another debt than before', async () => {
  const schedule = (principal: number) => [{ id: 1, principal, status: 'next' } as ContractPayment];
  const count = () => platform.current.requests.length;
  const pause = () => act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  // Of a debt that was sold, the platform still tells the payments.
  const update = await open({ principal_debt: 0 }, { schedule: schedule(500) });
  update(null);
  update({});
  await pause();
  expect(count()).toBe(1);

  update(null);
  platform.current.interfere(DETAILS, {
    body: { status: 'OK', data: { schedule: schedule(300) } },
  });
  update({ principal_debt: 200 });
  press('График');
  await screen.findByText('300,00\u00A0₽');
  await pause();
  expect(count()).toBe(2);
});

it.each([
  ['active', true],
  ['restructured', true],
  ['delayed', false],
  ['default', false],
])('the way to the market of a loan that is "%s": %s', async (status, isThere) => {
  await open({ status }, {});
  expect(screen.queryByText('Торговля') !== null).toBe(isThere);
});

it("leads to the company by the loan's id, which isn't the contract's", async () => {
  const [{ id, loan_id, ...row }] = platform.current.world.accounts[0].contracts as [
    PortfolioContract,
  ];
  expect(id).not.toBe(loan_id);
  const contract = { ...row, id, loan_id, status: 'active' } as const;
  const details = <PortfolioContractCardDetails {...contract} expanded />;
  await renderScreen(
    {},
    <NavigationRouteContext value={undefined}>
      <Stack screens={{ portfolio: details, company: <></> }} />
    </NavigationRouteContext>,
  );
  press('Торговля');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ loan_id, tab_id: 'dom' });
});
