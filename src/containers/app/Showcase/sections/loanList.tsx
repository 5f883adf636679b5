import { useState } from 'react';
import { View } from 'react-native';

import type { LoanPart } from '#/api/showcase';
import type {
  CardsListCardProps,
  CardsListExpandProps,
} from '#/components/lists/CardsList/CardsList';
import { useStub } from '#/components/text/imageSource/stub';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import type { CardsListField } from '#/utils/cardsList';
import {
  buildWordForm,
  formatAmountShortText,
  formatDate,
  formatPercentLong,
} from '#/utils/format';
import { arraySum } from '#/utils/lists';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

import { Action } from '../parts';
import { styleBuilder } from '../styles';

const STATUSES: Record<string, string> = {
  waiting: 'Сбор средств',
  active: 'Активный',
  delayed: 'Задержка',
  overdue: 'Просрочка',
  restructured: 'Реструктуризация',
  default: 'Дефолт',
  closed: 'Погашен',
};

export const LOAN_FIELDS: readonly CardsListField<LoanPart>[] = [
  { name: 'company', searchable: true },
  { name: 'loan_isin', searchable: true },
  { name: 'date', sort: true, sortTitle: 'дате инвестиций' },
  { name: 'amount', sort: true, sortTitle: 'сумме' },
  { name: 'interest_rate', sort: true, sortTitle: 'ставке' },
  {
    name: 'rating',
    title: 'Рейтинг',
    sort: true,
    sortTitle: 'рейтингу',
    sortKey: (rating) => ALL_AVAILABLE_RATINGS.indexOf(String(rating)),
    filterType: 'multi-check',
    filterValues: ALL_AVAILABLE_RATINGS,
  },
  {
    name: 'status',
    title: 'Статус',
    filterType: 'multi-check',
    filterValues: Object.keys(STATUSES),
    renderFilterItem: (status) => STATUSES[String(status)] ?? '-',
  },
];

export const idOf = ({ id }: LoanPart) => String(id);
export const loanOf = ({ loan_id }: LoanPart) => loan_id;
export const isForSale = ({ status }: LoanPart) => status === 'active';

const MONTHS =
  'Январь Февраль Март Апрель Май Июнь Июль Август Сентябрь Октябрь Ноябрь Декабрь'.split(' ');

export const monthOf = ({ date }: LoanPart) => {
  const [year, month] = date.split('-');
  return { key: `${year}-${month}`, title: `${MONTHS[Number(month) - 1]} ${year}` };
};

export function LoanCard(loan: CardsListCardProps<LoanPart>) {
  const parts = loan.context?.mergedData ?? [loan];
  return (
    <BaseCardItem
      image={useStub()}
      title={loan.company}
      subtitle={`${loan.loan_isin}\n${formatPercentLong(loan.interest_rate)} | ${loan.rating}`}
    >
      <TextParagraph size="small" align="right" noMargin>
        {formatAmountShortText(arraySum(parts, ({ amount }) => amount))}
      </TextParagraph>
      {parts.length > 1 && (
        <TextParagraph size="small" align="right" type="muted" noMargin>
          {parts.length} {buildWordForm(parts.length, ['часть', 'части', 'частей'])}
        </TextParagraph>
      )}
    </BaseCardItem>
  );
}

export function LoanDetails({ date, term, context, amount }: CardsListExpandProps<LoanPart>) {
  const [isLong, setLong] = useState(false);
  const parts = context?.mergedData ?? [{ id: 0, amount }];
  const rows = [
    { title: 'Дата инвестиций', value: formatDate(date) },
    { title: 'Срок, дней', value: String(term) },
    ...parts.map((part, index) => ({
      title: `Часть ${index + 1}`,
      value: formatAmountShortText(part.amount),
    })),
  ];
  const payments = Array.from({ length: Math.ceil(term / 30) }, (_, index) => ({
    title: `Платёж ${index + 1}`,
    value: formatAmountShortText((amount * 30) / term),
  }));
  return (
    <View style={styleBuilder.use().loanDetails}>
      <DataTable
        data={isLong ? [...rows, ...payments] : rows}
        noMargin
        noBorder
        noPadding
        noBackground
      />
      <Action
        title={isLong ? 'Скрыть график' : 'Показать график'}
        onPress={() => setLong(!isLong)}
      />
    </View>
  );
}
