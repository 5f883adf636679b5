import { View } from 'react-native';

import type { ExchangeDomRecord } from '#/api/marketExchange';
import { Block } from '#/components/blocks/Block/Block';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { openExchangeLoanModal } from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { DepthOfMarketTableRow } from './DepthOfMarketTableRow';
import { styleBuilder } from './styles';

const options = { dispatch: { openExchangeLoanModal } } satisfies ConnectOptions;

type Props = {
  loan_id: number;
  sell_enabled: boolean;
  operationsDisabled: boolean;
  /** From the highest price to the lowest, as the platform sends them. */
  records?: readonly ExchangeDomRecord[];
};

const EXPLANATION =
  'Цена относительно номинальной цены контракта и эффективная ставка по займу с учетом скидки или наценки от продавца';

function Header() {
  const styles = styleBuilder.use();
  return (
    <View style={styles.header}>
      <Text style={[styles.header_title, styles.header_cell]}>{'Заявки\nна покупку'}</Text>
      <View style={[styles.header_cell, styles.header_cell__center]}>
        <Tooltip spotMargin={10} content={<TextParagraph white>{EXPLANATION}</TextParagraph>}>
          <Text
            style={[styles.header_title, styles.header_title__center]}
            accessibilityLabel="Цена и ставка"
          >
            {'Цена /\nСтавка'}
          </Text>
        </Tooltip>
      </View>
      <Text style={[styles.header_title, styles.header_cell, styles.header_title__right]}>
        {'Заявки\nна продажу'}
      </Text>
    </View>
  );
}

function Table({ records, ...row }: Props & BoundProps<typeof options>) {
  if (!records) {
    return null;
  }
  // Both sides have the same scale, so that their bars can be compared.
  const maxAmount = records.reduce((most, { amount }) => Math.max(most, Math.abs(amount)), 0);
  return (
    <Block noDelimiter>
      <Header />
      {records.map((item) => (
        <DepthOfMarketTableRow
          // The investor's own orders may stand on both sides at the same price.
          key={`${item.price} ${item.amount > 0}`}
          {...row}
          item={item}
          maxAmount={maxAmount}
        />
      ))}
    </Block>
  );
}

/** The order book of a loan: who wants to buy, who wants to sell, and at which price. */
export const CompanyDepthOfMarketTable = connectFunctionalComponent(Table, options);
