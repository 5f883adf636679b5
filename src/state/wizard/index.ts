import { apiQualification, InvestorStage, type QualificationState } from '#/api/qualification';

import { assembleDuck, simpleApiHandler } from '../framework';

export { InvestorStage };

export const PREFIX = 'wizard-investor';

/** `currentStage` is the one that the screen shows. */
export type WizardState = QualificationState & { currentStage: InvestorStage };

/** How far the investor has come with their identification. */
export const qualHandler = simpleApiHandler(PREFIX, 'qualification', apiQualification, {
  selectResult: ({ state }): WizardState | null =>
    state ? { ...state, currentStage: state.stage } : null,
});

export const { reducer, rootSaga } = assembleDuck(PREFIX, [qualHandler]);
