import { useEffect, useEffectEvent } from 'react';

import { Button, type ButtonProps } from '#/components/buttons/Button/Button';
import { useNavigate } from '#/routing/navigate';
import { accountHandler, isQualificationLimitReached } from '#/state/account';
import {
  asUnasked,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { investLimitLeftModalHandler } from '#/state/requests';
import {
  getWizardState,
  isPassportUpload,
  isPassportVerified,
  openIdentificationModalHandler,
  qualHandler,
} from '#/state/wizard';

const options = {
  selectors: {
    accountData: accountHandler.selector,
    wizard: getWizardState,
    isPassportUpload,
    isPassportVerified,
  },
  fetch: { account: accountHandler, qualification: qualHandler },
  dispatch: {
    openIdentificationModal: openIdentificationModalHandler.action,
    explainLimit: investLimitLeftModalHandler.open,
    loadAccount: () => asUnasked(accountHandler.fetchUpdate()),
    loadWizard: () => asUnasked(qualHandler.fetchUpdate()),
  },
} satisfies ConnectOptions;

type InvestButtonProps = Pick<ButtonProps, 'size'> & {
  loan_id: number;
  /** How much of the loan is collected, in percent. */
  collected_percentage?: number;
  /** Tells investors at the yearly limit about it at once. Otherwise they learn it when they send the form. */
  checksLimit?: boolean;
};

type Props = InvestButtonProps & BoundProps<typeof options>;

/** Asks the platform again whether the investor may invest, if they couldn't when the app last asked. */
function useLatestRights(props: Props) {
  const { accountData, wizard, loadAccount, loadWizard } = props;
  const ask = useEffectEvent(() => {
    const isIdentified = !wizard || (props.isPassportUpload && props.isPassportVerified);
    if (!isIdentified || accountData?.status?.passport === false) {
      loadAccount();
      loadWizard();
    }
  });
  useEffect(() => ask(), []);
}

function Invest(props: Props) {
  const { loan_id, collected_percentage = 0, size, checksLimit, accountData } = props;
  const { openIdentificationModal, explainLimit } = props;
  const navigate = useNavigate();
  useLatestRights(props);
  function start() {
    if (checksLimit && isQualificationLimitReached(accountData?.status?.qualification)) {
      explainLimit();
    } else {
      navigate('company-investing', { loan_id });
    }
  }
  const isIdentified = props.isPassportUpload && props.isPassportVerified;
  return (
    <Button
      block
      size={size}
      text="Инвестировать"
      disabled={collected_percentage >= 100 || accountData?.status?.passport === false}
      onClick={isIdentified ? start : () => openIdentificationModal(start)}
    />
  );
}

/** Leads to the investing in a loan. Investors whose passport isn't through are told what is missing. */
export const InvestButton = connectFunctionalComponent(Invest, options);
