import { useEffect, useEffectEvent } from 'react';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { closeScreen, type ScreenProps } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type modalHandler,
} from '#/state/framework';
import { useEver } from '#/utils/useEver';

type WindowHandler = Pick<ReturnType<typeof modalHandler>, 'isOpen' | 'open' | 'close'>;

/**
 * Makes the screen of a route that leads to a window, for notifications. It opens the window when it appears, and closes
 * together with it. The window itself is one of the investor's windows, and not part of the screen.
 */
export function screenOfWindow(handler: WindowHandler) {
  const options = {
    selectors: { isOpen: handler.isOpen },
    modals: { window: handler },
  } satisfies ConnectOptions;

  function WindowScreen(screen: ScreenProps & BoundProps<typeof options>) {
    const { isOpen, open_window: open } = screen;
    useEffect(() => open(), [open]);

    const isOver = useEver(isOpen === true) && isOpen !== true;
    // The closing window may have led on to another screen, which then stays.
    const close = useEffectEvent(() => closeScreen(screen));
    useEffect(() => {
      if (isOver) {
        close();
      }
    }, [isOver]);
    return <BlankPage white />;
  }
  return connectFunctionalComponent(WindowScreen, options);
}
