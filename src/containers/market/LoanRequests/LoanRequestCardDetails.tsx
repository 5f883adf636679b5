import { useState } from 'react';
import { View } from 'react-native';

import type { LoanRequest } from '#/api/market';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import type { CardsListExpandProps } from '#/components/lists/CardsList/CardsList';
import { accountHandler, infoHandler } from '#/state/account';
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
  loanRequestDetailsHandler,
} from '#/state/requests';
import { qualHandler } from '#/state/wizard';
import { useEver } from '#/utils/useEver';

import { InvestButton } from '../InvestButton/InvestButton';

import { CancellationWindow } from './CancellationWindow';
import { CancelReserveTile } from './CancelReserveTile';
import { RequestTables } from './RequestTables';
import { styleBuilder } from './styles';

const options = {
  selectors: {
    accountInfo: infoHandler.selector,
    cashback: accountCashbackHandler.selector,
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
  form: cancelRequestHandler,
  formItem: ({ id }: LoanRequest) => id,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = CardsListExpandProps<LoanRequest> & BoundProps<typeof options>;

/** The tile that cancels the investor's reserve, and the window that comes first if that may cost them their cashback. */
function ReserveCancellation(props: Props) {
  const { id, allow_delete, allow_delete_cause, context, cancelledRows } = props;
  const { accountInfo, cashback, customSubmit, fetchingReady } = props;
  const { formBusy, formSubmitting } = props;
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
        loading={formBusy}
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
  const { id, investing_amount, collected_percentage, details, fetchingReady, load } = props;
  const styles = styleBuilder.use();
  // What the platform has refused to tell counts as loaded, and isn't asked for again.
  const isMissing = !details || !fetchingReady;
  return (
    <View style={styles.details}>
      <View style={styles.buttons}>
        <Button block size="small" text="О компании" to="company" loan_id={id} />
        <InvestButton
          size="small"
          loan_id={id}
          collected_percentage={collected_percentage}
          checksLimit
        />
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
