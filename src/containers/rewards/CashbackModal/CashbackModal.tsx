import { useCallback, useMemo, useRef, useState } from 'react';

import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { Modal } from '#/components/windows/Modal/Modal';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { accountFeaturesHandler, infoHandler } from '#/state/account';
import { AccountFeaturesType, type CashbackSelectionType } from '#/state/account/enums';
import {
  accountCashbackChooseHandler,
  accountCashbackEditHandler,
  accountCashbackHandler,
  accountCashbackModalHandler,
} from '#/state/account_cashback';
import { autoInvestSettingsHandler } from '#/state/autoinvest';
import { sendSimpleEvent } from '#/state/events';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { equals } from '#/utils/equals';

import { continueDraft, readCashbackChoice, type CashbackDraft } from './cashbackChoice';
import { CashbackSheet } from './CashbackSheet';
import { ConfirmPopup, NotePopup, RulesPopup } from './popups';
import { useViewEvents } from './useViewEvents';

const { formSubmitting: isChoosing, formError: getChooseError } = accountCashbackChooseHandler;
const { formSubmitting: isEditing, formError: getEditError } = accountCashbackEditHandler;

const options = {
  selectors: {
    isOpen: accountCashbackModalHandler.isOpen,
    offer: accountCashbackHandler.selector,
    accountType: (state: StoreState) => infoHandler.selector(state)?.account_type,
    features: (state: StoreState) => accountFeaturesHandler.selector(state)?.features,
    hasStrategy: (state: StoreState) =>
      Boolean(autoInvestSettingsHandler.selector(state)?.strategy),
    isSubmitting: (state: StoreState) => isChoosing(state) === true || isEditing(state) === true,
    chooseError: (state: StoreState) => getChooseError(state),
    editError: (state: StoreState) => getEditError(state),
  },
  dispatch: {
    open: accountCashbackModalHandler.open,
    close: accountCashbackModalHandler.close,
    choose: accountCashbackChooseHandler.submit,
    edit: accountCashbackEditHandler.submit,
    sendSimpleEvent,
  },
  fetch: {
    offer: accountCashbackHandler,
    info: infoHandler,
    features: accountFeaturesHandler,
    settings: autoInvestSettingsHandler,
  },
} satisfies ConnectOptions;

/**
 * Keeps what the investor has pressed. This isn't in the window's content, which is gone while the rules are read, and
 * begins anew each time that the window reappears on iOS.
 */
function useDraft({ offer, features, sendSimpleEvent: send }: BoundProps<typeof options>) {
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

function Cashback(props: BoundProps<typeof options>) {
  const { offer, hasStrategy, isSubmitting, chooseError, editError } = props;
  const { open, close, choose, edit, sendSimpleEvent: send } = props;
  const isOpen = props.isOpen === true;
  const openState = useModalManagerOpenState('cashback', isOpen);
  const { choice, setHeight, scrollTarget, select, switchExtra, forget } = useDraft(props);
  const [popup, setPopup] = useState<'rules' | 'note' | 'confirm'>();
  /** The stored choice when the last request was sent. */
  const [storedBefore, setStoredBefore] = useState(offer?.selection);
  useViewEvents(openState === true, send);

  if (!isOpen && popup !== 'rules') {
    if (popup) {
      setPopup(undefined);
    }
    return null;
  }

  function closeAll() {
    close();
    forget();
  }

  function askToConfirm() {
    send('investor-cashback--complete-click');
    setPopup('confirm');
  }

  function startEdit() {
    const isReached = (offer?.active_amount ?? 0) > (choice?.stored?.min_amount ?? 0);
    setPopup(isReached ? 'note' : 'confirm');
  }

  function submit() {
    setPopup(undefined);
    setStoredBefore(offer?.selection);
    if (choice?.canEdit) {
      edit(choice.selection);
    } else {
      send('investor-cashback--confirm');
      choose(choice?.selection);
    }
  }

  function openRules() {
    send('investor-cashback--more-click');
    close();
    setPopup('rules');
  }

  function closeRules() {
    setPopup(undefined);
    open();
  }

  // If a choice turns out to be stored meanwhile, there is nothing left to confirm.
  const isConfirming = popup === 'confirm' && choice?.selection !== undefined && !choice.isFinal;
  // A request whose answer was lost has succeeded after all if another choice is stored by now.
  const hasFailed = equals(offer?.selection, storedBefore);
  return (
    <>
      <Modal
        isShared
        // Null hides the window behind the next one, and keeps it.
        isOpen={openState && isConfirming ? null : openState}
        onClose={closeAll}
        accessibilityLabel="Кэшбек месяца"
        wide
        small={!offer}
      >
        {offer && choice ? (
          <CashbackSheet
            cashback={offer}
            choice={choice}
            accountType={props.accountType}
            hasStrategy={hasStrategy}
            isSubmitting={isSubmitting}
            error={hasFailed ? (chooseError ?? editError) : undefined}
            onHeight={setHeight}
            scrollTarget={scrollTarget}
            onSelect={select}
            onExtraChange={switchExtra}
            onMore={openRules}
            onDone={askToConfirm}
            onEdit={startEdit}
            onClose={closeAll}
          />
        ) : (
          <ContentLoader />
        )}
        <NotePopup
          isOpen={popup === 'note'}
          isEnabled={hasStrategy}
          isSubmitting={isSubmitting}
          onConfirm={askToConfirm}
          onClose={() => setPopup(undefined)}
        />
      </Modal>
      {/* Mounted anew each time, so that the countdown in it begins anew even after a quick return. */}
      {offer && choice && isConfirming && (
        <ConfirmPopup
          isOpen={openState}
          cashback={offer}
          choice={choice}
          isSubmitting={isSubmitting}
          onConfirm={submit}
          onClose={() => setPopup(undefined)}
        />
      )}
      {offer && (
        <RulesPopup isOpen={popup === 'rules'} cashback={offer} send={send} onClose={closeRules} />
      )}
    </>
  );
}

/** The window in which the investor chooses the category of the month's cashback, and later sees their progress. */
export const CashbackModal = connectFunctionalComponent(Cashback, options);
