import {
  apiQualification,
  InvestorStage,
  InvestorType,
  type QualificationAnswer,
  type QualificationState,
} from '#/api/qualification';
import { isOpenInPrivate } from '#/routing/navigate';

import {
  call,
  change,
  put,
  select,
  simpleApiHandler,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

export const PREFIX = 'wizard-investor';

/** `stage` is how far the investor has come with the identification; `currentStage` is the stage that is shown. */
export type WizardState = QualificationState & { currentStage: QualificationState['stage'] };

/**
 * Adds the stage to show. An investor who is looking at an earlier stage again stays there when the state is loaded in the
 * background, unless the platform has moved them on.
 */
function withShownStage(state: QualificationState, known?: WizardState | null): WizardState {
  const isKept = known?.stage === state.stage && isOpenInPrivate('qualification');
  return { ...state, currentStage: isKept ? known.currentStage : state.stage };
}

/** Without a state, an investor who has long been identified would be asked for their passport again. */
function ensureState({ state }: QualificationAnswer): QualificationState {
  if (!state) {
    throw new Error('The answer lacks the state of the identification');
  }
  return state;
}

type LoadedAnswer = Omit<QualificationAnswer, 'state'> & { state?: WizardState };

function* loadState(): Step<LoadedAnswer | undefined> {
  const answer = yield* call(apiQualification);
  if (answer?.status === 'OK') {
    ensureState(answer);
  }
  const known = yield* select(getKnownState);
  return answer && { ...answer, state: answer.state && withShownStage(answer.state, known) };
}

/** How far the investor has come with their identification. */
export const qualHandler = simpleApiHandler(PREFIX, 'qualification', loadState, {
  selectResult: ({ state }): WizardState | null => state ?? null,
  isConfidential: true,
});

export const getWizardState = qualHandler.selector;

/** The same, but also while it is loaded again. Tasks need it, as they don't keep the last data like screens do. */
export function getKnownState(state: StoreState): WizardState | null {
  return qualHandler.selector(qualHandler.showLast(state));
}

export const getWizardPassport = (state: StoreState) => getWizardState(state)?.passport;

export const isIndividual = (state: StoreState) =>
  getWizardState(state)?.type !== InvestorType.COMPANY;

export const isPassportUpload = (state: StoreState) =>
  (getWizardState(state)?.stage ?? 0) >= InvestorStage.PASSPORT;

export const isPassportVerified = (state: StoreState) => getWizardState(state)?.passport_verified;

/**
 * Takes over the state from the answer to a submitted stage, and shows the stage that comes next. Loads that are still
 * running are dropped, because they may bring the state from before.
 */
export function* applyAnswer(
  answer: QualificationAnswer,
  changes: Partial<WizardState> = {},
): Step {
  const answered = ensureState(answer);
  yield* change((state) => {
    const data = { ...getKnownState(state), ...answered, currentStage: answered.stage, ...changes };
    const isLoaded = { ready: true, fetching: false, running: [], isRefused: false };
    return qualHandler.update({ data, status: 'OK', error: undefined, ...isLoaded });
  });
  yield* put({ type: qualHandler.FETCH_DONE });
}

/** Shows a stage that the investor has reached before. */
export const qualNavigationHandler = simpleSagaHandler(
  PREFIX,
  'NAVIGATE',
  ({ stageId }: { stageId: InvestorStage }) =>
    qualHandler.partialUpdateSaga({ currentStage: stageId }),
  { key: 'stageId' },
);

/**
 * What all submits of a stage have in common. The platform refuses a stage that it has taken before. So after a lost answer,
 * the app first asks how far the investor has come, and shows them that.
 */
export const STAGE_SUBMIT = {
  settledBy: [qualHandler],
  lostText: 'Возможно, этот шаг уже пройден.',
  title: 'Идентификация',
  isConfidential: true,
  echo: true,
} as const;
