import { useMemo, useState } from 'react';
import { View } from 'react-native';

import type { AccountData } from '#/api/profileAccount';
import { useStub } from '#/components/text/imageSource/stub';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { ExpandableBlock } from '#/components/widgets/ExpandableBlock/ExpandableBlock';
import { settings } from '#/settings';

import { CAPTION_SIZE, styleBuilder } from './styles';

type Invest = AccountData['invest'];

const getDetails = ({ account, public_id: publicId }: Invest) => [
  { key: 'name', title: 'Наименование', value: settings.payeeName },
  { key: 'inn', title: 'ИНН', value: settings.payeeInn },
  { key: 'account', title: 'Расчетный счет', value: account },
  { key: 'bankName', title: 'Название банка', value: settings.payeeBank },
  { key: 'bik', title: 'БИК', value: settings.payeeBik },
  { key: 'city', title: 'Город', value: settings.payeeCity },
  { key: 'bankAccount', title: 'Корр. счет', value: settings.payeeBankAccount },
  {
    key: 'description',
    title: 'Наименование платежа',
    value: `Пополнение счета инвестора ${publicId}, без НДС`,
  },
];

/** Says to whom and to which account a transfer goes. A tap on a detail copies it. */
export function PayeeBlock({ invest }: { invest: Invest }) {
  const styles = styleBuilder.use();
  const scale = useFontScale();
  const [isExpanded, setExpanded] = useState(false);
  const details = useMemo(() => getDetails(invest), [invest]);
  return (
    <View>
      <BaseCardItem
        image={useStub()}
        title="Tolvaro"
        subtitle={
          <View style={styles.payee}>
            <Text style={styles.payee_text}>{settings.payeeName}</Text>
            <Text style={styles.payee_text}>{settings.payeeInn}</Text>
          </View>
        }
      />
      <ExpandableBlock
        title={isExpanded ? 'Скрыть реквизиты' : 'Показать реквизиты'}
        arrow={false}
        noBorder
        noShadow={!isExpanded}
        onChange={setExpanded}
        headerStyles={[styles.details_header, isExpanded && styles.details_header__expanded]}
        headerTitleStyles={[
          styles.details_title,
          // The captions of buttons don't grow with the phone's letters.
          { fontSize: CAPTION_SIZE / scale },
          isExpanded && styles.details_title__expanded,
        ]}
      >
        <DataTable
          data={details}
          column
          boldTitles
          transparent
          noMargin
          noPadding
          allowCopyValues
        />
      </ExpandableBlock>
    </View>
  );
}
