import type { ReactNode } from 'react';

import type { AccountCashback } from '#/api/rewards';
import { ListItem, UnorderedList } from '#/components/text/Lists/Lists';
import { Text } from '#/components/text/Text/Text';
import { isEmptyValue } from '#/utils/validators';

import { formatTerm, monthWord } from '../CashbackCards/cashbackTexts';

import { styleBuilder } from './textStyles';

/** How often reserves may be cancelled without losing the cashback, as a part of a sentence. */
export function getInvestmentCancellationText(count = 0): string {
  if (!count) {
    return '';
  }
  return count === 1 ? 'более 1 раза ' : `более ${count} раз `;
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = styleBuilder.use();
  return (
    <>
      <Text style={styles.heading} accessibilityRole="header">
        {title}
      </Text>
      <UnorderedList>{children}</UnorderedList>
    </>
  );
}

function Bold({ children }: { children: string }) {
  return <Text style={styleBuilder.use().bold}>{children}</Text>;
}

/** The rules of the month's cashback. */
export function MoreCashbackInfo({ cashback }: { cashback: AccountCashback }) {
  const { base_term, total_investment_cancellation } = cashback;
  const term = isEmptyValue(base_term)
    ? ''
    : `${formatTerm(base_term)} ${monthWord(base_term, 'month_parental')}`;
  return (
    <>
      <Section title="Общие условия">
        <ListItem>
          Для участия в акции требуется использовать одну из стратегий автоинвестирования, а также
          отключить сейф и рантье. Снятие резервов{' '}
          {getInvestmentCancellationText(total_investment_cancellation)}на первичном рынке
          недоступно. При нарушении этих условий начисление кэшбека будет остановлено, начисленные
          бонусы <Bold>аннулируются</Bold>.
        </ListItem>
      </Section>
      <Section title="Базовый кэшбек">
        <ListItem>Начисляется на сумму любого пополнения в течение месяца.</ListItem>
        <ListItem>
          Начисляется в течение {term}, после пополнения. Выплачивается на 10-й календарный день.
        </ListItem>
      </Section>
      <Section title="Повышенный кэшбек">
        <ListItem>
          <Bold>Перед</Bold> пополнением счета выберите категорию повышенного бонуса. После выбора
          смена категории в текущем месяце недоступна.
        </ListItem>
        <ListItem>
          Для начисления повышенного кэшбека необходимо пополнить счет на общую сумму не менее, чем
          указано для выбранной вами категории.
        </ListItem>
        <ListItem>
          Суммы пополнений можно вносить частями в течение текущего календарного месяца, учет
          пополнения идет с момента активации категории. Начисление бонуса начнется с момента
          накопления необходимой суммы.
        </ListItem>
      </Section>
      <Section title="Экстра кэшбек">
        <ListItem>
          Для использования экстра кэшбека, активируйте слайдер "Экстра-кэшбек" при выборе категории
          повышенного бонуса. Активация доступна, если вы ранее не подтверждали квалификацию на
          платформе либо подтвердили ее не более, чем за 5 дней до выбора бонуса.
        </ListItem>
      </Section>
    </>
  );
}
