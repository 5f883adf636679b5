import { createElement, Fragment, type ComponentType } from 'react';
import { useSelector } from 'react-redux';

import { EnablePushNotificationsScreen } from '#/containers/app/EnablePushNotificationsScreen/EnablePushNotificationsScreen';
import { AutoInvestRatingsWarningModal } from '#/containers/autoinvest/WarningWindows/AutoInvestRatingsWarningModal';
import {
  AutoInvestStrategyResetModal,
  AutoInvestStrategyWarningModal,
} from '#/containers/autoinvest/WarningWindows/StrategyWarnings';
import { WelcomeTestModal } from '#/containers/autoinvest/WelcomeTest/WelcomeTestModal';
import { LimitConfirmationModal } from '#/containers/market/LimitConfirmationModal/LimitConfirmationModal';
import { EmailInputModal } from '#/containers/profile/EmailInputModal/EmailInputModal';
import { PassportNotUploadModal } from '#/containers/qualification/GateWindows/PassportNotUploadModal';
import { PassportVerificationModal } from '#/containers/qualification/GateWindows/PassportVerificationModal';
import { QualificationStatusModal } from '#/containers/qualification/GateWindows/QualificationStatusModal';
import { CashbackModal } from '#/containers/rewards/CashbackModal/CashbackModal';
import { CashbackConfirmModal } from '#/containers/rewards/CashbackSteps/CashbackConfirmModal';
import { CashbackNavigateToAddFundsModal } from '#/containers/rewards/CashbackSteps/CashbackNavigateToAddFundsModal';
import { MarkModal } from '#/containers/rewards/CashbackSteps/MarkModal';
import { accountFeaturesHandler } from '#/state/account';
import {
  accountCashbackConfirmModalHandler,
  accountCashbackFeedbackModalHandler,
  accountCashbackHandler,
  accountCashbackModalHandler,
  accountCashbackNavigateToAddFundsModalHandler,
} from '#/state/account_cashback';
import { sessionCounter } from '#/state/auth/tokenHandler';
import {
  autoInvestRatingsWarningModalHandler,
  autoInvestSettingsHandler,
  autoInvestStrategyResetModalHandler,
  autoInvestStrategyWarningModalHandler,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { profileEmailEditModalHandler } from '#/state/profile';
import { notificationsModalHandler } from '#/state/push_notifications';
import { investLimitLeftModalHandler } from '#/state/requests';
import { welcomeTestModalHandler } from '#/state/tests';
import {
  qualStatusConfirmationModalHandler,
  wizardPassportNotUploadModalHandler,
  wizardPassportVerificationModalHandler,
} from '#/state/wizard';
import { useEver } from '#/utils/useEver';

type Entry = readonly [
  handler: { OPEN: string; isOpen(state: StoreState): unknown },
  getWindow: () => ComponentType,
];

/** The handler that opens each window, and a function that returns the window, whose code is only evaluated then. */
const WINDOWS: readonly Entry[] = [
  [profileEmailEditModalHandler, () => EmailInputModal],
  [wizardPassportNotUploadModalHandler, () => PassportNotUploadModal],
  [wizardPassportVerificationModalHandler, () => PassportVerificationModal],
  [qualStatusConfirmationModalHandler, () => QualificationStatusModal],
  [investLimitLeftModalHandler, () => LimitConfirmationModal],
  [autoInvestStrategyWarningModalHandler, () => AutoInvestStrategyWarningModal],
  [autoInvestRatingsWarningModalHandler, () => AutoInvestRatingsWarningModal],
  [autoInvestStrategyResetModalHandler, () => AutoInvestStrategyResetModal],
  [welcomeTestModalHandler, () => WelcomeTestModal],
  [notificationsModalHandler, () => EnablePushNotificationsScreen],
  [accountCashbackModalHandler, () => CashbackModal],
  [accountCashbackConfirmModalHandler, () => CashbackConfirmModal],
  [accountCashbackFeedbackModalHandler, () => MarkModal],
  [accountCashbackNavigateToAddFundsModalHandler, () => CashbackNavigateToAddFundsModal],
];

function LateWindow({ entry: [handler, getWindow] }: { entry: Entry }) {
  const isOpen = useSelector((state: StoreState) => handler.isOpen(state) === true);
  // A window that has closed stays, so that it can move away.
  return useEver(isOpen) ? createElement(getWindow()) : null;
}

/**
 * Loads what the cashback's window shows, right after the sign-in. The window then opens at once, though its code is only
 * evaluated when it first opens.
 */
const CashbackData = connectFunctionalComponent(() => null, {
  fetch: {
    offer: accountCashbackHandler,
    settings: autoInvestSettingsHandler,
    features: accountFeaturesHandler,
  },
});

const sessionOptions = { selectors: { session: sessionCounter.selector } } satisfies ConnectOptions;

/**
 * The windows of a signed-in investor that may open over any screen. Each is loaded when it first opens, and begins anew
 * for the next investor, who must not find what the last one has pressed.
 */
export const InvestorWindows = connectFunctionalComponent(
  ({ session }: BoundProps<typeof sessionOptions>) => (
    <Fragment key={session}>
      <CashbackData />
      {WINDOWS.map((entry) => (
        <LateWindow key={entry[0].OPEN} entry={entry} />
      ))}
    </Fragment>
  ),
  sessionOptions,
);
