/*
 * Turns a contract into a card: picture, name, a line of terms, progress and up to two amounts.
 * The helpers here prepare the texts and fit the amounts to their column, while BaseCardItem does
 * the layout.
 */
import type { PortfolioContract } from '../../api/portfolioContract';
import { BaseCardItem } from '../../components/BaseCardItem/BaseCardItem';
import { HorizontalProgressBar } from '../../components/HorizontalProgressBar/HorizontalProgressBar';
import { useImageSource } from '../../components/imageSource/imageSource';
import { useStub } from '../../components/imageSource/stub';
import { MarketIcon } from '../../components/TabBarIcons';
import { useFittingSize } from '../../components/Text/fitting';
import { Text } from '../../components/Text/Text';
import { COLOR_OFF_WHITE, FONT_SIZE_NORMAL, FONT_SIZE_SMALL } from '../../theme';
import { formatAmountShortText, formatPercentLong } from '../../utils/format';
import { RATINGS_MAP } from '../../utils/ratings';

import { styleBuilder } from './cardStyles';
import { getContractProgressBarProps } from './contractStatus';

/** Of the column that a card has for its amounts. */
const AMOUNTS_WIDTH = 100;

/**
 * Built once, as it is the same for every card.
 */
const MARKET_ICON = <MarketIcon size={10} color={COLOR_OFF_WHITE} />;

/**
 * Parts that come out empty are dropped before joining, so a rate A without a known rating and a
 * term B give "A | B" and no doubled bar. An ISIN goes on a line of its own above.
 */
function describe({ loan_isin, interest_rate, rating, term }: PortfolioContract) {
  const terms = [formatPercentLong(interest_rate), RATINGS_MAP[rating], term];
  const line = terms.filter(Boolean).join(' | ');
  return loan_isin ? `${loan_isin}\n${line}` : line;
}

type AmountProps = { text: string; look: 'paid' | 'profit' | 'loss' };

/** A sum that keeps to its line, if need be in smaller letters. */
function Amount({ text, look }: AmountProps) {
  const styles = styleBuilder.use();
  const designed = look === 'paid' ? FONT_SIZE_NORMAL : FONT_SIZE_SMALL;
  // The fitted size comes last in the style list below, so it wins over any size set by the
  // styles. The look picks the size to start from.
  const fontSize = useFittingSize(text, { width: AMOUNTS_WIDTH, fontSize: designed });
  return (
    <Text
      style={[styles.amount, styles[`amount__${look}`], { fontSize }]}
      numberOfLines={1}
      // For phones whose own letters turn out wider.
      adjustsFontSizeToFit
      minimumFontScale={0.6}
    >
      {text}
    </Text>
  );
}

/** A loan of the portfolio: what the investor paid for it, and what it has brought. */
export function PortfolioContractCardItem(contract: PortfolioContract) {
  // The profit decides the second amount. With 50 a plus is put before the formatted sum, with -50
  // the formatter's text is used as it comes, and with 0 or no value both comparisons fail and
  // nothing is drawn.
  const { company, loan_name, progress, status, purchased_amount, profit } = contract;
  const { preview_small_url, preview_url, image_url } = contract;
  // The defaults cover only undefined, but a null count fails the comparison with 0 as well.
  const { active_purchase_contracts_count = 0, active_sell_contracts_count = 0 } = contract;
  // Takes the smallest picture there is; an empty address is passed over just like a missing one.
  const image = useImageSource(preview_small_url || preview_url || image_url, useStub());
  const isOnMarket = active_purchase_contracts_count > 0 || active_sell_contracts_count > 0;
  return (
    <BaseCardItem
      image={image}
      bottomBadgeIcon={isOnMarket && MARKET_ICON}
      title={loan_name?.toUpperCase() || company}
      subtitle={describe(contract)}
      progressBar={
        <HorizontalProgressBar value={progress ?? 0} {...getContractProgressBarProps(status)} />
      }
    >
      <Amount look="paid" text={formatAmountShortText(purchased_amount)} />
      {profit > 0 && <Amount look="profit" text={`+${formatAmountShortText(profit)}`} />}
      {profit < 0 && <Amount look="loss" text={formatAmountShortText(profit)} />}
    </BaseCardItem>
  );
}
