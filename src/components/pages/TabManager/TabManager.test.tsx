import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, type ComponentProps } from 'react';
import { RefreshControl, Text } from 'react-native';

import { registerPageHitSender } from '#/navigation/navigate';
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

const shown = () => CONTENTS.filter((text) => screen.queryByText(text));
const highlighted = () => screen.queryAllByRole('tab', { selected: true });

it.each([
  ['portfolio', ['Мои займы'], 1],
  ['MARKET', ['Заявки'], 1],
  ['archive', ['Старые займы'], 0],
  ['unknown', [], 0],
  [undefined, [], 0],
])('the id %s shows %j', (activeTabId, contents, highlights) => {
  render(<TabManager activeTabId={activeTabId}>{TABS}</TabManager>);
  expect(shown()).toEqual(contents);
  expect(highlighted()).toHaveLength(highlights);
  expect(screen.getAllByRole('tab').length).toBe(2);
});

describe('a press', () => {
  const sendPageHit = jest.fn();
  beforeEach(() => registerPageHitSender(sendPageHit));
  afterEach(() => registerPageHitSender(undefined));

  const open = (props: ComponentProps<typeof TabManager>) => (
    <Stack screens={{ company: <TabManager {...props}>{TABS}</TabManager> }} />
  );

  it('shows the tab, until the owner names another one', () => {
    const { rerender } = render(open({ activeTabId: 'portfolio' }));
    fireEvent.press(screen.getByText('Рынок'));
    expect(shown()).toEqual(['Заявки']);
    rerender(open({ activeTabId: 'portfolio', white: true }));
    expect(shown()).toEqual(['Заявки']);
    rerender(open({ activeTabId: 'archive' }));
    expect(shown()).toEqual(['Старые займы']);
    expect(sendPageHit.mock.calls).toEqual([['company/market']]);
  });

  it('is left to an owner who wants to know of it', () => {
    const onChange = jest.fn();
    const { rerender } = render(open({ activeTabId: 'portfolio', onChange }));
    fireEvent.press(screen.getByText('Рынок'));
    expect(onChange.mock.calls).toEqual([['market']]);
    expect(shown()).toEqual(['Мои займы']);
    expect(sendPageHit).toHaveBeenLastCalledWith('company/market');
    rerender(open({ activeTabId: 'market', onChange }));
    expect(shown()).toEqual(['Заявки']);
  });
});

const events: string[] = [];

type DataProps = { name: string; setRefreshControl?: SetRefreshControl };

function Data({ name, setRefreshControl }: DataProps) {
  useTabRefresh(setRefreshControl, name === 'Рынок', () => events.push(`load ${name}`));
  useEffect(() => {
    events.push(`open ${name}`);
    return () => void events.push(`close ${name}`);
  }, [name]);
  return null;
}

it("loads the open tab's own data when it is pulled down", () => {
  render(
    <TabManager itemsType="button" activeTabId="portfolio">
      <TabContainer id="portfolio" title="Портфель" component={Data} name="Портфель" />
      <TabContainer id="market" title="Рынок" component={Data} name="Рынок" />
      <TabContainer id="faq" title="Помощь" />
      <TabContainer id="list" title="Список" component={Data} name="Список" withoutScroll />
    </TabManager>,
  );
  const control = () => screen.UNSAFE_queryByType(RefreshControl)?.props;
  const pull = () => act(() => void control()?.onRefresh());
  const open = (title: string) => fireEvent.press(screen.getByText(title));

  pull();
  open('Рынок');
  expect(control()?.refreshing).toBe(true);
  pull();
  open('Помощь');
  expect(control()).toBeUndefined();
  open('Портфель');
  expect(control()?.refreshing).toBe(false);
  pull();
  open('Список');
  expect(control()).toBeUndefined();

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
