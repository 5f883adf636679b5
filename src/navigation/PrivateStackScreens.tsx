import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { PushNotificationsWindowScreen } from '#/containers/app/EnablePushNotificationsScreen/EnablePushNotificationsScreen';
import { AutoinvestScreen } from '#/containers/autoinvest/AutoinvestScreen/AutoinvestScreen';
import { AutoInvestStrategyScreen } from '#/containers/autoinvest/AutoInvestStrategyScreen/AutoInvestStrategyScreen';
import { AutoInvestCalculatorStrategyScreen } from '#/containers/autoinvest/Calculator/AutoInvestCalculatorStrategyScreen';
import { AutoInvestmentProScreen } from '#/containers/autoinvest/ProSettingsForm/AutoInvestmentProScreen';
import { WelcomeTestScreen } from '#/containers/autoinvest/WelcomeTest/WelcomeTestScreen';
import { WelcomeTestWindowScreen } from '#/containers/autoinvest/WelcomeTest/WelcomeTestWindowScreen';
import { AddFundsScreen } from '#/containers/funds/AddFundsScreen/AddFundsScreen';
import { DocumentsScreen } from '#/containers/funds/DocumentsScreen/DocumentsScreen';
import { ReferencesScreen } from '#/containers/funds/ReferencesScreen/ReferencesScreen';
import { WithdrawScreen } from '#/containers/funds/WithdrawScreen/WithdrawScreen';
import { NewsScreen } from '#/containers/home/NewsScreen/NewsScreen';
import { StoriesScreenContainer } from '#/containers/home/StoriesScreen/StoriesScreenContainer';
import {
  AllLoanRequestsScreen,
  AllWaitingLoanRequestsScreen,
} from '#/containers/market/AllLoanRequests/AllLoanRequests';
import { CompanyInvestingScreen } from '#/containers/market/CompanyInvestingScreen/CompanyInvestingScreen';
import { CompanyScreen } from '#/containers/market/CompanyScreen/CompanyScreen';
import { LoanExchangeScreen } from '#/containers/market/LoanContractExchangeModal/LoanExchangeScreen';
import { CancelRestructScreen } from '#/containers/portfolio/CancelRestructScreen/CancelRestructScreen';
import { PortfolioLoansBatchSellScreen } from '#/containers/portfolio/PortfolioLoansBatchSellScreen/PortfolioLoansBatchSellScreen';
import { AppearanceSettingsScreen } from '#/containers/profile/AppearanceSettingsScreen/AppearanceSettingsScreen';
import { DebugScreen } from '#/containers/profile/DebugScreen/DebugScreen';
import { ProfileIntegrationsScreen } from '#/containers/profile/integrations/ProfileIntegrationsScreen';
import { NotificationsSettingsScreen } from '#/containers/profile/NotificationsSettingsScreen/NotificationsSettingsScreen';
import { ProfileCredentialsEditorScreen } from '#/containers/profile/ProfileCredentialsEditor/ProfileCredentialsEditorScreen';
import { ProfileCredentialsScreen } from '#/containers/profile/ProfileCredentialsScreen/ProfileCredentialsScreen';
import { ProfileScreen } from '#/containers/profile/ProfileScreen/ProfileScreen';
import { ProfileSecurityScreen } from '#/containers/profile/ProfileSecurityScreen/ProfileSecurityScreen';
import { ProfileTariffsScreen } from '#/containers/profile/tariffs/ProfileTariffsScreen';
import { TariffDescriptionScreen } from '#/containers/profile/tariffs/TariffDescriptionScreen';
import { IdentificationWizardScreen } from '#/containers/qualification/IdentificationWizardScreen/IdentificationWizardScreen';
import { BonusListScreen } from '#/containers/rewards/BonusScreens/BonusListScreen';
import { BonusTabsScreen } from '#/containers/rewards/BonusScreens/BonusTabsScreen';
import { ProfileFriendsScreen } from '#/containers/rewards/FriendsScreen/ProfileFriendsScreen';
import { FrostLotteryScreen } from '#/containers/rewards/FrostLotteryScreen/FrostLotteryScreen';
import { AccountsScreen } from '#/containers/signIn/AccountsScreen/AccountsScreen';
import { FaqScreen } from '#/containers/support/FaqScreen/FaqScreen';
import { JivoChatScreen } from '#/containers/support/JivoChatScreen/JivoChatScreen';
import { PersonalManagerScreen } from '#/containers/support/PersonalManagerScreen/PersonalManagerScreen';
import { STACK_ROUTES } from '#/routing/routes';

