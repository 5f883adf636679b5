import {
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
  type DependencyList,
} from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

import { useOptionalInterval } from '../../utils/useInterval';

import { differenceOf, type WindowRect } from './rects';

type LayoutCallback = (event: LayoutChangeEvent) => void;

type Measurable = Pick<View, 'measureInWindow'>;

/** Nothing tells that a page has been scrolled or drawn anew around a view. */
const PERIOD = 500;

/** Phones name the view on the event itself, browsers within it. */
const viewOf = ({ currentTarget, nativeEvent }: LayoutChangeEvent) =>
  (currentTarget ?? (nativeEvent as { target?: unknown }).target) as Measurable | undefined;

/** Follows a view in the window while active. Changes up to the tolerance, summed over all values, count as none. */
function useMeasuredRect(isActive: boolean, tolerance: number) {
  const [view, setView] = useState<Measurable>();
  const [rect, setRect] = useState<WindowRect>();

  const measure = useCallback(
    (measured: Measurable) =>
      measured.measureInWindow((...place) => {
        const [x, y, width, height] = place.map(Math.round) as [number, number, number, number];
        const next = { x, y, width, height };
        setRect((last) => (last && differenceOf(last, next) <= tolerance ? last : next));
      }),
    [tolerance],
  );
  const measureAgain = useEffectEvent(() => view && measure(view));

  useEffect(() => {
    if (isActive) {
      measureAgain();
    }
  }, [isActive]);
  useOptionalInterval(() => view && measure(view), isActive && view !== undefined, PERIOD, [view]);

  const onLayout = useCallback<LayoutCallback>(
    (event) => {
      const laidOut = viewOf(event);
      if (laidOut?.measureInWindow) {
        setView(laidOut);
        measure(laidOut);
      }
    },
    [measure],
  );
  return [rect, onLayout] as const;
}

/** Where the view is whose layout event gets the returned callback; followed while active. */
export const useRectBinding = (active: boolean) => useMeasuredRect(active, 0);

/**
 * The same for who hands out a layout callback of an own shape, which `factory` makes: a list measures one of its rows.
 * A trembling row moves nothing.
 */
export function useCustomRectBinding<Handler>(
  factory: (measure: LayoutCallback) => Handler,
  dependencies: DependencyList = [],
): [WindowRect | undefined, Handler] {
  const [rect, onLayout] = useMeasuredRect(true, 2);
  const handler = useMemo(
    () => factory(onLayout),
    // eslint-disable-next-line react/use-memo, react-hooks/exhaustive-deps -- the caller names them
    [onLayout, ...dependencies],
  );
  return [rect, handler];
}
