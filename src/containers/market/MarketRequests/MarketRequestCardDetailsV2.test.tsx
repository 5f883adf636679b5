import { screen } from '@testing-library/react-native';

import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import { MarketRequestCardDetailsV2 } from './MarketRequestCardDetailsV2';

const log = useLog();

const OFFER = {
  loan_id: 5,
  company: 'ООО «Ель»',
  rating: 'A',
  term: 182,
  principal_debt: 1500,
  min_price: 0.985,
  progress: 0.39,
};

it.each([
  ['active', 'выплачивается (39 %)', true],
  ['delayed', 'задержан (39 %)', true],
  ['restructured', 'реструктурирован (39 %)', true],
  ['sold', 'продан (39 %)', false],
  ['default', 'дефолт (39 %)', false],
  ['strange', '- (39 %)', true],
])(
  'an offer of a loan that is %s says "%s"; it can be traded: %s',
  async (status, text, isOpen) => {
    await renderScreen({}, <MarketRequestCardDetailsV2 {...OFFER} status={status} />);
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(screen.queryByText('Торговля') !== null).toBe(isOpen);
    expect(log.filter(({ level }) => level === 'error')).toHaveLength(status === 'strange' ? 1 : 0);
  },
);
