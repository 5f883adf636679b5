import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { reqInfoHandler, reqLoansHandler } from '#/state/requests';

import { byLoan, type CompanyTab } from '../companyTab';

import { CompanyLoansCardList } from './CompanyLoansCardList';

const loansOptions = {
  collections: { loans: setupCollection(reqLoansHandler, byLoan) },
  dispatch: { fetchInfo: reqInfoHandler.fetchUpdate, fetchLoans: reqLoansHandler.fetchUpdate },
} satisfies ConnectOptions;

const infoOptions = {
  collections: { info: setupCollection(reqInfoHandler, byLoan) },
} satisfies ConnectOptions;

type Pictures = Pick<BoundProps<typeof infoOptions>, 'info'>;

const Loans = connectFunctionalComponent(
  ({
    loan_id,
    info,
    loans,
    load,
    fetchInfo,
    fetchLoans,
  }: CompanyTab & Pictures & BoundProps<typeof loansOptions>) => (
    <CompanyLoansCardList
      loans={loans}
      info={info}
      loading={load.isFetching || load.state === 'new'}
      hasFailed={load.state === 'failed'}
      onRefresh={() => {
        fetchInfo(loan_id);
        fetchLoans(loan_id);
      }}
    />
  ),
  loansOptions,
);

/** All loans of the company. The record with its picture is bound apart, because the loans can do without it. */
export const CompanyLoansTab = connectFunctionalComponent(
  ({ loan_id, info }: CompanyTab & BoundProps<typeof infoOptions>) => (
    <Loans loan_id={loan_id} info={info} />
  ),
  infoOptions,
);
