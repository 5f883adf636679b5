import { useLayoutEffect, useRef } from 'react';
import { Dimensions, Keyboard, type View } from 'react-native';
import { useStore } from 'react-redux';

import { useScreenFocus } from '#/navigation/navigate';
import { closeConnectionToast, type StoreState } from '#/state/framework';
import { isMaintenanceToastShown } from '#/state/framework/apiErrors';

/** The lower edge of what can be seen. Browsers make room for their keyboard, and don't measure it. */
const getBottom = () => Keyboard.metrics?.()?.screenY ?? Dimensions.get('window').height;

/**
 * For a message that stands where something has failed. The same failure has brought the toast about maintenance, which
 * says no more. That toast is removed if the message appears in sight. Returns the ref of the message's view.
 */
export function useFailureReport() {
  const { dispatch, getState } = useStore<StoreState>();
  const isOnScreen = useScreenFocus();
  const view = useRef<View>(null);
  // In a layout effect, so that the toast doesn't flash.
  useLayoutEffect(() => {
    if (isOnScreen && isMaintenanceToastShown(getState())) {
      view.current?.measureInWindow((_left, top, _width, height) => {
        if (top >= 0 && top + height <= getBottom()) {
          dispatch(closeConnectionToast());
        }
      });
    }
  }, [dispatch, getState, isOnScreen]);
  return view;
}
