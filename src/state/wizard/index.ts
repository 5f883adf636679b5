import { apiQualification, InvestorStage, type QualificationState } from '#/api/qualification';

import { assembleDuck, simpleApiHandler } from '../framework';

export { InvestorStage };

export const PREFIX = 'wizard-investor';

/** `stage` is how far the investor has come with the identification; `currentStage` is the stage that is shown. */
export type WizardState = QualificationState & { currentStage: InvestorStage };

/** How far the investor has come with their identification. */
export const qualHandler = simpleApiHandler(PREFIX, 'qualification', apiQualification, {
  selectResult: ({ state }): WizardState | null =>
    state ? { ...state, currentStage: state.stage } : null,
});

export const { reducer, rootSaga } = assembleDuck(PREFIX, [qualHandler]);
