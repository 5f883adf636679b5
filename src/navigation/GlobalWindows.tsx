import { AppVersionDeprecatingModal } from '#/containers/app/AppVersionDeprecatingModal/AppVersionDeprecatingModal';
import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { getSmsState } from '#/state/sms';
import { useEver } from '#/utils/useEver';

const options = {
  selectors: { isSmsWindowOpen: (state: StoreState) => getSmsState(state).isOpen === true },
} satisfies ConnectOptions;

const Windows = ({ isSmsWindowOpen }: BoundProps<typeof options>) => (
  <>
    {/* It is loaded when it first opens: many visits need none. */}
    {useEver(isSmsWindowOpen) && <SmsCodeApproveModal allowRetry />}
    <AppVersionDeprecatingModal />
  </>
);

/** The windows that may open over any screen, also over those of visitors. */
export const GlobalWindows = connectFunctionalComponent(Windows, options);
