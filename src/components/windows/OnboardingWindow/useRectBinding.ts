import { useCallback, useEffect, useMemo, useState, type DependencyList } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

import { useDataRef } from '#/utils/useDataRef';

import { differenceOf, type WindowRect } from './rects';

type LayoutCallback = (event: LayoutChangeEvent) => void;

type Measurable = Pick<View, 'measureInWindow'>;

/** Nothing tells that a page has been scrolled or drawn anew around a view. */
const PERIOD = 500;
/** A view that has just moved probably moves on. */
const PERIOD_WHILE_MOVING = 50;

/** Phones name the view on the event itself, browsers within it. */
const viewOf = ({ currentTarget, nativeEvent }: LayoutChangeEvent) =>
  (currentTarget ?? (nativeEvent as { target?: unknown }).target) as Measurable | undefined;

/** Follows a view in the window while active. Changes up to the tolerance, summed over all values, count as none. */
function useMeasuredRect(isActive: boolean, tolerance: number) {
  const [view, setView] = useState<Measurable>();
  const [rect, setRect] = useState<WindowRect>();
  const isActiveRef = useDataRef(isActive);

  const measure = useCallback(
    (measured: Measurable) =>
      measured.measureInWindow((...place) => {
        const [x, y, width, height] = place.map(Math.round) as [number, number, number, number];
        const next = { x, y, width, height };
        if (isActiveRef.current) {
          setRect((last) => (last && differenceOf(last, next) <= tolerance ? last : next));
        }
      }),
    [isActiveRef, tolerance],
  );

  useEffect(() => {
    if (!isActive || !view) {
      return undefined;
    }
    measure(view);
    const timer = setInterval(() => measure(view), PERIOD);
    return () => clearInterval(timer);
  }, [isActive, view, measure]);

  // Where the view was is of no use to who asks again later: the page may have been scrolled.
  useEffect(() => (isActive ? () => setRect(undefined) : undefined), [isActive]);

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
  return { view, rect, measure, onLayout };
}

/**
 * Where the view is whose layout event gets the returned callback; followed while active. The last of what it gives says
 * whether the first measurement is still to come.
 */
export function useRectBinding(active: boolean) {
  const { view, rect, measure, onLayout } = useMeasuredRect(active, 0);
  useEffect(() => {
    if (!rect || !view) {
      return undefined;
    }
    const timer = setTimeout(() => measure(view), PERIOD_WHILE_MOVING);
    return () => clearTimeout(timer);
  }, [rect, view, measure]);
  return [rect, onLayout, active && view !== undefined && !rect] as const;
}

/**
 * The same for who hands out a layout callback of an own shape, which `factory` makes: a list measures one of its rows.
 * A trembling row moves nothing. The row must not be `collapsable`: Android would leave it out, and never measure it.
 */
export function useCustomRectBinding<Handler>(
  factory: (measure: LayoutCallback) => Handler,
  dependencies: DependencyList = [],
): [WindowRect | undefined, Handler] {
  // Measured seldom, also while the list is scrolled: each new place draws the list again.
  const { rect, onLayout } = useMeasuredRect(true, 2);
  const handler = useMemo(
    () => factory(onLayout),
    // eslint-disable-next-line react/use-memo, react-hooks/exhaustive-deps -- the caller names them
    [onLayout, ...dependencies],
  );
  return [rect, handler];
}
