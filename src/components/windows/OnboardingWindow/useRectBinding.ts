import { useCallback, useEffect, useMemo, useState, type DependencyList } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

import { useDataRef } from '#/utils/useDataRef';

import { differenceOf, type WindowRect } from './rects';

type LayoutCallback = (event: LayoutChangeEvent) => void;

type Measurable = Pick<View, 'measureInWindow'>;

/** Milliseconds between two measurements. They are repeated because no event tells that a view has been scrolled. */
const PERIOD = 500;
/** Milliseconds until the next measurement of a view that has just moved, and probably moves on. */
const PERIOD_WHILE_MOVING = 50;

/** Takes the view out of its layout event. Phones name it in the event itself, browsers in `nativeEvent`. */
const viewOf = ({ currentTarget, nativeEvent }: LayoutChangeEvent) =>
  (currentTarget ?? (nativeEvent as { target?: unknown }).target) as Measurable | undefined;

/** Measures again and again where a view is in the window. Changes of up to `tolerance` points in all are ignored. */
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

  // The old place is forgotten: the page may be scrolled before the view is measured the next time.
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
 * Follows where a view is in the window while `active`. Returns its place, the `onLayout` for the view, and whether the
 * first measurement is still to come.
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
 * `useRectBinding` for a layout callback with other parameters, which `factory` makes. A list uses it to measure one of
 * its rows. The measured view must not be `collapsable`, or Android leaves it out and it is never measured.
 */
export function useCustomRectBinding<Handler>(
  factory: (measure: LayoutCallback) => Handler,
  dependencies: DependencyList = [],
): [WindowRect | undefined, Handler] {
  // A moving row isn't measured more often than a resting one, because each new place redraws the list.
  const { rect, onLayout } = useMeasuredRect(true, 2);
  const handler = useMemo(
    () => factory(onLayout),
    // eslint-disable-next-line react/use-memo, react-hooks/exhaustive-deps -- the caller gives the dependencies
    [onLayout, ...dependencies],
  );
  return [rect, handler];
}
