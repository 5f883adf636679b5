import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import type { LoanRequest } from '#/api/market';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import type { CardsListExpandProps } from '#/components/lists/CardsList/CardsList';
import { useNavigate } from '#/navigation/navigate';
import { accountHandler, infoHandler, isQualificationLimitReached } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { accountCashbackHandler } from '#/state/account_cashback';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  cancelRequestHandler,
  getCancelledRows,
  investLimitLeftModalHandler,
  loanRequestDetailsHandler,
} from '#/state/requests';
import {
  getWizardState,
  isPassportUpload,
  isPassportVerified,
  openIdentificationModalHandler,
  qualHandler,
} from '#/state/wizard';
import { useEver } from '#/utils/useEver';

import { CancellationWindow } from './CancellationWindow';
import { CancelReserveTile } from './CancelReserveTile';
import { RequestTables } from './RequestTables';
import { styleBuilder } from './styles';

const options = {
  selectors: {
    accountData: accountHandler.selector,
    accountInfo: infoHandler.selector,
    cashback: accountCashbackHandler.selector,
    wizard: getWizardState,
    isPassportUpload,
    isPassportVerified,
    cancelledRows: getCancelledRows,
  },
  fetch: {
    account: accountHandler,
    info: infoHandler,
    monthlyCashback: accountCashbackHandler,
    qualification: qualHandler,
  },
  collections: {
    details: setupCollection(loanRequestDetailsHandler, ({ id }: LoanRequest) =>
      id > 0 ? id : undefined,
    ),
  },
  dispatch: {
    askForPassport: openIdentificationModalHandler.action,
    explainLimit: investLimitLeftModalHandler.open,
    loadAccount: accountHandler.fetchUpdate,
    loadWizard: qualHandler.fetchUpdate,
  },
  form: cancelRequestHandler,
  formItem: ({ id }: LoanRequest) => id,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = CardsListExpandProps<LoanRequest> & BoundProps<typeof options>;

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

function InvestButton(props: Props) {
  const { id, collected_percentage = 0, accountData, askForPassport, explainLimit } = props;
  const navigate = useNavigate();
  function start() {
    if (isQualificationLimitReached(accountData?.status?.qualification)) {
      explainLimit();
    } else {
      navigate('company-investing', { loan_id: id });
    }
  }
  const isIdentified = props.isPassportUpload && props.isPassportVerified;
  return (
    <Button
      block
      size="small"
      text="Инвестировать"
      disabled={collected_percentage >= 100 || accountData?.status?.passport === false}
      onClick={isIdentified ? start : () => askForPassport(start)}
    />
  );
}

/** The tile that cancels the investor's reserve, and the window that comes first if that may cost them their cashback. */
function ReserveCancellation(props: Props) {
  const { id, allow_delete, allow_delete_cause, context, cancelledRows } = props;
  const { accountInfo, cashback, customSubmit, fetchingReady, formSubmitting } = props;
  const [isAsking, setAsking] = useState(false);
  const hasAsked = useEver(isAsking);
  const free = cashback?.total_investment_cancellation ?? -1;
  const isAtStake = free >= 0 && accountInfo?.account_type !== AccountType.Ultra;
  const isCancelled = context !== undefined && cancelledRows.includes(context.renderItem.data);

  function cancel() {
    if (id > 0) {
      customSubmit({ id });
    }
    setAsking(false);
  }

  if (allow_delete !== true && !allow_delete_cause) {
    return null;
  }
  return (
    <>
      <CancelReserveTile
        cause={allow_delete === true ? undefined : allow_delete_cause}
        disabled={!fetchingReady || formSubmitting === true || isCancelled}
        loading={formSubmitting}
        onClick={isAtStake ? () => setAsking(true) : cancel}
      />
      {hasAsked && (
        <CancellationWindow
          isOpen={isAsking}
          free={free}
          onConfirm={cancel}
          onClose={() => setAsking(false)}
        />
      )}
    </>
  );
}

function Details(props: Props) {
  const { id, investing_amount, details, fetchingReady, load } = props;
  const styles = styleBuilder.use();
  useLatestRights(props);
  // What the platform has refused to tell counts as loaded, and isn't asked for again.
  const isMissing = !details || !fetchingReady;
  return (
    <View style={styles.details}>
      <View style={styles.buttons}>
        <Button block size="small" text="О компании" to="company" loan_id={id} />
        <InvestButton {...props} />
        {Boolean(investing_amount) && <ReserveCancellation {...props} />}
      </View>
      <RequestTables request={props} own={details} />
      {!details && load.isFetching && <ContentLoader />}
      {isMissing && load.state === 'failed' && <LoadFailure onRetry={load.reload} />}
    </View>
  );
}

/** What opens below a loan request: its terms, the investor's reserve, and the buttons to invest and to cancel. */
export const LoanRequestCardDetails = connectFunctionalComponent(Details, options);
