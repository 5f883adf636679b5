import type { LoanRequest } from '#/api/market';
import { PortfolioIcon } from '#/components/icons/TabBarIcons';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { describeLoan } from '#/components/widgets/BaseCardItem/describeLoan';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { COLOR_OFF_WHITE } from '#/theme';
import { formatAmountShortText, formatPercentCss, formatPercentExt } from '#/utils/format';

const PORTFOLIO_ICON = <PortfolioIcon size={10} color={COLOR_OFF_WHITE} />;

/** The look of an interest rate. */
const RATE = { fractionDigits: 1, addSpace: false };

/** A loan request: its terms, how much of it is collected, and the investor's own reserve. */
export function LoanRequestCardItem(request: LoanRequest) {
  const { amount, collected_percentage = 0 } = request;
  const { investing_amount, company_investing_amount = 0 } = request;
  const collected = collected_percentage / 100;
  return (
    <BaseCardItem
      semiShrink
      image={useLoanLogo(request)}
      bottomBadgeIcon={company_investing_amount > 0 && PORTFOLIO_ICON}
      badgeName="компания есть в портфеле"
      {...describeLoan(request, formatPercentExt(request.interest_rate, RATE))}
      progressBar={
        <HorizontalProgressBar
          type="info"
          value={collected}
          accessibilityLabel={`Собрано ${formatPercentCss(collected)}`}
        />
      }
    >
      {Number(amount) > 0 && (
        <CardAmount name="Сумма займа" color="plain" text={formatAmountShortText(amount)} />
      )}
      {Boolean(investing_amount) && (
        <CardAmount
          name="Ваш резерв"
          color="muted"
          isSmall
          isThin
          text={formatAmountShortText(investing_amount)}
        />
      )}
    </BaseCardItem>
  );
}
