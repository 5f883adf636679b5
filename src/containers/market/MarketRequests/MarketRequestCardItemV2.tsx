import type { MarketRequestV2 } from '#/api/marketExchange';
import { PortfolioIcon } from '#/components/icons/TabBarIcons';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { describeLoan } from '#/components/widgets/BaseCardItem/describeLoan';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { COLOR_OFF_WHITE } from '#/theme';
import { formatAmountShortText, formatPercentCss, formatPercentExt } from '#/utils/format';

const PORTFOLIO_ICON = <PortfolioIcon size={10} color={COLOR_OFF_WHITE} />;

/** The look of rates and prices. */
const PERCENT = { fractionDigits: 2, addSpace: false };

/** A loan of which contracts are for sale: its terms, how much is offered, and the lowest price. */
export function MarketRequestCardItemV2(request: MarketRequestV2) {
  const { status, progress = 0, principal_debt, min_price } = request;
  const { invested_contracts_count = 0 } = request;
  return (
    <BaseCardItem
      image={useLoanLogo(request)}
      bottomBadgeIcon={invested_contracts_count > 0 && PORTFOLIO_ICON}
      badgeName="есть в портфеле"
      {...describeLoan(request, formatPercentExt(request.ytm, PERCENT))}
      progressBar={
        <HorizontalProgressBar
          type="success"
          light={status === 'restructured'}
          value={progress}
          accessibilityLabel={`Погашено ${formatPercentCss(progress)}`}
        />
      }
    >
      <CardAmount name="Предложение" color="plain" text={formatAmountShortText(principal_debt)} />
      <CardAmount
        name="Цена"
        color="muted"
        isSmall
        isThin
        text={formatPercentExt(min_price, PERCENT)}
      />
    </BaseCardItem>
  );
}
