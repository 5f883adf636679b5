import { apiQualificationStatus, type QualificationStatus } from '#/api/qualification';
import type { PickedDocument } from '#/platform/pickers';

import { accountHandler, alertsHandler } from '../account';
import { sendSimpleEvent } from '../events';
import { FORM_CHANGED, onEvery, put, select, simpleFormHandler, type Step } from '../framework';

import { applyAnswer, PREFIX, STAGE_SUBMIT } from './wizardState';

/** The grounds on which an investor can be qualified, each with the document that proves it. */
export type Proofs = {
  confirm_broker_cert?: PickedDocument;
  confirm_education?: PickedDocument;
  confirm_securities?: PickedDocument;
  confirm_experience?: PickedDocument;
  confirm_account?: PickedDocument;
  confirm_trade?: PickedDocument;
};

/** Replaces a document's own name, which may tell more than the platform asks for, by that of its copy. */
const withoutOwnName = (document: PickedDocument) => ({
  ...document,
  name: document.uri.split('/').at(-1) ?? '',
});

/** Submits whether the investor is a qualified one, with all documents that they have chosen. */
export const qualStatusHandler = simpleFormHandler(PREFIX, 'qualStatus', apiQualificationStatus, {
  ...STAGE_SUBMIT,
  apiConvertValues: ({ action, values }: { action: QualificationStatus; values: Proofs }) => ({
    action,
    ...Object.fromEntries(
      Object.entries(values).map(([field, document]) => [field, withoutOwnName(document)]),
    ),
  }),
  *onSuccess(answer): Step {
    yield* put(sendSimpleEvent('investor--confirm-qualification'));
    yield* applyAnswer(answer);
  },
  onSuccessUpdate: [accountHandler, alertsHandler],
});

/** Tells the web analytics of every change that leaves a document in the form. */
export const tellOfProofs = onEvery(FORM_CHANGED, function* tell({ form }: { form: string }): Step {
  if (form === qualStatusHandler.formName) {
    const proofs = (yield* select(qualStatusHandler.formValues)) ?? {};
    if (Object.keys(proofs).length > 0) {
      yield* put(sendSimpleEvent('investor-qualification-file-uploaded'));
    }
  }
});
