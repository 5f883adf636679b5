import { useEffect, useState } from 'react';

import type { AccountData } from '#/api/profileAccount';
import { useNavigate, useScreenFocus } from '#/navigation/navigate';

/**
 * Leads to where the investor tops up their account, or first to their identification. Until the account's details are
 * here, nobody knows which of the two it is, and a press waits for them.
 */
export function useTopUp(account: AccountData | null | undefined, isLoading: boolean) {
  const navigate = useNavigate();
  const isOnScreen = useScreenFocus();
  const [isWaiting, setWaiting] = useState(false);
  const isUnknown = !account && isLoading;
  const target = account?.status?.qualification?.wizard ? 'add-funds' : 'qualification';

  // Who has gone elsewhere meanwhile isn't called back.
  if (isWaiting && !isOnScreen) {
    setWaiting(false);
  }
  useEffect(() => {
    if (isWaiting && !isUnknown) {
      // eslint-disable-next-line react/set-state-in-effect -- the wait is over; the screen is about to be covered
      setWaiting(false);
      navigate(target);
    }
  }, [isWaiting, isUnknown, navigate, target]);
  return { isWaiting, topUp: () => (isUnknown ? setWaiting(true) : navigate(target)) };
}
