import { SessionEndedError } from '#/api/client/session';
import {
  apiPostAccountCashbackChoose,
  apiPostAccountCashbackEdit,
  type CashbackSelection,
} from '#/api/rewards';

import { badgesConfigurationHandler } from '../badge';
import {
  addToastError,
  delay,
  modalHandler,
  put,
  select,
  simpleFormHandler,
  take,
  type Step,
} from '../framework';
import { isSessionCurrent } from '../framework/effects';
import { ACCESS_DENIED } from '../framework/fetchState';

import {
  accountCashbackConfirmModalHandler,
  accountCashbackHandler,
  getCashbackOffer,
  PREFIX,
} from './resources';

const sheet = modalHandler(PREFIX, 'cashback_modal');

/** Milliseconds between the steps after a choice, so that the investor can follow them. */
const PAUSE = 500;

/** Waits, and ends the task if another session has begun meanwhile: its investor has chosen nothing. */
function* pause(): Step {
  yield* delay(PAUSE);
  if (!(yield* isSessionCurrent())) {
    throw new SessionEndedError('The session has ended');
  }
}

/** The next windows read the choice, and the offer that is loaded again may come late or not at all. */
function* confirmChoice(selection: CashbackSelection): Step {
  yield* accountCashbackHandler.updateShownSaga({ selection });
  yield* put(accountCashbackConfirmModalHandler.open());
}

export function* tellRefusal(error: string | undefined): Step {
  // Without access, the investor is led to the sign-in.
  if (error && error !== ACCESS_DENIED) {
    yield* put(addToastError(error));
  }
}

/** Without an answer, the window stays open and says so itself. */
function* closeRefused(error: string | undefined, answer: unknown): Step {
  if (answer || error === ACCESS_DENIED) {
    yield* put(sheet.close());
    yield* tellRefusal(error);
  }
}

const options = {
  onFormError: closeRefused,
  onSuccessUpdate: [accountCashbackHandler],
  // Also after a refusal: an earlier choice, whose answer was lost, may be the reason.
  onFailureUpdate: 'always',
} as const;

/** Takes a category for the month. */
export const accountCashbackChooseHandler = simpleFormHandler(
  PREFIX,
  'cashback_choose',
  apiPostAccountCashbackChoose,
  {
    ...options,
    *onSuccess(_, selection): Step {
      yield* put(badgesConfigurationHandler.fetchUpdate());
      yield* pause();
      yield* put(sheet.close());
      yield* pause();
      yield* confirmChoice(selection);
    },
  },
);

/** Exchanges the month's category for another one. */
export const accountCashbackEditHandler = simpleFormHandler(
  PREFIX,
  'cashback_edit',
  apiPostAccountCashbackEdit,
  {
    ...options,
    *onSuccess(_, selection): Step {
      yield* pause();
      yield* put(sheet.close());
      yield* confirmChoice(selection);
    },
    echo: true,
  },
);

/** The window in which the investor chooses the month's cashback. It opens without the error of its last visit. */
export const accountCashbackModalHandler = {
  ...sheet,
  open: () => ({
    ...sheet.open(),
    followedBy: [accountCashbackChooseHandler.formReset(), accountCashbackEditHandler.formReset()],
  }),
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
