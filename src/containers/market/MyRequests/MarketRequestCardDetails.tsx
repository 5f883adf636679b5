import { View } from 'react-native';

import type { ExchangeMyRequest } from '#/api/marketExchange';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { FileButton } from '#/components/widgets/FileButton/FileButton';
import { LoanTabs } from '#/containers/portfolio/PortfolioScreen/ContractDetails/LoanTabs';
import { styleBuilder } from '#/containers/portfolio/PortfolioScreen/ContractDetails/styles';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { portfolioPublicContractsDetailsHandler } from '#/state/portfolio';
import {
  formatAmountText,
  formatDate,
  formatPercent,
  formatPercentLong,
  numWordForm,
} from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

import { TermsTable } from '../LoanRequests/TermsTable';
import { getStatusDisplayName, isEnded } from '../MarketRequests/loanStatus';

import { CancelMarketRequestButton } from './CancelMarketRequestButton';

const rowsOf = (order: ExchangeMyRequest) => [
  { title: 'Дата', value: formatDate(order.date) },
  { title: 'Стоимость заявки', value: formatAmountText(order.amount) },
  { title: 'Дисконт', value: formatAmountText(order.discount) },
  { title: 'Цена', value: formatPercent(order.contract_price) },
  { title: 'Рейтинг', value: RATINGS_MAP[order.rating ?? ''] },
  { title: 'Ставка', value: formatPercentLong(order.interest_rate) },
  { title: 'Срок', value: order.term && numWordForm(order.term, 'day') },
  { title: 'Остаток долга', value: formatAmountText(order.principal_debt) },
  { title: 'Статус', value: getStatusDisplayName(order.status ?? '') },
];

function Buttons({ id, type, loan_id, is_owner, status }: ExchangeMyRequest) {
  return (
    <ButtonsList wide narrow>
      <Button size="small" text="О компании" to="company" loan_id={loan_id} />
      {is_owner === 1 && !isEnded(status) && (
        <CancelMarketRequestButton request_id={id} request_type={type} loan_id={loan_id} />
      )}
    </ButtonsList>
  );
}

const options = {
  collections: {
    details: setupCollection(
      portfolioPublicContractsDetailsHandler,
      ({ contract_id = 0 }: ExchangeMyRequest) => (contract_id > 0 ? contract_id : undefined),
    ),
  },
} satisfies ConnectOptions;

function Details({ details, load, ...order }: ExchangeMyRequest & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const files = details?.files ?? [];
  const buttons = <Buttons {...order} />;
  return (
    <LoanTabs activeTabId="parameters">
      <TabContainer id="parameters" title="Параметры">
        {buttons}
        <TermsTable rows={rowsOf(order)} />
        {Number(order.contract_id) > 0 && <Loaded load={load}>{null}</Loaded>}
      </TabContainer>
      {files.length > 0 && (
        <TabContainer id="docs" title="Документы">
          {buttons}
          <View style={styles.files}>
            {files.map(({ id, name, url }) => (
              <FileButton key={id} type="border" title={name} url={url} />
            ))}
          </View>
        </TabContainer>
      )}
    </LoanTabs>
  );
}

/** What opens below one of the investor's orders: its terms, the loan's documents, and the button that cancels it. */
export const MarketRequestCardDetails = connectFunctionalComponent(Details, options);
