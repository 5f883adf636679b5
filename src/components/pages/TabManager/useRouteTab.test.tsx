import { useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { navigate } from '#/navigation/navigate';
import { Stack } from '#test/stack';

import { TabContainer } from './TabContainer';
import { TabManager } from './TabManager';
import { useRouteTab } from './useRouteTab';

const IDS = ['requests', 'offers'];

function Market() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return (
    <TabManager {...useRouteTab(props as unknown as Parameters<typeof useRouteTab>[0], IDS)}>
      {IDS.map((id) => (
        <TabContainer key={id} id={id} title={id} />
      ))}
    </TabManager>
  );
}

const OFFERS = { tab_id: 'OFFERS' };

it('a route opens its tab each time that it is opened, and the first one if there is no such tab', () => {
  render(<Stack screens={{ market: <Market /> }} />);
  const current = () => screen.getByRole('tab', { selected: true });
  const open = (params: { tab_id?: string }) => {
    act(() => void navigate('market', params));
    return current();
  };
  expect(current()).toHaveTextContent('requests');
  expect(open(OFFERS)).toHaveTextContent('offers');
  fireEvent.press(screen.getByText('requests'));
  expect(current()).toHaveTextContent('requests');
  expect(open(OFFERS)).toHaveTextContent('offers');
  expect(open({})).toHaveTextContent('offers');
  expect(open({ tab_id: 'unknown' })).toHaveTextContent('requests');
});
