import { EmailInputModal } from '#/containers/profile/EmailInputModal/EmailInputModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { profileEmailEditModalHandler } from '#/state/profile';
import { useEver } from '#/utils/useEver';

const options = {
  selectors: {
    isEmailAsked: (state: StoreState) => profileEmailEditModalHandler.isOpen(state) === true,
  },
} satisfies ConnectOptions;

const Windows = ({ isEmailAsked }: BoundProps<typeof options>) =>
  useEver(isEmailAsked) && <EmailInputModal />;

/** The windows of a signed-in investor that may open over any screen. Each is loaded when it first opens. */
export const InvestorWindows = connectFunctionalComponent(Windows, options);
