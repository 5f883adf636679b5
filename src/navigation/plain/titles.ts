import type { RouteName } from '../routes';

export const TITLES: Partial<Record<RouteName, string>> = {
  stories: 'Истории',
  company: 'О компании',
  'tariff-description': 'Тариф',
  'notifications-settings': 'Управление рассылками',
  security: 'Безопасность',
  'add-funds': 'Пополнение счета инвестора',
  'market-loan-exchange': 'Рынок',
  profile: 'Настройки',
  'profile-tariffs': 'Тарифы',
  'appearance-settings': 'Тема приложения',
  integrations: 'Интеграции',
  'portfolio-batch-sell': 'Массовая продажа',
  news: 'Новости',
};
