import { assembleDuck } from '../framework';

import { qualAgreementHandler } from './agreement';
import {
  closeOutdatedMismatch,
  leaveMismatchHandler,
  qualCompanyFallbackHandler,
  qualCompanyHandler,
  qualMatchingModalHandler,
  qualPassportDeleteHandler,
  selectCompanyHandler,
} from './company';
import {
  openIdentificationModalHandler,
  openQualificationWizardHandler,
  qualStatusConfirmationModalHandler,
  wizardPassportNotUploadModalHandler,
  wizardPassportVerificationModalHandler,
} from './entrances';
import {
  fillPassportHandler,
  passportUploadsHandler,
  qualPersonalHandler,
  selectAddressHandler,
  selectFmsHandler,
  uploadPassportHandler,
} from './passport';
import { qualStatusHandler, tellOfProofs } from './qualificationStatus';
import { PREFIX, qualHandler, qualNavigationHandler } from './wizardState';

export { InvestorStage, InvestorType, QualificationStatus } from '#/api/qualification';
export { qualAgreementHandler } from './agreement';
export {
  getCompanyData,
  isLeavingMismatch,
  leaveMismatchHandler,
  qualCompanyFallbackHandler,
  qualCompanyHandler,
  qualMatchingModalHandler,
  qualPassportDeleteHandler,
  selectCompanyHandler,
  type Company,
} from './company';
export {
  openIdentificationModalHandler,
  openQualificationWizardHandler,
  qualStatusConfirmationModalHandler,
  wizardPassportNotUploadModalHandler,
  wizardPassportVerificationModalHandler,
} from './entrances';
export {
  fillPassportHandler,
  forgetPassportUploads,
  passportUploadsHandler,
  qualPersonalHandler,
  uploadPassportAddress,
  uploadPassportMain,
} from './passport';
export { qualStatusHandler, type Proofs } from './qualificationStatus';
export {
  getWizardPassport,
  getWizardState,
  isIndividual,
  isPassportUpload,
  isPassportVerified,
  PREFIX,
  qualHandler,
  qualNavigationHandler,
  type WizardState,
} from './wizardState';

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    qualHandler,
    qualPersonalHandler,
    qualCompanyHandler,
    qualCompanyFallbackHandler,
    qualPassportDeleteHandler,
    qualAgreementHandler,
    qualStatusHandler,
    qualMatchingModalHandler,
    qualStatusConfirmationModalHandler,
    wizardPassportNotUploadModalHandler,
    wizardPassportVerificationModalHandler,
    passportUploadsHandler,
    qualNavigationHandler,
    openQualificationWizardHandler,
    openIdentificationModalHandler,
    uploadPassportHandler,
    fillPassportHandler,
    selectCompanyHandler,
    selectFmsHandler,
    selectAddressHandler,
    leaveMismatchHandler,
  ],
  closeOutdatedMismatch,
  tellOfProofs,
);
