import type { PortfolioContract } from '#/api/portfolioContract';
import { MarketIcon } from '#/components/icons/TabBarIcons';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { describeLoan } from '#/components/widgets/BaseCardItem/describeLoan';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { COLOR_OFF_WHITE } from '#/theme';
import { formatAmountShortText, formatPercentLong } from '#/utils/format';

import { describeProgress, getContractProgressBarProps } from './contractStatus';

const MARKET_ICON = <MarketIcon size={10} color={COLOR_OFF_WHITE} />;

/** A loan of the portfolio: what the investor paid for it, and what it has brought. */
export function PortfolioContractCardItem(contract: PortfolioContract) {
  const { progress, status, purchased_amount, profit } = contract;
  const { active_purchase_contracts_count = 0, active_sell_contracts_count = 0 } = contract;
  const isOnMarket = active_purchase_contracts_count > 0 || active_sell_contracts_count > 0;
  return (
    <BaseCardItem
      image={useLoanLogo(contract)}
      bottomBadgeIcon={isOnMarket && MARKET_ICON}
      badgeName="есть заявки на рынке"
      {...describeLoan(contract, formatPercentLong(contract.interest_rate))}
      progressBar={
        <HorizontalProgressBar
          value={progress ?? 0}
          {...getContractProgressBarProps(status)}
          accessibilityLabel={describeProgress(status, progress)}
        />
      }
    >
      <CardAmount name="Вложено" color="plain" text={formatAmountShortText(purchased_amount)} />
      {profit > 0 && (
        <CardAmount
          name="Доход"
          color="revenue"
          isSmall
          isThin
          text={`+${formatAmountShortText(profit)}`}
        />
      )}
      {profit < 0 && (
        <CardAmount
          name="Потери"
          color="loss"
          isSmall
          isThin
          text={formatAmountShortText(profit)}
        />
      )}
    </BaseCardItem>
  );
}
