import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';

import type { ContractPayment, PortfolioContract } from '#/api/portfolioContract';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { FileButton } from '#/components/widgets/FileButton/FileButton';
import {
  asUnasked,
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { portfolioContractsDetailsHandler } from '#/state/portfolio';

import { CollectionEvents } from './CollectionEvents';
import { CompanyButtons } from './CompanyButtons';
import { ContractParameters, ContractRisk } from './ContractParameters';
import { LoanTabs } from './LoanTabs';
import { PaymentTable } from './PaymentTable';
import { styleBuilder } from './styles';

const options = {
  collections: {
    details: setupCollection(portfolioContractsDetailsHandler, ({ id }: PortfolioContract) =>
      id > 0 ? id : undefined,
    ),
  },
  dispatch: {
    loadAnew: (id: number) => asUnasked(portfolioContractsDetailsHandler.fetchUpdate(id)),
  },
} satisfies ConnectOptions;

type DetailsProps = PortfolioContract & { expanded: boolean } & BoundProps<typeof options>;

/** For each payment schedule, the debt that the list of contracts named when the schedule was first shown. */
const knownDebts = new WeakMap<object, number>();

/**
 * Loads a payment schedule again when the list of contracts, which is loaded more often, names another debt than
 * before. The schedule's own sum isn't compared with that debt, because the platform may always count the two
 * differently.
 */
function useCurrentSchedule(
  { id, principal_debt }: PortfolioContract,
  schedule: readonly ContractPayment[] | null | undefined,
  loadAnew: (id: number) => void,
) {
  useEffect(() => {
    if (schedule && !knownDebts.has(schedule)) {
      knownDebts.set(schedule, principal_debt);
    } else if (schedule && knownDebts.get(schedule) !== principal_debt) {
      loadAnew(id);
    }
  }, [id, loadAnew, principal_debt, schedule]);
}

function Details({ details, load, loadAnew, ...contract }: DetailsProps) {
  const styles = styleBuilder.use();
  const { rating, schedule } = details ?? {};
  const files = details?.files ?? [];
  const events = details?.events ?? [];
  useCurrentSchedule(contract, schedule, loadAnew);
  // A contract without an id has no details, and nothing is loaded for it.
  const loaded = (content: ReactNode) =>
    contract.id > 0 ? <Loaded load={load}>{content}</Loaded> : content;
  const buttons = <CompanyButtons loan_id={contract.loan_id} status={contract.status} />;
  return (
    <LoanTabs activeTabId="parameters">
      <TabContainer id="parameters" title="Параметры">
        {buttons}
        <ContractParameters contract={contract} />
        {loaded(<ContractRisk risk={rating} />)}
      </TabContainer>
      <TabContainer id="schedule" title="График">
        {buttons}
        {loaded(schedule && <PaymentTable payments={schedule} />)}
      </TabContainer>
      <TabContainer id="docs" title="Документы">
        {buttons}
        {loaded(
          files.length > 0 && (
            <View style={styles.files}>
              {files.map(({ id, name, url }) => (
                <FileButton key={id} type="border" title={name} url={url} />
              ))}
            </View>
          ),
        )}
      </TabContainer>
      {events.length > 0 && (
        <TabContainer id="collection" title="Взыскание">
          {buttons}
          <CollectionEvents events={events} />
        </TabContainer>
      )}
    </LoanTabs>
  );
}

/** What opens below a contract: its terms, payments and documents, and how its debt is collected. */
export const PortfolioContractCardDetails = connectFunctionalComponent(Details, options);
