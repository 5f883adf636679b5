import { useWindowDimensions } from 'react-native';

import { SbpIcon } from '#/components/icons/Icons';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';

import { AddFundsWithBankForm } from './AddFundsWithBankForm';
import { AddFundsWithSBPForm } from './AddFundsWithSBPForm';
import { FreshPayment } from './FreshPayment';

/** The two ways to top up. The screen around them must load the account's details, which both tabs read. */
export function AddFundsTabs({ onCancel }: { onCancel?: () => void }) {
  const width = useWindowDimensions().width / 2 - 20;
  return (
    <FreshPayment>
      <TabManager white itemsType="button" activeTabId="sbp" style={{ width }}>
        <TabContainer
          id="sbp"
          title="Пополнить через СБП"
          icon={<SbpIcon />}
          component={AddFundsWithSBPForm}
          onCancel={onCancel}
        />
        <TabContainer
          id="bank"
          title="Пополнить переводом"
          component={AddFundsWithBankForm}
          onCancel={onCancel}
        />
      </TabManager>
    </FreshPayment>
  );
}
