import type { ExchangeMyRequest } from '#/api/marketExchange';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { describeLoan } from '#/components/widgets/BaseCardItem/describeLoan';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { formatAmountShortText, formatPercent, formatPercentCss } from '#/utils/format';

import { nameSide } from './orderFields';

/** One of the investor's own orders: its loan, how much it is about, and its price. */
export function MarketRequestCardItem(order: ExchangeMyRequest) {
  const { rating = '', term = 0, progress = 0 } = order;
  const loan = describeLoan({ ...order, rating, term }, formatPercent(order.ytm));
  const side = nameSide(order);
  return (
    <BaseCardItem
      image={useLoanLogo(order)}
      title={loan.title}
      subtitle={[loan.subtitle, side].filter(Boolean).join(' | ')}
      subtitleName={[side, loan.subtitleName].filter(Boolean).join(', ')}
      progressBar={
        <HorizontalProgressBar
          type="success"
          value={progress}
          accessibilityLabel={`Погашено ${formatPercentCss(progress)}`}
        />
      }
    >
      <CardAmount
        name="Остаток долга"
        color="plain"
        text={formatAmountShortText(order.principal_debt)}
      />
      <CardAmount
        name="Цена"
        color="muted"
        isSmall
        isThin
        text={formatPercent(order.contract_price)}
      />
    </BaseCardItem>
  );
}
