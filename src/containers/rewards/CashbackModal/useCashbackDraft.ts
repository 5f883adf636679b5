import { useCallback, useMemo, useRef, useState } from 'react';

import type { AccountCashback } from '#/api/rewards';
import { AccountFeaturesType, type CashbackSelectionType } from '#/state/account/enums';

import { continueDraft, readCashbackChoice, type CashbackDraft } from './cashbackChoice';

type Given = {
  offer: AccountCashback | null;
  features: readonly string[] | undefined;
  sendSimpleEvent: (name: string) => void;
};

/**
 * Keeps what the investor has pressed. This isn't in the window's content, which is gone while the rules are read, and
 * begins anew each time that the window reappears on iOS.
 */
export function useCashbackDraft({ offer, features, sendSimpleEvent: send }: Given) {
  const [draft, setDraft] = useState<CashbackDraft>();
  const contentHeight = useRef<number>(undefined);
  const [scrollTarget, setScrollTarget] = useState<number>();
  const hasAutoscroll = features?.includes(AccountFeaturesType.CASHBACK_MODAL_AUTOSCROLL);

  const change = useCallback(
    (changes: Partial<CashbackDraft>) =>
      setDraft((now) => (offer ? { ...continueDraft(offer, now), ...changes } : now)),
    [offer],
  );
  const select = useCallback(
    (condition_id: number, type: CashbackSelectionType) => {
      if (hasAutoscroll) {
        setScrollTarget((target) => target ?? contentHeight.current);
      }
      send('investor-cashback--item-click');
      change({ cell: { condition_id, type } });
    },
    [change, hasAutoscroll, send],
  );

  function switchExtra(isExtra: boolean) {
    if (isExtra && !offer?.selection) {
      send('investor-cashback--extra-enabled');
    }
    change({ isExtra });
  }

  function forget() {
    setDraft((now) => (offer?.selection || !now ? undefined : { ...now, cell: undefined }));
    setScrollTarget(undefined);
    contentHeight.current = undefined;
  }

  const choice = useMemo(
    () => (offer ? readCashbackChoice(offer, draft, features) : undefined),
    [offer, draft, features],
  );
  const setHeight = (height: number) => {
    contentHeight.current = height;
  };
  return { choice, setHeight, scrollTarget, select, switchExtra, forget };
}
