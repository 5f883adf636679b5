import { useLayoutEffect, useRef, useState } from 'react';
import { Dimensions, Keyboard, type View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { useIsUnderWindow } from '#/components/windows/NativeWindow/AboveWindows';
import { useScreenFocus } from '#/routing/navigate';
import { closeConnectionToast } from '#/state/framework';
import { isConnectionToastShown } from '#/state/framework/toasts';

/** The lower edge of what can be seen. Browsers make room for their keyboard, and don't measure it. */
const getBottom = () => Keyboard.metrics?.()?.screenY ?? Dimensions.get('window').height;

type Options = {
  /**
   * Also removes a toast that comes while the message stands there. A screen asks for several things at once, and each
   * that fails brings a toast. A refused form doesn't need this: its own toast comes first, and a later one is about
   * other data.
   */
  removesLaterToasts?: boolean;
};

/** Milliseconds after which a message looks again whether it has come into sight. */
const LOOK_INTERVAL = 300;

/**
 * For a message that stands where something has failed. The same failure has brought a toast, which says no more and lies
 * over the screen's buttons. That toast is removed as soon as the message is in sight. Returns the ref of the message's
 * view.
 */
export function useFailureReport({ removesLaterToasts = false }: Options = {}) {
  const dispatch = useDispatch();
  const isUnderWindow = useIsUnderWindow();
  const isOnScreen = useScreenFocus() && !isUnderWindow;
  const hasToast = useSelector(isConnectionToastShown);
  const [hasFirstToast, setFirstToast] = useState(hasToast);
  if (hasFirstToast && !hasToast) {
    setFirstToast(false);
  }
  const isRepeated = removesLaterToasts ? hasToast : hasFirstToast;
  const view = useRef<View>(null);
  // In a layout effect, so that the toast doesn't flash.
  useLayoutEffect(() => {
    if (!isOnScreen || !isRepeated) {
      return undefined;
    }
    const look = () =>
      view.current?.measureInWindow((_left, top, _width, height) => {
        if (top >= 0 && top + height <= getBottom()) {
          dispatch(closeConnectionToast());
        }
      });
    look();
    // An investor may scroll to a message further down, whose button the toast would cover.
    const timer = setInterval(look, LOOK_INTERVAL);
    return () => clearInterval(timer);
  }, [dispatch, isOnScreen, isRepeated]);
  return view;
}
