import { useEffect, useState } from 'react';
import { Image, useWindowDimensions, View } from 'react-native';

import type { ExchangeLoan, ExchangeLoanOverview, OrderSide } from '#/api/marketExchange';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { Text } from '#/components/text/Text/Text';
import { getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { Modal } from '#/components/windows/Modal/Modal';
import {
  exchangeLoanModalHandler,
  exchangeLoanModalState,
  exchangeLoansOverviewHandler,
  isOrderSent,
  nameLoan,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatAmountText, formatPercentExt, splitNumberWithDigestGroups } from '#/utils/format';

import { LoanRiskWarning } from '../LoanRiskWarning/LoanRiskWarning';

import { LoanExchangeBuyForm } from './LoanExchangeBuyForm';
import { LoanExchangeSellForm } from './LoanExchangeSellForm';
import type { OrderFormProps } from './orderForm';
import { BESIDE_TABS, styleBuilder } from './styles';
import { TABLE } from './tableLook';

function Loan({ loan_id, overview }: { loan_id: number; overview?: ExchangeLoanOverview }) {
  const styles = styleBuilder.use();
  const loan: Partial<ExchangeLoan> = overview?.loan ?? {};
  return (
    <View style={styles.loan}>
      <Image source={useLoanLogo(loan)} style={styles.logo} />
      <View style={styles.names}>
        <Text style={styles.name}>{getLoanTitle(loan)}</Text>
        <Text style={styles.isin}>{nameLoan({ ...loan, loan_id })}</Text>
      </View>
    </View>
  );
}

function BestPrice({ sell }: Pick<ExchangeLoanOverview, 'sell'>) {
  const { best_price, best_price_amount, best_price_count } = sell ?? {};
  const price = formatPercentExt(best_price, { fractionDigits: 1 });
  const count = splitNumberWithDigestGroups(best_price_count, 0);
  return (
    <DataTable
      {...TABLE}
      data={[
        { title: 'Лучшая цена на продажу', value: price },
        { title: 'Доступно по лучшей цене', value: formatAmountText(best_price_amount) },
        { title: 'Контрактов на продажу по лучшей цене', value: count },
      ]}
    />
  );
}

const orderOptions = {
  selectors: { shown: exchangeLoanModalState.selector, isSent: isOrderSent },
  collections: {
    overview: setupCollection(
      exchangeLoansOverviewHandler,
      ({ shown }: { shown: { loan_id?: number } }) => shown.loan_id,
    ),
  },
  dispatch: { updateState: exchangeLoanModalState.update },
} satisfies ConnectOptions;

function Order(props: Omit<OrderFormProps, 'overview'> & BoundProps<typeof orderOptions>) {
  const { shown, isSent, overview, load, updateState, ...form } = props;
  const { action = 'buy', loan_id = 0, count, price = 1 } = shown;
  const styles = styleBuilder.use();
  const { width } = useWindowDimensions();
  const name = nameLoan({ ...overview?.loan, loan_id });
  const loan = <Loan loan_id={loan_id} overview={overview} />;

  function changeTab(id: string) {
    // The order that is being sent belongs to the shown form.
    if (!isSent) {
      updateState({ action: id as OrderSide });
    }
  }

  return (
    <>
      <View style={styles.heading}>
        <Text style={styles.title} accessibilityRole="header">
          Выставление заявки
        </Text>
        <Text style={styles.subtitle}>
          {`на ${action === 'buy' ? 'покупку' : 'продажу'}\u00A0${name}`}
        </Text>
      </View>
      <TabManager
        white
        noPadding
        itemsType="button"
        activeTabId={action}
        onChange={changeTab}
        style={{ minWidth: (width - BESIDE_TABS) / 2 }}
        tabItemsContainerStyles={[styles.tabs, isSent && styles.tabs__locked]}
      >
        <TabContainer id="buy" title="Покупка">
          {loan}
          <LoanRiskWarning loan={overview?.loan} />
          <Loaded load={load}>
            <View style={styles.facts}>
              <BestPrice sell={overview?.sell} />
            </View>
            {overview && (
              <LoanExchangeBuyForm
                {...form}
                overview={overview}
                initialValues={{ count: count || 1, max_price: price }}
              />
            )}
          </Loaded>
        </TabContainer>
        <TabContainer id="sell" title="Продажа">
          {loan}
          <View style={styles.facts}>
            <BestPrice sell={overview?.sell} />
          </View>
          <Loaded load={load}>
            {overview && (
              <LoanExchangeSellForm
                {...form}
                overview={overview}
                initialValues={{
                  count: count || overview.personal?.contracts_count || 1,
                  min_price: price,
                }}
              />
            )}
          </Loaded>
        </TabContainer>
      </TabManager>
    </>
  );
}

/** Loads nothing until the window opens, because only then it is mounted. */
const BoundOrder = connectFunctionalComponent(Order, orderOptions);

const options = {
  selectors: { isOpen: exchangeLoanModalHandler.isOpen, isSent: isOrderSent },
  dispatch: { closeModal: () => exchangeLoanModalHandler.close() },
} satisfies ConnectOptions;

/** The largest part of the window's height that is kept above the keyboard with a field. The field needs room, too. */
const MOST_BELOW_FIELD = 0.4;

function OrderWindow({ isOpen, isSent, closeModal }: BoundProps<typeof options>) {
  const [fieldsHeight, setFieldsHeight] = useState(0);
  const { height } = useWindowDimensions();
  // The app removes the screen to ask for the PIN, or to show another company. The window would appear there.
  useEffect(() => closeModal, [closeModal]);
  return (
    <Modal
      isOpen={isOpen === true}
      // An investor who could close the window now would believe that the order is cancelled.
      onClose={isSent ? undefined : closeModal}
      accessibilityLabel="Выставление заявки"
      keptBelowField={Math.min(fieldsHeight, height * MOST_BELOW_FIELD)}
    >
      <BoundOrder onCancel={closeModal} onFieldsHeight={setFieldsHeight} />
    </Modal>
  );
}

/** The window in which an investor places an order to buy or sell contracts of a loan. */
export const LoanContractExchangeModal = connectFunctionalComponent(OrderWindow, options);
