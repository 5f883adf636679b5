import type { LoanRequest } from '#/api/market';
import { PortfolioIcon } from '#/components/icons/TabBarIcons';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { useStub } from '#/components/text/imageSource/stub';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { COLOR_OFF_WHITE } from '#/theme';
import {
  formatAmountShortText,
  formatPercentCss,
  formatPercentExt,
  numWordForm,
} from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

const PORTFOLIO_ICON = <PortfolioIcon size={10} color={COLOR_OFF_WHITE} />;

/** Returns the lines below the loan's name, and what screen readers say in their place: the same with its meaning. */
function describe({ loan_isin, interest_rate, rating, term }: LoanRequest) {
  const rate = formatPercentExt(interest_rate, { fractionDigits: 1, addSpace: false });
  const level = RATINGS_MAP[rating];
  const line = [rate, level, term].filter(Boolean).join(' | ');
  const words = [
    loan_isin,
    `ставка ${rate}`,
    level && `рейтинг ${level}`,
    term && `срок ${numWordForm(term, 'day')}`,
  ];
  return {
    subtitle: loan_isin ? `${loan_isin}\n${line}` : line,
    subtitleName: words.filter(Boolean).join(', '),
  };
}

/** A loan request: its terms, how much of it is collected, and the investor's own reserve. */
export function LoanRequestCardItem(request: LoanRequest) {
  const { company, loan_name, amount, collected_percentage = 0 } = request;
  const { investing_amount, company_investing_amount = 0 } = request;
  const { preview_small_url, preview_url, image_url } = request;
  const image = useImageSource(preview_small_url || preview_url || image_url, useStub());
  const collected = collected_percentage / 100;
  return (
    <BaseCardItem
      semiShrink
      image={image}
      bottomBadgeIcon={company_investing_amount > 0 && PORTFOLIO_ICON}
      title={loan_name?.toUpperCase() || company}
      {...describe(request)}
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
