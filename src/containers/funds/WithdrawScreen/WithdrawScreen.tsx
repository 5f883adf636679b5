import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';

import { Loaded, LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import { ProfileCredentialsEditorModal } from '#/containers/profile/ProfileCredentialsEditor/ProfileCredentialsEditorModal';
import { accountHandler, getAccount, getAccountInfo } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { profileCredentialsHandler } from '#/state/profile';
import { useDataRef } from '#/utils/useDataRef';

import { WithdrawForm } from './WithdrawForm';

const options = {
  selectors: {
    info: getAccountInfo,
    account: getAccount,
    isEditorOpen: profileCredentialsHandler.isOpen,
  },
  dispatch: {
    openCredentialsModal: () => profileCredentialsHandler.open(),
    closeCredentialsModal: () => profileCredentialsHandler.close(),
  },
  fetch: { accountHandler },
} satisfies ConnectOptions;

/** The largest part of the window's height that is kept between the amount and the keyboard. The amount needs room, too. */
const MOST_BELOW_AMOUNT = 0.3;

function Withdraw({
  info,
  account,
  isEditorOpen,
  load,
  openCredentialsModal,
  closeCredentialsModal,
}: BoundProps<typeof options>) {
  const [belowAmount, setBelowAmount] = useState(0);
  const { height } = useWindowDimensions();
  useRenewal(load);
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  const isOpen = useDataRef(isEditorOpen);
  useEffect(
    () => () => {
      // The app removes this screen to ask for the PIN. The window would still be open at the next visit.
      if (isOpen.current) {
        closeCredentialsModal();
      }
    },
    [closeCredentialsModal, isOpen],
  );
  return (
    <BlankPage
      white
      header={<PageHeader title="Вывод средств" allowBackNavigation />}
      loading={refreshing}
      onRefresh={onRefresh}
      keptBelowField={Math.min(belowAmount, height * MOST_BELOW_AMOUNT)}
    >
      <Loaded load={load}>
        {account ? (
          <WithdrawForm
            info={info}
            account={account}
            onEditDetails={openCredentialsModal}
            onHeightBelowAmount={setBelowAmount}
          />
        ) : (
          <LoadFailure onRetry={load.reload} />
        )}
        <ProfileCredentialsEditorModal />
      </Loaded>
    </BlankPage>
  );
}

/** Withdraws free money to the investor's bank account. */
export const WithdrawScreen = connectFunctionalComponent(Withdraw, options);
