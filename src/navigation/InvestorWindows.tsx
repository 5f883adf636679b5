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

const opened =
  ({ isOpen }: { isOpen(state: StoreState): unknown }) =>
  (state: StoreState) =>
    isOpen(state) === true;

const options = {
  selectors: {
    isEmailAsked: opened(profileEmailEditModalHandler),
    isPassportMissing: opened(wizardPassportNotUploadModalHandler),
    isPassportChecked: opened(wizardPassportVerificationModalHandler),
    isStatusConfirmed: opened(qualStatusConfirmationModalHandler),
    isLimitReached: opened(investLimitLeftModalHandler),
    isStrategyWarned: opened(autoInvestStrategyWarningModalHandler),
    isRatingsWarned: opened(autoInvestRatingsWarningModalHandler),
    isStrategyReset: opened(autoInvestStrategyResetModalHandler),
    isTestOffered: opened(welcomeTestModalHandler),
    arePushesOffered: opened(notificationsModalHandler),
    isCashbackOpen: opened(accountCashbackModalHandler),
    isCashbackConfirmed: opened(accountCashbackConfirmModalHandler),
    isCashbackRated: opened(accountCashbackFeedbackModalHandler),
    isTopUpSuggested: opened(accountCashbackNavigateToAddFundsModalHandler),
  },
} satisfies ConnectOptions;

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

function Windows(props: BoundProps<typeof options>) {
  const hasEmailWindow = useEver(props.isEmailAsked);
  const hasUploadWindow = useEver(props.isPassportMissing);
  const hasVerificationWindow = useEver(props.isPassportChecked);
  const hasStatusWindow = useEver(props.isStatusConfirmed);
  const hasLimitWindow = useEver(props.isLimitReached);
  const hasStrategyWarning = useEver(props.isStrategyWarned);
  const hasRatingsWarning = useEver(props.isRatingsWarned);
  const hasResetWindow = useEver(props.isStrategyReset);
  const hasWelcomeTest = useEver(props.isTestOffered);
  const hasPushOffer = useEver(props.arePushesOffered);
  const hasCashbackWindow = useEver(props.isCashbackOpen);
  const hasCashbackConfirmation = useEver(props.isCashbackConfirmed);
  const hasRatingWindow = useEver(props.isCashbackRated);
  const hasTopUpWindow = useEver(props.isTopUpSuggested);
  return (
    <>
      {hasEmailWindow && <EmailInputModal />}
      {hasUploadWindow && <PassportNotUploadModal />}
      {hasVerificationWindow && <PassportVerificationModal />}
      {hasStatusWindow && <QualificationStatusModal />}
      {hasLimitWindow && <LimitConfirmationModal />}
      {hasStrategyWarning && <AutoInvestStrategyWarningModal />}
      {hasRatingsWarning && <AutoInvestRatingsWarningModal />}
      {hasResetWindow && <AutoInvestStrategyResetModal />}
      {hasWelcomeTest && <WelcomeTestModal />}
      {hasPushOffer && <EnablePushNotificationsScreen />}
      <CashbackData />
      {hasCashbackWindow && <CashbackModal />}
      {hasCashbackConfirmation && <CashbackConfirmModal />}
      {hasRatingWindow && <MarkModal />}
      {hasTopUpWindow && <CashbackNavigateToAddFundsModal />}
    </>
  );
}

const AllWindows = connectFunctionalComponent(Windows, options);

const sessionOptions = { selectors: { session: sessionCounter.selector } } satisfies ConnectOptions;

/**
 * The windows of a signed-in investor that may open over any screen. Each is loaded when it first opens, and begins anew
 * for the next investor, who must not find what the last one has pressed.
 */
export const InvestorWindows = connectFunctionalComponent(
  ({ session }: BoundProps<typeof sessionOptions>) => <AllWindows key={session} />,
  sessionOptions,
);
