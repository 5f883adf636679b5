/*
 * Checks which content `TabManager` mounts, who decides on the open tab, and how pulling down
 * reaches a tab's data. Simple tabs with texts serve the first two parts. The last part uses a
 * component that logs its mounting, unmounting and loading to a shared list, so that the order of
 * these events can be compared as a whole.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, type ComponentProps } from 'react';
import { RefreshControl, Text } from 'react-native';

import { registerPageHitSender } from '#/routing/navigate';
import { Stack } from '#test/stack';

import { TabContainer, type SetRefreshControl } from './TabContainer';
import { TabManager } from './TabManager';
import { useTabRefresh } from './useTabRefresh';

const TABS = [
  <TabContainer key="1" id="portfolio" title="Портфель">
    <Text>Мои займы</Text>
  </TabContainer>,
  <TabContainer key="2" id="market" title="Рынок">
    <Text>Заявки</Text>
  </TabContainer>,
  <TabContainer key="3" id="archive" title="Архив" visible={false}>
    <Text>Старые займы</Text>
  </TabContainer>,
];

const CONTENTS = ['Мои займы', 'Заявки', 'Старые займы'];

/**
 * Returns all mounted contents, not just the first, so a tab that wrongly stayed mounted would
 * show up in the comparison.
 */
const shown = () => CONTENTS.filter((text) => screen.queryByText(text));
const highlighted = () => screen.queryAllByRole('tab', { selected: true });

it.each([
  { name: 'a tab by its id', id: 'portfolio', contents: ['Мои займы'], highlights: 1 },
  { name: 'a tab by its id in capitals', id: 'MARKET', contents: ['Заявки'], highlights: 1 },
  {
    name: 'a tab that is not in the strip',
    id: 'archive',
    contents: ['Старые займы'],
    highlights: 0,
  },
  {
    name: 'a tab of a strip of buttons',
    id: 'market',
    itemsType: 'button' as const,
    contents: ['Заявки'],
    highlights: 1,
  },
  { name: 'nothing for an unknown id', id: 'unknown', contents: [], highlights: 0 },
  { name: 'nothing without an id', id: undefined, contents: [], highlights: 0 },
])('shows $name', ({ id, itemsType, contents, highlights }) => {
  render(
    <TabManager activeTabId={id} itemsType={itemsType}>
      {TABS}
    </TabManager>,
  );
  expect(shown()).toEqual(contents);
  // An open tab that is left out of the strip has nothing to highlight, so `archive` expects its
  // content but 0 highlights.
  expect(highlighted()).toHaveLength(highlights);
  // Three tabs are given, but `archive` has `visible={false}`, which leaves two in the strip
  // whatever is open.
  expect(screen.getAllByRole('tab').length).toBe(2);
});

describe('a press on a tab', () => {
  const sendPageHit = jest.fn();
  // The sender is registered globally, so it is removed after each test to keep later ones from
  // reporting to this mock.
  beforeEach(() => registerPageHitSender(sendPageHit));
  afterEach(() => registerPageHitSender(undefined));

  // The stack supplies the current route, whose name `company` becomes the first half of the
  // reported page hit.
  const open = (props: ComponentProps<typeof TabManager>) => (
    <Stack screens={{ company: <TabManager {...props}>{TABS}</TabManager> }} />
  );

  it('opens it, until the owner changes activeTabId', () => {
    const { rerender } = render(open({ activeTabId: 'portfolio' }));
    fireEvent.press(screen.getByText('Рынок'));
    expect(shown()).toEqual(['Заявки']);
    // Only `white` differs here. The pressed tab must survive a redraw that leaves `activeTabId`
    // as it was.
    rerender(open({ activeTabId: 'portfolio', white: true }));
    expect(shown()).toEqual(['Заявки']);
    rerender(open({ activeTabId: 'archive' }));
    expect(shown()).toEqual(['Старые займы']);
    // One press gives one hit; opening `archive` through the property isn't reported.
    expect(sendPageHit.mock.calls).toEqual([['company/market']]);
  });

  it('is only reported to an owner with onChange, who decides which tab is open', () => {
    const onChange = jest.fn();
    const { rerender } = render(open({ activeTabId: 'portfolio', onChange }));
    fireEvent.press(screen.getByText('Рынок'));
    expect(onChange.mock.calls).toEqual([['market']]);
    // The press alone changes nothing on the screen, since the owner hasn't passed a new
    // `activeTabId` yet.
    expect(shown()).toEqual(['Мои займы']);
    expect(sendPageHit).toHaveBeenLastCalledWith('company/market');
    rerender(open({ activeTabId: 'market', onChange }));
    expect(shown()).toEqual(['Заявки']);
  });
});

const events: string[] = [];

/**
 * `setRefreshControl` is optional because a tab with `withoutScroll` doesn't get one.
 */
type DataProps = { name: string; setRefreshControl?: SetRefreshControl };

function Data({ name, setRefreshControl }: DataProps) {
  // Only the market tab claims to be loading, which lets the test tell whose state the control
  // shows.
  useTabRefresh(setRefreshControl, name === 'Рынок', () => events.push(`load ${name}`));
  useEffect(() => {
    events.push(`open ${name}`);
    return () => void events.push(`close ${name}`);
  }, [name]);
  return null;
}

it('pulling a page down reloads the data of the open tab, if that can be reloaded', () => {
  render(
    <TabManager itemsType="button" activeTabId="portfolio">
      <TabContainer id="portfolio" title="Портфель" component={Data} name="Портфель" />
      <TabContainer id="market" title="Рынок" component={Data} name="Рынок" />
      <TabContainer id="faq" title="Помощь" />
      <TabContainer id="list" title="Список" component={Data} name="Список" withoutScroll />
    </TabManager>,
  );
  const control = () => screen.UNSAFE_queryByType(RefreshControl)?.props;
  // Does nothing if no control is mounted.
  const pull = () => act(() => void control()?.onRefresh());
  const open = (title: string) => fireEvent.press(screen.getByText(title));

  pull();
  open('Рынок');
  expect(control()?.refreshing).toBe(true);
  pull();
  open('Помощь');
  // This tab has no component that could set a control, so the one of the market tab must be gone.
  expect(control()).toBeUndefined();
  open('Портфель');
  expect(control()?.refreshing).toBe(false);
  pull();
  open('Список');
  expect(control()).toBeUndefined();

  // The list ends without a closing event because the last tab is still mounted at this point.
  expect(events).toEqual([
    'open Портфель',
    'load Портфель',
    'close Портфель',
    'open Рынок',
    'load Рынок',
    'close Рынок',
    'open Портфель',
    'load Портфель',
    'close Портфель',
    'open Список',
  ]);
});
