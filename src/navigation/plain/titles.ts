import type { RouteName } from '../routes';

export const TITLES: Partial<Record<RouteName, string>> = {
  chat: 'Поддержка',

  stories: 'Истории',
  company: 'О компании',
  jivo: 'Поддержка',
  faq: 'F.A.Q.',
  bonuses: 'Бонусные программы',
  'bonuses-tabs': 'Бонусы',
  'add-funds': 'Пополнение счета инвестора',
  'market-loan-exchange': 'Рынок',
  'profile-friends': 'Друзьям',
  'personal-manager': 'Персональный менеджер',
  'portfolio-batch-sell': 'Массовая продажа',
  news: 'Новости',
  'featured-notifications': 'Push-уведомления',
  'extra/frost-lottery': 'Акция Морозная',
};
