import { race } from 'redux-saga/effects';

import { InvestorStage, InvestorType, type QualificationState } from '#/api/qualification';
import { currentPlace, navigate } from '#/routing/navigate';

import { accountHandler } from '../account';
import { AccountPassedType } from '../account/enums';
import {
  delay,
  delayInSession,
  fetchAndSelectHandler,
  fetchUpdateAndSelectHandler,
  modalHandler,
  put,
  select,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

import { getKnownState, PREFIX, qualHandler, qualNavigationHandler } from './wizardState';

/** Thanks an investor whose status as a qualified one is confirmed. */
export const qualStatusConfirmationModalHandler = modalHandler(PREFIX, 'qual_status_modal');

/** These two keep investors from investing before their passport is uploaded and verified. */
export const wizardPassportNotUploadModalHandler = modalHandler(
  PREFIX,
  'passport_not_loaded_modal',
);
export const wizardPassportVerificationModalHandler = modalHandler(
  PREFIX,
  'passport_verification_modal',
);

/** The qualification of the account. While the account is loaded again, it is the one from before. */
const getQualification = (state: StoreState) =>
  accountHandler.selector(accountHandler.showLast(state))?.status?.qualification;

const PASSED_TYPES: readonly (string | null | undefined)[] = Object.values(AccountPassedType);

/** Milliseconds that the wizard takes to appear. */
const OPENING_TIME = 250;

function* openWizard(): Step {
  const { wizard: isDone, passed, passed_type } = (yield* select(getQualification)) ?? {};
  if (isDone && PASSED_TYPES.includes(passed_type)) {
    yield* put(qualStatusConfirmationModalHandler.open());
    return;
  }
  if (isDone && passed) {
    navigate('add-funds');
    return;
  }
  navigate('qualification');
  if (isDone) {
    yield* showStatus();
  }
}

/** Shows an individual who isn't qualified yet the stage at which they can prove that they are. */
function* showStatus(): Step {
  const state = yield* fetchAndSelectHandler(qualHandler);
  if (state && state.type !== InvestorType.COMPANY && state.stage >= InvestorStage.STATUS) {
    yield* delayInSession(OPENING_TIME);
    yield* put(qualNavigationHandler.action(InvestorStage.STATUS));
  }
  // The investor may have left the wizard meanwhile.
  navigate('qualification');
}

/** Opens what suits the investor's qualification: the identification, the top-up or a thank-you. */
export const openQualificationWizardHandler = simpleSagaHandler(
  PREFIX,
  'NAVIGATE_QUAL_OR_BALANCE',
  openWizard,
);

/** Milliseconds to wait for the latest news of the passport. */
const PATIENCE = 1500;

/** Asks the platform again. If it takes too long to answer, what is known has to do. */
function* refresh(): Step {
  try {
    yield race([fetchUpdateAndSelectHandler(qualHandler), delay(PATIENCE)]);
  } catch {
    // The handler has already told of the failure.
  }
}

const isMissing = ({ stage }: QualificationState) => stage < InvestorStage.PASSPORT;

function* openGate({ value: goOn }: { value: (() => void) | undefined }): Step {
  const place = currentPlace();
  const known = yield* select(getKnownState);
  if (!known || isMissing(known) || !known.passport_verified) {
    // The state may not have been loaded, or the passport may have been verified since then.
    yield* refresh();
  }
  const latest = yield* select(getKnownState);
  // After a sign-out meanwhile, there is no state.
  if (!latest || place !== currentPlace()) {
    return;
  }
  if (isMissing(latest)) {
    yield* put(wizardPassportNotUploadModalHandler.open());
  } else if (!latest.passport_verified) {
    yield* put(wizardPassportVerificationModalHandler.open());
  } else {
    goOn?.();
  }
}

/**
 * Tells an investor who wants to invest what is still missing: the upload of their passport, or its verification. If it
 * turns out that nothing is, the given function leads them on. Whoever has left the screen by then is left alone.
 */
export const openIdentificationModalHandler = simpleSagaHandler(
  PREFIX,
  'IDENTIFICATION_MODAL',
  openGate,
);
