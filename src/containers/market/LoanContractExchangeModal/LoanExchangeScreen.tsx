import { StyleSheet, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { exchangeLoanModalHandler } from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { LoanContractExchangeModal } from './LoanContractExchangeModal';

const styles = StyleSheet.create({ empty: { paddingTop: 10, paddingHorizontal: 15 } });

const options = {
  selectors: { isOpen: exchangeLoanModalHandler.isOpen },
} satisfies ConnectOptions;

const LoanExchange = ({ isOpen }: BoundProps<typeof options>) => (
  <BlankPage white header={<PageHeader title="Выставление заявки" allowBackNavigation />}>
    {isOpen !== true && (
      <View style={styles.empty}>
        <TextParagraph align="center">
          Чтобы выставить заявку, выберите заем на вторичном рынке.
        </TextParagraph>
        <Button text="Вторичный рынок" to="market" tab_id="market-requests" />
      </View>
    )}
    <LoanContractExchangeModal />
  </BlankPage>
);

/** Shows the order window as a company's screen does. Without an order, it leads to the loans that are for sale. */
export const LoanExchangeScreen = connectFunctionalComponent(LoanExchange, options);
