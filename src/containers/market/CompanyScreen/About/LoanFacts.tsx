import { View } from 'react-native';

import { STATUS_WAITING } from '#/api/market';
import type { CompanyDetails, CompanyInfo } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import { exportDocument } from '#/components/text/exportDocument/exportDocument';
import { Text } from '#/components/text/Text/Text';
import { DataTable, type DataTableRow } from '#/components/widgets/DataTable/DataTable';
import { ProgressBar } from '#/components/widgets/ProgressBar/ProgressBar';
import { InvestButton } from '#/containers/market/InvestButton/InvestButton';
import {
  formatAmountShortText,
  formatDateTime,
  formatPercent,
  formatPercentLong,
  numWordForm,
} from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

import { CompanyPicture } from './CompanyPicture';
import { styleBuilder } from './styles';

type Props = { loan_id: number; info: CompanyInfo; details?: CompanyDetails };

const rowsOf = ({ info, details }: Omit<Props, 'loan_id'>): readonly DataTableRow[] => [
  { title: 'Сумма', value: formatAmountShortText(info.amount) },
  { title: 'Ставка', value: formatPercentLong(info.interest_rate) },
  { title: 'Рейтинг', value: RATINGS_MAP[info.rating] },
  { title: 'Срок', value: info.term ? numWordForm(info.term, 'day') : undefined },
  { title: 'Цель', value: details?.details?.purpose },
  { title: 'Инвесторы', value: details?.investing?.investorsCount },
  { title: 'График', value: details?.investing?.paymentType },
];

/** How far the collection of the money has come. */
function Collection({ info }: Pick<Props, 'info'>) {
  const styles = styleBuilder.use();
  const collected = (info.collected_percentage ?? 0) / 100;
  const isWaiting = info.status === STATUS_WAITING;
  const time = isWaiting
    ? `Сбор до ${formatDateTime(info.collect_time)}`
    : `Собран ${formatDateTime(info.start_date)}`;
  return (
    <View style={styles.collection}>
      <Text style={styles.name}>{info.company}</Text>
      <Text style={styles.time}>{time}</Text>
      <ProgressBar
        progress={collected}
        type={isWaiting ? 'info' : 'success'}
        label={`Собрано ${formatPercent(collected)}`}
      />
    </View>
  );
}

/** A loan that a company asks for, or has got: its terms, and the button to invest in it. */
export function LoanFacts({ loan_id, info, details }: Props) {
  const styles = styleBuilder.use();
  const { status, collected_percentage, investment_offer_url } = info;
  const isWaiting = status === STATUS_WAITING;
  return (
    <>
      <CompanyPicture url={info.preview_url} />
      <Collection info={info} />
      <Block noPadding noDelimiter noMargin={!isWaiting}>
        {isWaiting && (
          <View style={styles.button}>
            <InvestButton loan_id={loan_id} collected_percentage={collected_percentage} />
          </View>
        )}
        <DataTable data={rowsOf({ info, details })} boldValues alignValuesToRight noMargin />
      </Block>
      {Boolean(investment_offer_url) && (
        <Block noPadding noDelimiter>
          <Button
            outlined
            text="Инвестиционное предложение"
            onClick={() => exportDocument(investment_offer_url)}
          />
        </Block>
      )}
    </>
  );
}
