import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { accountHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AddFundsTabs } from './AddFundsTabs';

const options = {
  // The tabs read these data, too. While they are loaded again, everything inside this screen keeps the last ones.
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

function AddFunds({ load }: BoundProps<typeof options>) {
  useRenewal(load);
  return (
    <BlankPage
      white
      withoutScroll
      header={<PageHeader title="Пополнение счета инвестора" allowBackNavigation />}
    >
      <AddFundsTabs />
    </BlankPage>
  );
}

/** Tops up the investor's account, by faster payments or by bank transfer. */
export const AddFundsScreen = connectFunctionalComponent(AddFunds, options);
