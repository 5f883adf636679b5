import type { RouteName } from '../routes';

export const TITLES: Partial<Record<RouteName, string>> = {
  stories: 'Истории',
  company: 'О компании',
  'add-funds': 'Пополнение счета инвестора',
  'portfolio-batch-sell': 'Массовая продажа',
  news: 'Новости',
};
