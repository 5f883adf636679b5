import { useWindowDimensions } from 'react-native';

import { SbpIcon } from '#/components/icons/Icons';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { accountHandler } from '#/state/account';
import { connectFunctionalComponent, type ConnectOptions } from '#/state/framework';

import { AddFundsWithBankForm } from './AddFundsWithBankForm';
import { AddFundsWithSBPForm } from './AddFundsWithSBPForm';
import { FreshPayment } from './FreshPayment';

const options = {
  // The tabs read these data, too. While they are loaded again, everything inside this screen keeps the last ones.
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

function AddFunds() {
  const width = useWindowDimensions().width / 2 - 20;
  return (
    <BlankPage
      white
      withoutScroll
      header={<PageHeader title="Пополнение счета инвестора" allowBackNavigation />}
    >
      <FreshPayment>
        <TabManager white itemsType="button" activeTabId="sbp" style={{ width }}>
          <TabContainer
            id="sbp"
            title="Пополнить через СБП"
            icon={<SbpIcon />}
            component={AddFundsWithSBPForm}
          />
          <TabContainer id="bank" title="Пополнить переводом" component={AddFundsWithBankForm} />
        </TabManager>
      </FreshPayment>
    </BlankPage>
  );
}

/** Tops up the investor's account, by faster payments or by bank transfer. */
export const AddFundsScreen = connectFunctionalComponent(AddFunds, options);
