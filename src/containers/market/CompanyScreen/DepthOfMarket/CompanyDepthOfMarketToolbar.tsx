import { View } from 'react-native';

import type { ExchangeDomSummary, ExchangeLoanOverview } from '#/api/marketExchange';
import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import { ArrowDownIcon, ArrowUpIcon } from '#/components/icons/Icons';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import { LoanRiskWarning } from '#/containers/market/LoanRiskWarning/LoanRiskWarning';
import { openExchangeLoanModal } from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_BODY, COLOR_OFF_WHITE } from '#/theme';
import { formatPercentExt } from '#/utils/format';

import { styleBuilder } from './styles';

const options = { dispatch: { openExchangeLoanModal } } satisfies ConnectOptions;

type Props = {
  overview: ExchangeLoanOverview;
  dom: ExchangeDomSummary;
  /** True if the investor's passport is missing. */
  operationsDisabled: boolean;
};

/** A smaller change of the price counts as none. */
const NO_CHANGE = 0.00001;

/** Writes a change of the price, and says whether it is good or bad for those who have the loan. */
function describeChange(change = 0) {
  if (Math.abs(change) <= NO_CHANGE) {
    return { value: '-' };
  }
  const text = formatPercentExt(change, { fractionDigits: 1 });
  return change > 0
    ? { value: `+${text}`, type: 'success' as const }
    : { value: text, type: 'danger' as const };
}

const iconColor = (isOff: boolean) => (isOff ? COLOR_BODY : COLOR_OFF_WHITE);

function Toolbar(props: Props & BoundProps<typeof options>) {
  const { overview, dom, operationsDisabled } = props;
  const styles = styleBuilder.use();
  const { loan, personal } = overview;
  const cannotBuy = dom.buy_enabled === false || operationsDisabled;
  const cannotSell = !dom.sell_enabled || !((dom.sell_amount ?? 0) > 0) || operationsDisabled;

  function open(action: 'buy' | 'sell', count?: number) {
    if (loan?.loan_id > 0) {
      props.openExchangeLoanModal(action, loan.loan_id, count);
    }
  }

  return (
    <Block noMargin noDelimiter>
      <View style={styles.tiles}>
        <PropertyItem
          outline
          align="left"
          title="Цена последней сделки"
          value={formatPercentExt(dom.last_price, { fractionDigits: 1 })}
        />
        <PropertyItem
          outline
          align="left"
          title="Изменения за неделю"
          {...describeChange(dom.delta?.week)}
        />
      </View>
      <PropertyItem
        outline
        align="left"
        title="Эффективная ставка"
        value={formatPercentExt(dom.ytm, { fractionDigits: 2, addSpace: false })}
      />
      <LoanRiskWarning loan={loan} />
      <View style={styles.buttons}>
        <Button
          text="Купить"
          type={cannotBuy ? 'secondary' : 'success'}
          icon={<ArrowUpIcon color={iconColor(cannotBuy)} />}
          disabled={cannotBuy}
          onClick={() => open('buy')}
        />
        <Button
          text="Продать"
          type={cannotSell ? 'secondary' : 'error'}
          icon={<ArrowDownIcon color={iconColor(cannotSell)} />}
          disabled={cannotSell}
          onClick={() => open('sell', personal?.contracts_count)}
        />
      </View>
    </Block>
  );
}

/** What a loan costs now, and the buttons that buy and sell it. */
export const CompanyDepthOfMarketToolbar = connectFunctionalComponent(Toolbar, options);
