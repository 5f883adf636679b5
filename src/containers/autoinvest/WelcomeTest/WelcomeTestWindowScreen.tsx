import { useEffect, useEffectEvent } from 'react';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { closeScreen, type ScreenProps } from '#/navigation/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { welcomeTestModalHandler } from '#/state/tests';
import { useEver } from '#/utils/useEver';

const options = {
  selectors: { isOpen: welcomeTestModalHandler.isOpen },
  modals: { test: welcomeTestModalHandler },
} satisfies ConnectOptions;

function WindowScreen(screen: ScreenProps<'tests-welcome'> & BoundProps<typeof options>) {
  const { isOpen, open_test: open } = screen;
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

/** The screen behind the window of the welcome test, for notifications that lead to the test. */
export const WelcomeTestWindowScreen = connectFunctionalComponent(WindowScreen, options);
