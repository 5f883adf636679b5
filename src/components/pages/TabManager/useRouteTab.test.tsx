import { act, renderHook } from '@testing-library/react-native';

import { useRouteTab } from './useRouteTab';

const IDS = ['requests', 'offers', 'orders'];

const navigation = { getState: () => ({ key: 'tabs', routes: [] }) };

const screenWith = (params?: { tab_id?: string }) =>
  ({ navigation, route: { key: 'market', name: 'market', params } }) as unknown as Parameters<
    typeof useRouteTab
  >[0];

it('a route opens its tab each time that it is opened, and the first one if there is no such tab', () => {
  const { result, rerender } = renderHook(
    (params: { tab_id?: string } | undefined) => useRouteTab(screenWith(params), IDS),
    { initialProps: undefined },
  );
  const open = (params?: { tab_id?: string }) => {
    rerender(params as undefined);
    return result.current.activeTabId;
  };
  expect(result.current.activeTabId).toBe('requests');
  expect(open({ tab_id: 'OFFERS' })).toBe('offers');
  act(() => result.current.onChange('orders'));
  expect(result.current.activeTabId).toBe('orders');
  expect(open({ tab_id: 'offers' })).toBe('offers');
  expect(open({})).toBe('offers');
  expect(open({ tab_id: 'unknown' })).toBe('requests');
});
