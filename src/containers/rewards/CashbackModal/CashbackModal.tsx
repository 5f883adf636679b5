import { useEffect, useState } from 'react';

import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { Modal } from '#/components/windows/Modal/Modal';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { accountFeaturesHandler, infoHandler } from '#/state/account';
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

import { getQuestion } from './cashbackChoice';
import { CashbackSheet } from './CashbackSheet';
import { ConfirmPopup, NotePopup, RulesPopup } from './popups';
import { useCashbackDraft } from './useCashbackDraft';
import { useViewEvents } from './useViewEvents';

const FORMS = [accountCashbackChooseHandler, accountCashbackEditHandler];

const options = {
  selectors: {
    isOpen: accountCashbackModalHandler.isOpen,
    offer: accountCashbackHandler.selector,
    accountType: (state: StoreState) => infoHandler.selector(state)?.account_type,
    features: (state: StoreState) => accountFeaturesHandler.selector(state)?.features,
    hasStrategy: (state: StoreState) =>
      Boolean(autoInvestSettingsHandler.selector(state)?.strategy),
    isBusy: (state: StoreState) => FORMS.some(({ formBusy }) => formBusy(state)),
    isSubmitting: (state: StoreState) =>
      FORMS.some(({ formSubmitting }) => formSubmitting(state) === true),
    error: (state: StoreState) => FORMS.map(({ formError }) => formError(state)).find(Boolean),
  },
  dispatch: {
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

function Cashback(props: BoundProps<typeof options>) {
  const { offer, hasStrategy, isBusy, isSubmitting, error } = props;
  const { close, choose, edit, sendSimpleEvent: send } = props;
  const isOpen = props.isOpen === true;
  const { choice, setHeight, scrollTarget, select, switchExtra, forget } = useCashbackDraft(props);
  const [popup, setPopup] = useState<'rules' | 'note' | 'confirm'>();
  // The rules take the window's place while they are read.
  const openState = useModalManagerOpenState('cashback', isOpen && popup !== 'rules');
  /** What the investor was last asked to confirm. */
  const [asked, setAsked] = useState<object>();
  useViewEvents(openState === true, send);
  // The app removes the window to ask for the PIN. It would cover home afterwards.
  useEffect(() => () => close(), [close]);

  // If another choice is stored meanwhile, or the offer changes, there is something else to confirm, or nothing at all.
  const question = offer && choice ? getQuestion(offer, choice) : undefined;
  if ((popup === 'note' || popup === 'confirm') && !equals(question, asked)) {
    setPopup(undefined);
  }

  if (!isOpen) {
    if (popup) {
      setPopup(undefined);
    }
    return null;
  }

  function closeAll() {
    close();
    forget();
  }

  function ask(next: 'note' | 'confirm') {
    setAsked(question);
    setPopup(next);
  }

  function askToConfirm() {
    send('investor-cashback--complete-click');
    ask('confirm');
  }

  function startEdit() {
    const isReached = (offer?.active_amount ?? 0) > (choice?.stored?.min_amount ?? 0);
    ask(isReached ? 'note' : 'confirm');
  }

  function submit() {
    setPopup(undefined);
    if (choice?.canEdit) {
      edit(choice.selection);
    } else {
      send('investor-cashback--confirm');
      choose(choice?.selection);
    }
  }

  function openRules() {
    send('investor-cashback--more-click');
    setPopup('rules');
  }

  const isConfirming = popup === 'confirm';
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
            isBusy={isBusy}
            isSubmitting={isSubmitting}
            error={error}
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
          isBusy={isBusy}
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
          isBusy={isBusy}
          onConfirm={submit}
          onClose={() => setPopup(undefined)}
        />
      )}
      {offer && (
        <RulesPopup
          isOpen={popup === 'rules'}
          cashback={offer}
          send={send}
          onClose={() => setPopup(undefined)}
        />
      )}
    </>
  );
}

/** The window in which the investor chooses the category of the month's cashback, and later sees their progress. */
export const CashbackModal = connectFunctionalComponent(Cashback, options);
