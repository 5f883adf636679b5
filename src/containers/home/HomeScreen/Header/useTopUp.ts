import { useEffect, useState } from 'react';

import type { AccountData } from '#/api/profileAccount';
import { useNavigate, useScreenFocus } from '#/routing/navigate';

/**
 * Opens the screen for topping up, or the identification if the investor hasn't finished that. The account's details
 * tell which of the two, so a press waits until they are loaded.
 */
export function useTopUp(account: AccountData | null | undefined, isLoading: boolean) {
  const navigate = useNavigate();
  const isOnScreen = useScreenFocus();
  const [isWaiting, setWaiting] = useState(false);
  const isUnknown = !account && isLoading;
  const target = account?.status?.qualification?.wizard ? 'add-funds' : 'qualification';

  // An investor who has opened another screen while waiting stays there.
  if (isWaiting && !isOnScreen) {
    setWaiting(false);
  }
  useEffect(() => {
    if (isWaiting && !isUnknown) {
      // eslint-disable-next-line react/set-state-in-effect -- the wait is over, and the next screen covers this one
      setWaiting(false);
      navigate(target);
    }
  }, [isWaiting, isUnknown, navigate, target]);
  return { isWaiting, topUp: () => (isUnknown ? setWaiting(true) : navigate(target)) };
}
