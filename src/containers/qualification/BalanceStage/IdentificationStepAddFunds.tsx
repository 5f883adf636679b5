import { AddFundsTabs } from '#/containers/funds/AddFundsScreen/AddFundsTabs';
import { navigateBack } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import { connectFunctionalComponent, type ConnectOptions } from '#/state/framework';

const options = {
  // As on the screen for topping up, the tabs keep the last data while new ones are loaded.
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

/** The last stage, at which the investor makes the first top-up. */
export const IdentificationStepAddFunds = connectFunctionalComponent(
  () => <AddFundsTabs onCancel={() => navigateBack()} />,
  options,
);