import { PrivateTabScreens } from './PrivateTabScreens';
import { screensOf } from './screensOf';

const ROUTES = screensOf(STACK_ROUTES, {
  main: () => PrivateTabScreens,
  'add-funds': () => AddFundsScreen,
  withdraw: () => WithdrawScreen,
  'credentials-settings': () => ProfileCredentialsEditorScreen,
  'profile-credentials': () => ProfileCredentialsScreen,
  profile: () => ProfileScreen,
  security: () => ProfileSecurityScreen,
  'notifications-settings': () => NotificationsSettingsScreen,
  'appearance-settings': () => AppearanceSettingsScreen,
  'profile-tariffs': () => ProfileTariffsScreen,
  'tariff-description': () => TariffDescriptionScreen,
  integrations: () => ProfileIntegrationsScreen,
  debug: () => DebugScreen,
  documents: () => DocumentsScreen,
  references: () => ReferencesScreen,
  accounts: () => AccountsScreen,
  company: () => CompanyScreen,
  'company-investing': () => CompanyInvestingScreen,
  'market-loan-exchange': () => LoanExchangeScreen,
  'all-loan-requests': () => AllLoanRequestsScreen,
  'all-waiting-requests': () => AllWaitingLoanRequestsScreen,
  autoinvest: () => AutoinvestScreen,
  'autoinvest-strategies': () => AutoInvestStrategyScreen,
  'autoinvest-calculator-strategies': () => AutoInvestCalculatorStrategyScreen,
  'autoinvestment-pro': () => AutoInvestmentProScreen,
  'tests-welcome': () => WelcomeTestWindowScreen,
  'tests-welcome-page': () => WelcomeTestScreen,
  jivo: () => JivoChatScreen,
  faq: () => FaqScreen,
  'personal-manager': () => PersonalManagerScreen,
  'featured-notifications': () => PushNotificationsWindowScreen,
  qualification: () => IdentificationWizardScreen,
  'cancel-restruct': () => CancelRestructScreen,
  bonuses: () => BonusListScreen,
  'bonuses-tabs': () => BonusTabsScreen,
  'profile-friends': () => ProfileFriendsScreen,
  'extra/frost-lottery': () => FrostLotteryScreen,
  stories: () => StoriesScreenContainer,
  news: () => NewsScreen,
  'portfolio-batch-sell': () => PortfolioLoansBatchSellScreen,
});

const Stack = createNativeStackNavigator();

/** The screens of a signed-in investor, each over the one that opened it. */
export const PrivateStackScreens = () => (
  <Stack.Navigator
    screenOptions={({ route }) => ({
      headerShown: false,
      gestureEnabled: route.name !== 'tests-welcome',
      // From iOS 26 on, a swipe anywhere would close the screen. Here it turns slides and reads charts, so that only a
      // swipe from the edge leads back.
      fullScreenGestureEnabled: false,
    })}
    UNSTABLE_router={({ getStateForAction }) => ({
      // Opening a route that is already in the stack goes back to it, instead of adding it a second time.
      getStateForAction: (state, action, config) =>
        getStateForAction(
          state,
          action.type === 'NAVIGATE'
            ? { ...action, payload: { ...action.payload, pop: true } }
            : action,
          config,
        ),
    })}
  >
    {ROUTES}
  </Stack.Navigator>
);
