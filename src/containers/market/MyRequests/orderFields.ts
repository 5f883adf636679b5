import type { ExchangeMyRequest } from '#/api/marketExchange';
import { COMPANY_FIELD } from '#/components/lists/CardsList/loanFields';
import type { CardsListField } from '#/utils/cardsList';
import { parseDate } from '#/utils/format';
import { findKnown } from '#/utils/orNewer';

const SIDES = { buy: 'Покупка', sell: 'Продажа' };

/** What an order does, in a word; nothing if the platform hasn't said it. */
export const nameSide = ({ type }: Pick<ExchangeMyRequest, 'type'>): string | undefined =>
  findKnown(SIDES, type);

/** The fields by which the phone searches, sorts and filters the investor's own orders. */
export const ORDER_FIELDS: readonly CardsListField<ExchangeMyRequest>[] = [
  COMPANY_FIELD,
  {
    name: 'type',
    title: 'Тип заявки',
    selector: (_, order) => nameSide(order),
    filterType: 'multi-check',
    filterValues: Object.values(SIDES),
  },
  {
    name: 'end_payment_date',
    title: 'Дата',
    sort: true,
    sortTitle: 'дате',
    sortKey: (date) => parseDate(date).unix() || 0,
  },
  {
    name: 'amount',
    title: 'Цена',
    sort: true,
    sortTitle: 'цене',
    sortKey: (_, { amount, principal_debt }) => amount / principal_debt || 0,
  },
  { name: 'principal_debt', title: 'Предложение', sort: true, sortTitle: 'предложению' },
  { name: 'ytm', title: 'Эффективная ставка', sort: true, sortTitle: 'эффективной ставке' },
  { name: 'progress', title: 'Статус', sort: true, sortTitle: 'статусу' },
];
