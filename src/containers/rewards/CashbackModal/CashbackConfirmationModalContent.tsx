import type { AccountCashback, CashbackCondition, CashbackSelection } from '#/api/rewards';
import { ListItem, UnorderedList } from '#/components/text/Lists/Lists';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { getTotalCashbackInterestRate, getTotalCashbackTerm } from '#/state/account_cashback/rules';
import { formatAmountShortText } from '#/utils/format';

import { formatRaise, formatTerm } from '../CashbackCards/cashbackTexts';

import { styleBuilder } from './textStyles';

type Props = {
  cashback: AccountCashback;
  selectedCondition: CashbackCondition;
  selection: CashbackSelection;
  /** True if the investor exchanges the stored choice for another one. */
  isCashbackEdit: boolean;
};

/** Says what the investor is about to choose, and that they can't take it back. */
export function CashbackConfirmationModalContent({
  cashback,
  selectedCondition,
  selection,
  isCashbackEdit,
}: Props) {
  const styles = styleBuilder.use();
  const describe = (extra: boolean) => {
    const taken = { ...selection, extra };
    const rate = getTotalCashbackInterestRate(cashback, selectedCondition, taken);
    const term = getTotalCashbackTerm(cashback, selectedCondition, taken);
    const from = formatAmountShortText(selectedCondition.min_amount);
    return `${formatRaise(rate)} годовых на сумму пополнения от ${from} на ${formatTerm(term)} мес.`;
  };
  const isExtra = selection.extra && cashback.extra_condition_available;
  return (
    <>
      <UnorderedList>
        <ListItem>
          Базовый кэшбек {formatRaise(cashback.base_interest_rate || 0)} годовых на сумму любого
          пополнения на {formatTerm(cashback.base_term)} мес.
        </ListItem>
        {isExtra && (
          <ListItem>
            Экстра кэшбек {describe(true)}{' '}
            <Text style={styles.bold}>при условии подтверждения квалификации.</Text>
          </ListItem>
        )}
        <ListItem>
          Повышенный кэшбек {describe(false)}
          {isExtra && ', если квалификация не будет подтверждена.'}
        </ListItem>
      </UnorderedList>
      <TextParagraph>
        {isCashbackEdit ? (
          <>
            После подтверждения выбора категории повышенного бонуса, её изменение в{' '}
            <Text style={styles.bold}>меньшую сторону</Text> будет недоступно в течение текущего
            месяца.
          </>
        ) : (
          'Смена категории повышенного бонуса после подтверждения будет недоступна в течение текущего месяца.'
        )}
      </TextParagraph>
    </>
  );
}
