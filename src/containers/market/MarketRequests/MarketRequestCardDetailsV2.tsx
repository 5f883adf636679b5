import { View } from 'react-native';

import type { MarketRequestV2 } from '#/api/marketExchange';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import {
  formatAmountText,
  formatDate,
  formatPercentExt,
  numWordForm,
  splitNumberWithDigestGroups,
} from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

import { styleBuilder } from '../LoanRequests/styles';
import { TermsTable } from '../LoanRequests/TermsTable';

import { getStatusDisplayName, isEnded } from './loanStatus';

const PERCENT = { fractionDigits: 2, addSpace: false };

const rowsOf = (offer: MarketRequestV2) => [
  { title: 'Предложение', value: formatAmountText(offer.principal_debt) },
  { title: 'Текущая цена', value: formatPercentExt(offer.min_price, PERCENT) },
  { title: 'Рейтинг', value: RATINGS_MAP[offer.rating] },
  { title: 'Дата погашения', value: formatDate(offer.end_date) },
  { title: 'Эффективная ставка', value: formatPercentExt(offer.ytm, PERCENT) },
  { title: 'Срок', value: numWordForm(offer.term, 'day') },
  {
    title: 'Контрактов в портфеле',
    value: splitNumberWithDigestGroups(offer.invested_contracts_count, 0),
  },
  { title: 'Остаток долга по выпуску', value: formatAmountText(offer.invested_debt) },
  { title: 'Остаток долга в портфеле', value: formatAmountText(offer.invested_company_debt) },
  {
    title: 'Статус',
    value: `${getStatusDisplayName(offer.status)} (${formatPercentExt(offer.progress ?? 0, { fractionDigits: 0 })})`,
  },
];

/** What opens below an offer: its terms, and the ways to the company and to the loan's order book. */
export function MarketRequestCardDetailsV2(offer: MarketRequestV2) {
  const { loan_id, status } = offer;
  const styles = styleBuilder.use();
  return (
    <View style={styles.details}>
      <ButtonsList wide narrow>
        <Button size="small" text="О компании" to="company" loan_id={loan_id} />
        {!isEnded(status) && (
          <Button size="small" text="Торговля" to="company" loan_id={loan_id} tab_id="dom" />
        )}
      </ButtonsList>
      <TermsTable rows={rowsOf(offer)} />
    </View>
  );
}
