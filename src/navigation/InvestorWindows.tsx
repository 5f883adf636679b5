import { LimitConfirmationModal } from '#/containers/market/LimitConfirmationModal/LimitConfirmationModal';
import { EmailInputModal } from '#/containers/profile/EmailInputModal/EmailInputModal';
import { PassportNotUploadModal } from '#/containers/qualification/GateWindows/PassportNotUploadModal';
import { PassportVerificationModal } from '#/containers/qualification/GateWindows/PassportVerificationModal';
import { QualificationStatusModal } from '#/containers/qualification/GateWindows/QualificationStatusModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { profileEmailEditModalHandler } from '#/state/profile';
import { investLimitLeftModalHandler } from '#/state/requests';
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
  },
} satisfies ConnectOptions;

function Windows(props: BoundProps<typeof options>) {
  const hasEmailWindow = useEver(props.isEmailAsked);
  const hasUploadWindow = useEver(props.isPassportMissing);
  const hasVerificationWindow = useEver(props.isPassportChecked);
  const hasStatusWindow = useEver(props.isStatusConfirmed);
  const hasLimitWindow = useEver(props.isLimitReached);
  return (
    <>
      {hasEmailWindow && <EmailInputModal />}
      {hasUploadWindow && <PassportNotUploadModal />}
      {hasVerificationWindow && <PassportVerificationModal />}
      {hasStatusWindow && <QualificationStatusModal />}
      {hasLimitWindow && <LimitConfirmationModal />}
    </>
  );
}

/** The windows of a signed-in investor that may open over any screen. Each is loaded when it first opens. */
export const InvestorWindows = connectFunctionalComponent(Windows, options);
