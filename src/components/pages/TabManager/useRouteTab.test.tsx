/*
 * Opens screens through real navigation and checks which tab `useRouteTab` chooses. `Market`
 * stands for a screen with one set of tabs, `Company` for one whose tabs belong to a changing
 * item.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';
import { navigate, type ScreenProps } from '#/routing/navigate';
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

/** A screen that shows one of many things. */
function Company() {
  const props = {
    route: useRoute(),
    navigation: useNavigation(),
  } as unknown as ScreenProps<'company'>;
  const { loan_id } = props.route.params ?? {};
  // Shows just the id of the open tab, as no strip is needed to check it.
  return <Text>{useRouteTab(props, IDS, { item: loan_id }).activeTabId}</Text>;
}

it('another thing on the same screen begins with the first tab, unless its route names one', () => {
  render(<Stack screens={{ home: <></>, company: <Company /> }} />);
  const open = (loan_id: number, tab_id?: string) =>
    act(() => void navigate('company', { loan_id, tab_id }));
  open(1, 'offers');
  // The same item without a named tab keeps the open one; item 2 below starts again with
  // `requests`.
  open(1);
  expect(screen.getByText('offers')).toBeOnTheScreen();
  open(2);
  expect(screen.getByText('requests')).toBeOnTheScreen();
  open(3, 'offers');
  expect(screen.getByText('offers')).toBeOnTheScreen();
});

/**
 * The capitals check that letter case is ignored. Both openings share this object, so the second
 * must reopen the tab although its parameters are the same.
 */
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
  // A route that names no tab leaves the open one alone, whereas an unknown name falls back to the
  // first.
  expect(open({})).toHaveTextContent('offers');
  expect(open({ tab_id: 'unknown' })).toHaveTextContent('requests');
});
