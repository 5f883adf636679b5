import { assembleDuck } from '../framework';

import { accountHandler } from './accountHandler';
import { appReviewHandler } from './appReview';
import { copyToClipboardHandler } from './copyToClipboard';
import { feedbackServiceSsoSignUpHandler } from './feedbackService';
import { infoHandler, PREFIX, userHandler } from './infoHandler';
import { introduceEveryInvestor } from './introduction';
import { knownEventsHandler, newEventsWatchers } from './newEvents';
import {
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
  notificationsDetailsHandler,
  notificationsPreviewHandler,
  notificationsV2Handler,
} from './notifications';
import {
  closedAlertHandler,
  personalChartSettingsHandler,
  personalSettingsHandler,
} from './personalSettings';
import { borrowerLinkHandler, investorLinkHandler } from './referralLinks';
import {
  accountFeaturesHandler,
  accountGtmEventsHandler,
  accountGtmGroupsHandler,
  alertsHandler,
  managerHandler,
} from './resources';

export {
  accountHandler,
  getAccount,
  getAccountInvestingMonthCount,
  getLastTotal,
  isIdentified,
  isQualificationLimitReached,
} from './accountHandler';
export { copyToClipboardSaga } from './copyToClipboard';
export { feedbackServiceSsoSignUpHandler } from './feedbackService';
export {
  getAccountId,
  getAccountInfo,
  getPhone,
  getSegments,
  infoHandler,
  PREFIX,
  userHandler,
} from './infoHandler';
export {
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
  notificationsDetailsHandler,
  notificationsPreviewHandler,
  notificationsV2Handler,
} from './notifications';
export {
  getAppReviewDetails,
  getChartSettingsState,
  getClosedAlertsState,
  getPersonalSharedSettings,
  savePersonalSettings,
} from './personalSettings';
export {
  accountFeaturesHandler,
  accountGtmEventsHandler,
  accountGtmGroupsHandler,
  alertsHandler,
  getAccountAlerts,
  getManager,
  managerHandler,
} from './resources';
export {
  getSharedSettings,
  sharedSettingsHandler,
  type ClosedAlertRecord,
  type PersonalSharedSettings,
  type SharedSettings,
} from './sharedSettingsHandler';

export const updatePersonalSharedSettings = personalSettingsHandler.action;
export const updatePersonalSharedChartSettings = personalChartSettingsHandler.action;
export const closeAlert = closedAlertHandler.action;
export const copyToClipboard = copyToClipboardHandler.action;
export const shareInvestorReferralLink = investorLinkHandler.action;
export const shareBorrowerReferralLink = borrowerLinkHandler.action;
export const showAppReviewReminder = appReviewHandler.action;

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    infoHandler,
    accountHandler,
    managerHandler,
    userHandler,
    alertsHandler,
    accountFeaturesHandler,
    accountGtmGroupsHandler,
    accountGtmEventsHandler,
    notificationsPreviewHandler,
    notificationsV2Handler,
    notificationsDetailsHandler,
    notificationDetailsModalStateHandler,
    notificationDetailsModalHandler,
    knownEventsHandler,
    feedbackServiceSsoSignUpHandler,
    personalSettingsHandler,
    personalChartSettingsHandler,
    closedAlertHandler,
    copyToClipboardHandler,
    investorLinkHandler,
    borrowerLinkHandler,
    appReviewHandler,
  ],
  introduceEveryInvestor,
  ...newEventsWatchers,
);
