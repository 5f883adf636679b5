import { View } from 'react-native';

import type { BonusProgram } from '#/api/rewards';
import { Button } from '#/components/buttons/Button/Button';
import { exportDocument } from '#/components/text/exportDocument/exportDocument';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { formatAmountShortText, formatAmountText, formatDate, formatPercent } from '#/utils/format';

import { styleBuilder } from './styles';

/** The terms of a bonus programme, what it has brought, and its rules. */
export function BonusCardDetails(program: BonusProgram) {
  const { bonus_limit, bonus_rate, start_date, end_date, rule_url } = program;
  const styles = styleBuilder.use();
  return (
    <View style={styles.details}>
      <DataTable
        noBackground
        boldValues
        wideValues
        alignValuesToRight
        data={[
          { title: 'Бонусный лимит', value: formatAmountShortText(bonus_limit) },
          { title: 'Бонусная ставка', value: formatPercent(bonus_rate) },
          { title: 'Старт акции', value: formatDate(start_date) },
          { title: 'Завершение акции', value: formatDate(end_date) },
          { title: 'Накопленный доход', value: formatAmountText(program.incoming_profit_amount) },
          { title: 'Полученный доход', value: formatAmountText(program.profit_amount) },
        ]}
      />
      {rule_url && (
        <Button size="small" text="Подробнее" onClick={() => exportDocument(rule_url)} />
      )}
    </View>
  );
}
