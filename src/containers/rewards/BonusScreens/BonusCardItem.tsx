import type { BonusProgram } from '#/api/rewards';
import { useStub } from '#/components/text/imageSource/stub';
import { Text } from '#/components/text/Text/Text';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import { formatAmountShortText, formatAmountText, formatPercent } from '#/utils/format';

import { getStatusName, isRunning } from './bonusFields';
import { styleBuilder } from './styles';

/** A bonus programme: its terms, and what it has paid. */
export function BonusCardItem(program: BonusProgram) {
  const { title, bonus_limit, bonus_rate, profit_amount = 0 } = program;
  const styles = styleBuilder.use();
  return (
    <BaseCardItem
      image={useStub()}
      title={title}
      subtitle={
        <Text style={styles.subtitle}>
          {formatAmountShortText(bonus_limit)}
          {'\n'}
          <Text style={isRunning(program) && styles.running}>{getStatusName(program)}</Text>
        </Text>
      }
    >
      <CardAmount name="Бонусная ставка" color="plain" text={formatPercent(bonus_rate)} />
      {profit_amount > 0 && (
        <CardAmount
          name="Полученный доход"
          color="revenue"
          isSmall
          text={`+${formatAmountText(profit_amount)}`}
        />
      )}
    </BaseCardItem>
  );
}
