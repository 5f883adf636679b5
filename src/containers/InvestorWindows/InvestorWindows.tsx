import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '../../state/framework';
import { profileEmailEditModalHandler } from '../../state/profile';
import { useEver } from '../../utils/useEver';

type EmailModule = typeof import('../EmailInputModal/EmailInputModal');

const options = {
  selectors: {
    isEmailAsked: (state: StoreState) => profileEmailEditModalHandler.isOpen(state) === true,
  },
} satisfies ConnectOptions;

function EmailWindow() {
  const { EmailInputModal } = require('../EmailInputModal/EmailInputModal') as EmailModule;
  return <EmailInputModal />;
}

const Windows = ({ isEmailAsked }: BoundProps<typeof options>) =>
  useEver(isEmailAsked) && <EmailWindow />;

/** The windows of a signed-in investor that may open over any screen. Each is evaluated when it first opens. */
export const InvestorWindows = connectFunctionalComponent(Windows, options);
