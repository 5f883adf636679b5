import type { ComponentType } from 'react';
import { View } from 'react-native';

import { BadgeIcon } from '../components/BadgeIcon/BadgeIcon';
import { BlankPage } from '../components/BlankPage/BlankPage';
import { Button } from '../components/Button/Button';
import { ButtonsList } from '../components/ButtonsList/ButtonsList';
import { PageHeader } from '../components/PageHeader/PageHeader';
import { TextParagraph } from '../components/TextParagraph/TextParagraph';
import { EnablePushNotificationsScreen } from '../containers/EnablePushNotificationsScreen/EnablePushNotificationsScreen';
import { LogoutButton } from '../containers/LogoutButton/LogoutButton';
import { useBadgeCount } from '../state/badge';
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

const HomeActions = () => (
  <>
    <Button text="Настройки" to="profile" badge={useBadgeCount('settings/*')} />
    <EnablePushNotificationsScreen />
  </>
);

const ProfileActions = () => (
  <ButtonsList vertical>
    <Button
      text="Автоинвест"
      to="autoinvest"
      badge={useBadgeCount('settings/autoinvest*', false)}
    />
    <Button type="secondary" text="Мультидоступ" to="accounts" />
    <LogoutButton />
  </ButtonsList>
);

const Strategies = () => (
  <View style={[common.d_flex__row, common.d_flex__v_center, common.d_flex__gap_10]}>
    <TextParagraph noMargin>Стратегия</TextParagraph>
    <BadgeIcon value={useBadgeCount('settings/autoinvest/strategies')} />
  </View>
);

/** What can't wait for its screen. */
const CONTENT: Partial<Record<RouteName, ComponentType>> = {
  home: HomeActions,
  profile: ProfileActions,
  autoinvest: Strategies,
  'featured-notifications': EnablePushNotificationsScreen,
};

/** A page with little more than its title and the way back, for routes whose screen isn't built yet. */
export function PlainScreen({ route: { name } }: ScreenProps) {
  const Content = CONTENT[name];
  return (
    <BlankPage
      header={
        <PageHeader
          title={TITLES[name] ?? name}
          allowBackNavigation={!Object.hasOwn(TAB_ROUTES, name)}
        />
      }
    >
      <View style={[common.h_ph_20, common.h_mt_20]}>{Content && <Content />}</View>
    </BlankPage>
  );
}
