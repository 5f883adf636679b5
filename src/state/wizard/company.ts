import {
  apiQualificationCompany,
  apiQualificationCompanyFallback,
  apiQualificationPassportReupload,
  InvestorStage,
  QualificationErrorType,
  type ChosenCompany,
  type QualificationAnswer,
} from '#/api/qualification';

import {
  change,
  modalHandler,
  onEvery,
  put,
  simpleFormHandler,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

import type { Suggestion } from './passport';
import { applyAnswer, getWizardState, PREFIX, qualHandler, STAGE_SUBMIT } from './wizardState';

/** A company, as the suggestion service describes it. */
export type Company = {
  /** "INDIVIDUAL" for a sole proprietor. */
  type?: string;
  name?: { full?: string };
  management?: { name?: string } | null;
  address?: { value?: string };
  inn?: string;
  kpp?: string;
  ogrn?: string;
};

/** The window that opens if the company's director isn't the person in the passport. */
export const qualMatchingModalHandler = modalHandler(PREFIX, 'wizard_investor_modal');

/** Finds the type of an error in an answer. It lies at different depths, depending on the status of the answer. */
function errorTypeOf(answer: unknown): unknown {
  const { error_type, data } = (answer ?? {}) as { error_type?: unknown; data?: unknown };
  return error_type ?? (typeof data === 'object' && data ? errorTypeOf(data) : undefined);
}

/** Whether the text in the field is the name of the suggestion that was chosen last. */
function isChosen({ company, data }: Partial<ChosenCompany>): boolean {
  return Boolean(company && data) && (JSON.parse(data!) as Suggestion).value === company;
}

export const qualCompanyHandler = simpleFormHandler(
  PREFIX,
  'qualCompany',
  apiQualificationCompany,
  {
    ...STAGE_SUBMIT,
    validation: {
      required: ['confirm'],
      requiredTrue: ['confirm'],
      extraValidate(values, messages) {
        if (!isChosen(values)) {
          messages.company = 'Выберите организацию из списка';
        }
      },
    },
    apiDataSelector: ({ data }) => data as Company | undefined,
    onSuccess: (answer) => applyAnswer(answer),
    *onFormError(_, answer): Step {
      if (errorTypeOf(answer) === QualificationErrorType.OWNER_NOT_MATCHED) {
        yield* put({
          ...qualMatchingModalHandler.open(),
          followedBy: WAYS_OUT.map(({ formReset }) => formReset()),
        });
      }
    },
  },
);

/** The form keeps the company while the investor is busy with another stage, but not once it is settled. */
function* forgetCompany(): Step {
  yield* put(qualCompanyHandler.formReset());
}

const NO_COMPANY: Company = {};

/** The company that was chosen last. */
export const getCompanyData = (state: StoreState): Company =>
  qualCompanyHandler.internalSelector(state)?.data ?? NO_COMPANY;

export const selectCompanyHandler = simpleSagaHandler(
  PREFIX,
  'SELECT_COMPANY',
  function* selectCompany({ suggestion }: { suggestion: Suggestion }): Step {
    const { value, data } = suggestion;
    if (data) {
      // What the platform has said of another company doesn't hold for this one.
      yield* put(qualCompanyHandler.update({ data, error: undefined }));
      yield* put(
        qualCompanyHandler.formChange({ company: value, data: JSON.stringify(suggestion) }),
      );
    }
  },
  { key: 'suggestion' },
);

const closeMismatch = () => put(qualMatchingModalHandler.close());

/** Lets an investor whose company was refused go on as an individual. */
export const qualCompanyFallbackHandler = simpleFormHandler(
  PREFIX,
  'qualCompanyFallback',
  apiQualificationCompanyFallback,
  {
    ...STAGE_SUBMIT,
    *onSuccess(answer: QualificationAnswer): Step {
      yield* applyAnswer(answer);
      yield* forgetCompany();
      yield* closeMismatch();
    },
  },
);

/** Sets the investor's passport aside, so that they can upload that of the company's director. */
export const qualPassportDeleteHandler = simpleFormHandler(
  PREFIX,
  'qualPassportDelete',
  apiQualificationPassportReupload,
  {
    ...STAGE_SUBMIT,
    *onSuccess(answer: QualificationAnswer): Step {
      // Nothing of the old passport may stay, or the form would fill itself with it again.
      yield* applyAnswer(answer, { passport: answer.state?.passport });
      yield* closeMismatch();
    },
  },
);

const WAYS_OUT = [qualCompanyFallbackHandler, qualPassportDeleteHandler];

/** Whether the platform is being asked for one of the two ways out of a mismatch. */
export const isLeavingMismatch = (state: StoreState) =>
  WAYS_OUT.some(({ formSubmitting }) => formSubmitting(state));

/** The same, or whether the app is finding out what has become of one whose answer was lost. */
const isMismatchOpen = (state: StoreState) => WAYS_OUT.some(({ formBusy }) => formBusy(state));

/** Takes one of the two ways out of a mismatch. While one is being taken, the other can't be. */
export const leaveMismatchHandler = simpleSagaHandler(
  PREFIX,
  'LEAVE_MISMATCH',
  ({ value: way }: { value: 'asIndividual' | 'withOtherPassport' }) =>
    change((state) => {
      const [chosen, other] =
        way === 'asIndividual'
          ? [qualCompanyFallbackHandler, qualPassportDeleteHandler]
          : [qualPassportDeleteHandler, qualCompanyFallbackHandler];
      // The reset removes the error of an earlier try.
      return isMismatchOpen(state)
        ? undefined
        : { ...chosen.submit({}), followedBy: [other.formReset()] };
    }),
);

/** Closes the window if the platform has left the company's stage, though its answer was lost. */
export const closeOutdatedMismatch = onEvery(qualHandler.FETCH_DONE, () =>
  change((state) =>
    qualMatchingModalHandler.isOpen(state) && getWizardState(state)?.stage !== InvestorStage.COMPANY
      ? qualMatchingModalHandler.close()
      : undefined,
  ),
);
