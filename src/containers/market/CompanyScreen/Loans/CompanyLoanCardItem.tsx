import type { CompanyInfo, CompanyLoan } from '#/api/marketCompany';
import { PortfolioIcon } from '#/components/icons/TabBarIcons';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { describeLoan } from '#/components/widgets/BaseCardItem/describeLoan';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import {
  describeProgress,
  getContractProgressBarProps,
} from '#/containers/portfolio/PortfolioScreen/contractStatus';
import { formatAmountShortText, formatPercentLong } from '#/utils/format';

const PORTFOLIO_ICON = <PortfolioIcon size={10} color="#FFF" />;

/** One of the company's loans, and how much of it the investor has given. */
export function CompanyLoanCardItem({ info, ...loan }: CompanyLoan & { info?: CompanyInfo }) {
  const { amount, investing_amount = 0, status } = loan;
  const progress = loan.progress?.[0] ?? 0;
  const image = useImageSource(info?.preview_small_url || info?.preview_url || info?.image_url);
  return (
    <BaseCardItem
      image={image}
      bottomBadgeIcon={investing_amount > 0 && PORTFOLIO_ICON}
      badgeName="есть в портфеле"
      {...describeLoan(loan, formatPercentLong(loan.interest_rate))}
      progressBar={
        <HorizontalProgressBar
          value={progress}
          {...getContractProgressBarProps(status)}
          accessibilityLabel={describeProgress(status, progress)}
        />
      }
    >
      <CardAmount name="Сумма займа" color="plain" text={formatAmountShortText(amount)} />
      <CardAmount
        name="Вложено"
        color="muted"
        isSmall
        isThin
        text={formatAmountShortText(investing_amount)}
      />
    </BaseCardItem>
  );
}
