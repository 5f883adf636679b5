import type { MarketRequestV2 } from '#/api/marketExchange';
import { RATING_FIELD } from '#/components/lists/CardsList/loanFields';
import type { CardsListField } from '#/utils/cardsList';

/** The fields by which the platform searches, sorts and filters offers. */
export const OFFER_FIELDS: readonly CardsListField<MarketRequestV2>[] = [
  { name: 'principal_debt', title: 'Предложение', sort: true, sortTitle: 'объёму предложения' },
  { name: 'ytm', title: 'Эффективная ставка', sort: true, sortTitle: 'эффективной ставке' },
  { name: 'company', title: 'Компания', searchable: true },
  { name: 'end_date', title: 'Дата', sort: true, sortTitle: 'дате' },
  RATING_FIELD,
  { name: 'min_price', title: 'Цена', sort: true, sortTitle: 'цене' },
  { name: 'status', title: 'Статус', sort: true, sortTitle: 'статусу' },
];
