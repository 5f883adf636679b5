import { View } from 'react-native';

import type { PortfolioContract } from '#/api/portfolioContract';
import { Text } from '#/components/text/Text/Text';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { describeLoan, getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { formatAmountShortText, formatPercentLong } from '#/utils/format';

import { describeProgress, getContractProgressBarProps } from './contractStatus';
import { PortfolioLoanPriceCounter } from './PortfolioLoanPriceCounter';
import { styleBuilder } from './styles';

/** A loan that the investor may choose for a sale. */
export function PortfolioContractCardItemSell(contract: PortfolioContract) {
  const { progress, status, interest_rate } = contract;
  return (
    <BaseCardItem
      disableImage
      {...describeLoan(contract, formatPercentLong(interest_rate))}
      progressBar={
        <HorizontalProgressBar
          value={progress ?? 0}
          {...getContractProgressBarProps(status)}
          accessibilityLabel={describeProgress(status, progress)}
        />
      }
    />
  );
}

/** Stands below a loan in its card: what the borrower still owes, and the price at which the loan would be sold. */
export function SalePrice(contract: PortfolioContract) {
  const styles = styleBuilder.use();
  const debt = formatAmountShortText(contract.principal_debt);
  return (
    <View style={styles.sale}>
      <Text style={styles.sale_debt} accessibilityLabel={`Остаток долга: ${debt}`}>
        {debt}
      </Text>
      <PortfolioLoanPriceCounter
        loan_id={contract.loan_id}
        title={getLoanTitle(contract)}
        valueCenter
        valueBold
      />
    </View>
  );
}
