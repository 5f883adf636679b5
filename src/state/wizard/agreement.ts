import { apiQualificationAgreement, type Agreement } from '#/api/qualification';

import { accountHandler, alertsHandler } from '../account';
import { autoInvestSettingsHandler } from '../autoinvest';
import { sendSimpleEvent } from '../events';
import { put, simpleFormHandler, type Step } from '../framework';
import { useSmsDialog } from '../sms';

import { applyAnswer, PREFIX, STAGE_SUBMIT } from './wizardState';

const CONSENTS = ['confirm_rules', 'confirm_tax_resident', 'confirm_electronic_signature'] as const;

const confirmBySms = useSmsDialog('qualification-agreement');

/** Signs the agreement with the platform, which the investor confirms with a code from SMS. */
export const qualAgreementHandler = simpleFormHandler(
  PREFIX,
  'qualAgreement',
  apiQualificationAgreement,
  {
    ...STAGE_SUBMIT,
    validation: { required: CONSENTS, requiredTrue: CONSENTS },
    onBeforeSubmit: (values: Agreement) => confirmBySms(values),
    *onSuccess(answer): Step {
      yield* put(sendSimpleEvent('investor--confirm-rules'));
      yield* applyAnswer(answer);
    },
    // The agreement may start a strategy of autoinvest.
    onSuccessUpdate: [accountHandler, alertsHandler, autoInvestSettingsHandler],
  },
);
