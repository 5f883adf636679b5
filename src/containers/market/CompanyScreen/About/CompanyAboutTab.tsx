import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { reqDetailsHandler, reqInfoHandler } from '#/state/requests';
import { useEver } from '#/utils/useEver';

import { byLoan, useTabPull, type CompanyTab } from '../companyTab';

import { CompanyRegistration } from './CompanyRegistration';
import { LoanFacts } from './LoanFacts';

const options = {
  collections: {
    info: setupCollection(reqInfoHandler, byLoan),
    details: setupCollection(reqDetailsHandler, byLoan),
  },
  dispatch: { fetchInfo: reqInfoHandler.fetchUpdate, fetchDetails: reqDetailsHandler.fetchUpdate },
} satisfies ConnectOptions;

function About(props: CompanyTab & BoundProps<typeof options>) {
  const { loan_id, info, details, load, fetchInfo, fetchDetails, setRefreshControl } = props;
  const refresh = () => {
    fetchInfo(loan_id);
    fetchDetails(loan_id);
  };
  useRenewal(load);
  useTabPull(setRefreshControl, load.isFetching, refresh);

  // Both parts appear at once, because the upper one would push the lower one down. If one can't be loaded, the other
  // stands alone.
  const isWhole = load.state === 'loaded';
  const isShown = useEver(isWhole || (load.state === 'failed' && Boolean(info || details)));
  // Says why something is missing, also while it is loaded again.
  const missing = isWhole ? null : <Loaded load={load}>{null}</Loaded>;
  if (!isShown) {
    return missing;
  }
  return (
    <Block noMargin noDelimiter>
      {info && <LoanFacts loan_id={loan_id} info={info} details={details} />}
      {missing}
      <CompanyRegistration loan_id={loan_id} />
    </Block>
  );
}

/** Who asks for money, how much and at which rate. */
export const CompanyAboutTab = connectFunctionalComponent(About, options);
