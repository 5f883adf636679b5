import type { ReactElement } from 'react';
import { View } from 'react-native';

import { BlankPage } from '../components/BlankPage/BlankPage';
import { Button } from '../components/Button/Button';
import { ButtonsList } from '../components/ButtonsList/ButtonsList';
import { PageHeader } from '../components/PageHeader/PageHeader';
import { LogoutButton } from '../containers/LogoutButton/LogoutButton';
import { common } from '../theme';

import { TAB_ROUTES, type RouteName } from './routes';
import type { ScreenProps } from './screen';

const TITLES: Partial<Record<RouteName, string>> = {
  'login-phone': 'Введите номер телефона',
  'login-password': 'Добро пожаловать',
  'login-email': 'Укажите Email',
  'login-reset-password': 'Сброс пароля',

  home: 'Главная',
  market: 'Рынок',
  portfolio: 'Портфель',
  analytics: 'Аналитика',
  chat: 'Поддержка',

  'tests-welcome-page': 'Ваш инвестиционный профиль',
  jivo: 'Поддержка',
  faq: 'F.A.Q.',
  autoinvest: 'Автоинвестирование',
  'autoinvest-strategies': 'Сменить стратегию',
  'autoinvest-calculator-strategies': 'Сменить стратегию',
  documents: 'Документы',
  references: 'Справки',
  bonuses: 'Бонусные программы',
  'bonuses-tabs': 'Бонусы',
  'notifications-settings': 'Управление рассылками',
  security: 'Безопасность',
  'autoinvestment-pro': 'Автоинвестирование PRO',
  'credentials-settings': 'Банковские реквизиты',
  withdraw: 'Вывод средств',
  'add-funds': 'Пополнение счета инвестора',
  'all-loan-requests': 'Выданные кредиты',
  'all-waiting-requests': 'Текущие предложения',
  qualification: 'Идентификация',
  profile: 'Настройки',
  'profile-tariffs': 'Тарифы',
  'profile-credentials': 'Аккаунт',
  'profile-friends': 'Друзьям',
  'appearance-settings': 'Тема приложения',
  'personal-manager': 'Персональный менеджер',
  accounts: 'Мультидоступ',
  'portfolio-batch-sell': 'Массовая продажа',
  'cancel-restruct': 'Отказ от реструктуризации',
  'featured-notifications': 'Push-уведомления',
  'extra/frost-lottery': 'Акция Морозная',
};

/** What can't wait for its screen. */
const CONTENT: Partial<Record<RouteName, () => ReactElement>> = {
  home: () => <Button text="Настройки" to="profile" />,
  profile: () => (
    <ButtonsList vertical>
      <Button type="secondary" text="Мультидоступ" to="accounts" />
      <LogoutButton />
    </ButtonsList>
  ),
};

/** A page with little more than its title and the way back, for routes whose screen isn't built yet. */
export function PlainScreen({ route: { name } }: ScreenProps) {
  return (
    <BlankPage
      header={
        <PageHeader
          title={TITLES[name] ?? name}
          allowBackNavigation={!Object.hasOwn(TAB_ROUTES, name)}
        />
      }
    >
      <View style={[common.h_ph_20, common.h_mt_20]}>{CONTENT[name]?.()}</View>
    </BlankPage>
  );
}
