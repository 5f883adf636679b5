import { act, fireEvent, screen } from '@testing-library/react-native';

import { renderScreen } from '../../../../test/renderScreen';
import { eventually, useLog, useSandbox } from '../../../../test/testStore';
import type { PortfolioContract, PortfolioContractDetails } from '../../../api/portfolioContract';

import { PortfolioContractCardDetails } from './PortfolioContractCardDetails';

const platform = useSandbox();
const log = useLog();

const DETAILS = 'GET /invest/api/portfolio/loans/{id}/details';

async function open(contract: object, data?: Partial<PortfolioContractDetails>) {
  const answer = data ? { body: { status: 'OK', data } } : { status: 500 };
  platform.current.interfere(DETAILS, answer);
  const [row] = platform.current.world.accounts[0].contracts;
  const all = { ...row, ...contract } as PortfolioContract;
  await renderScreen({}, <PortfolioContractCardDetails {...all} expanded />);
  await act(() => eventually(() => platform.current.requests.every(({ status }) => status)));
  await screen.findByText('EAD');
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
  expect(screen.queryByText('Взыскание')).toBeNull();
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
