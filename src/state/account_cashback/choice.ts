import {
  apiPostAccountCashbackChoose,
  apiPostAccountCashbackEdit,
  type CashbackSelection,
} from '#/api/rewards';
import { currentPlace } from '#/routing/navigate';

import { badgesConfigurationHandler } from '../badge';
import {
  addToastError,
  delayInSession,
  modalHandler,
  put,
  select,
  simpleFormHandler,
  take,
  type Step,
  type StoreState,
} from '../framework';
import { ACCESS_DENIED } from '../framework/loading/fetchState';
import { isSessionCurrent } from '../framework/store/effects';

import {
  accountCashbackConfirmModalHandler,
  accountCashbackHandler,
  getCashbackOffer,
  PREFIX,
} from './resources';

const sheet = modalHandler(PREFIX, 'cashback_modal');

/** Milliseconds between the steps after a choice, so that the investor can follow them. */
const PAUSE = 500;

/** Shows the choice at once, because the offer that is loaded again may come late or not at all. */
const noteChoice = (selection: CashbackSelection) =>
  accountCashbackHandler.updateShownSaga({ selection });

/** Leads on from the choice to the window that confirms it, unless the investor turns to something else meanwhile. */
function* confirmChoice(selection: CashbackSelection, hasGap: boolean): Step {
  const place = currentPlace();
  yield* delayInSession(PAUSE);
  const isWatched = yield* select(sheet.isOpen);
  yield* put(sheet.close());
  if (hasGap) {
    yield* delayInSession(PAUSE);
  }
  yield* noteChoice(selection);
  if (isWatched && place === currentPlace()) {
    yield* put(accountCashbackConfirmModalHandler.open());
  }
}

export function* tellRefusal(error: string | undefined): Step {
  // Without access, the investor is led to the sign-in.
  if (error && error !== ACCESS_DENIED) {
    yield* put(addToastError(error));
  }
}

const isStored = ({ condition_id, type, extra }: CashbackSelection, state: StoreState) => {
  const stored = accountCashbackHandler.selector(state)?.selection;
  return stored?.condition_id === condition_id && stored.type === type && stored.extra === extra;
};

const options = {
  *onSuccess(_: unknown, selection: CashbackSelection, isThere: boolean): Step {
    if (!isThere) {
      yield* noteChoice(selection);
    }
  },
  /** A refusal closes the window. Without an answer, it stays open and says so itself. */
  *onFormError(error: string | undefined, answer: unknown, _: unknown, isThere: boolean): Step {
    if (isThere && (answer || error === ACCESS_DENIED)) {
      yield* put(sheet.close());
    }
  },
  hasErrorToast: (_: unknown, state: StoreState) => sheet.isOpen(state) !== true,
  title: 'Выбор кэшбека',
  // A category can be chosen once a month, and only be exchanged for a larger one.
  settledBy: [accountCashbackHandler],
  wasDone: isStored,
  lostText: 'Возможно, выбор уже сохранен.',
};

/** Takes a category for the month. */
export const accountCashbackChooseHandler = simpleFormHandler(
  PREFIX,
  'cashback_choose',
  apiPostAccountCashbackChoose,
  {
    ...options,
    moveOn: (_, selection) => confirmChoice(selection, true),
    onSuccessUpdate: [badgesConfigurationHandler],
  },
);

/** Exchanges the month's category for another one. */
export const accountCashbackEditHandler = simpleFormHandler(
  PREFIX,
  'cashback_edit',
  apiPostAccountCashbackEdit,
  { ...options, moveOn: (_, selection) => confirmChoice(selection, false), echo: true },
);

const forgetErrors = () => [
  accountCashbackChooseHandler.formReset(),
  accountCashbackEditHandler.formReset(),
];

/**
 * The window in which the investor chooses the month's cashback. It opens without the error of its last visit. The answer to
 * a choice from before it was closed leads nowhere.
 */
export const accountCashbackModalHandler = {
  ...sheet,
  open: () => ({ ...sheet.open(), followedBy: forgetErrors() }),
  close: () => ({ ...sheet.close(), followedBy: forgetErrors() }),
};

/** Loads the offer if the window has opened without one. If none comes, the window closes, and doesn't open later. */
export function* provideOffer(): Step {
  if (yield* select(getCashbackOffer)) {
    return;
  }
  const { FETCH_DONE, FETCH_ERROR, fetchUpdate, isFetching, refusal } = accountCashbackHandler;
  if (!(yield* select(isFetching))) {
    yield* put(fetchUpdate());
  }
  do {
    yield* take(({ type }) => type === FETCH_DONE || type === FETCH_ERROR);
    // After a global reset, an earlier request ends without an outcome while the next one is already running.
  } while (yield* select(isFetching));
  const isMissed = (yield* select(sheet.isOpen)) && !(yield* select(getCashbackOffer));
  if (isMissed && (yield* isSessionCurrent())) {
    yield* put(sheet.close());
    yield* tellRefusal(yield* select(refusal));
  }
}
