import type { RouteName } from '../routes';

export const TITLES: Partial<Record<RouteName, string>> = {
  stories: 'Истории',
  company: 'О компании',
  'tariff-description': 'Тариф',
  bonuses: 'Бонусные программы',
  'bonuses-tabs': 'Бонусы',
  'notifications-settings': 'Управление рассылками',
  security: 'Безопасность',
  'add-funds': 'Пополнение счета инвестора',
  'market-loan-exchange': 'Рынок',
  profile: 'Настройки',
  'profile-tariffs': 'Тарифы',
  'profile-friends': 'Друзьям',
  'appearance-settings': 'Тема приложения',
  integrations: 'Интеграции',
  'portfolio-batch-sell': 'Массовая продажа',
  news: 'Новости',
  'extra/frost-lottery': 'Акция Морозная',
};
