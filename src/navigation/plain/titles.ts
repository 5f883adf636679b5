import type { RouteName } from '../routes';

export const TITLES: Partial<Record<RouteName, string>> = {
  chat: 'Поддержка',

  stories: 'Истории',
  company: 'О компании',
  jivo: 'Поддержка',
  faq: 'F.A.Q.',
  'tariff-description': 'Тариф',
  bonuses: 'Бонусные программы',
  'bonuses-tabs': 'Бонусы',
  'notifications-settings': 'Управление рассылками',
  security: 'Безопасность',
  'add-funds': 'Пополнение счета инвестора',
  profile: 'Настройки',
  'profile-tariffs': 'Тарифы',
  'profile-friends': 'Друзьям',
  'appearance-settings': 'Тема приложения',
  'personal-manager': 'Персональный менеджер',
  integrations: 'Интеграции',
  news: 'Новости',
  'featured-notifications': 'Push-уведомления',
  'extra/frost-lottery': 'Акция Морозная',
};
