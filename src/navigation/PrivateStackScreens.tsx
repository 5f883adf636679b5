import { createNativeStackNavigator } from '@react-navigation/native-stack';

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
import {
  AllLoanRequestsScreen,
  AllWaitingLoanRequestsScreen,
} from '#/containers/market/AllLoanRequests/AllLoanRequests';
import { CompanyInvestingScreen } from '#/containers/market/CompanyInvestingScreen/CompanyInvestingScreen';
import { CompanyScreen } from '#/containers/market/CompanyScreen/CompanyScreen';
import { LoanExchangeScreen } from '#/containers/market/LoanContractExchangeModal/LoanExchangeScreen';
import { CancelRestructScreen } from '#/containers/portfolio/CancelRestructScreen/CancelRestructScreen';
import { PortfolioLoansBatchSellScreen } from '#/containers/portfolio/PortfolioLoansBatchSellScreen/PortfolioLoansBatchSellScreen';
import { ProfileCredentialsEditorScreen } from '#/containers/profile/ProfileCredentialsEditor/ProfileCredentialsEditorScreen';
import { ProfileCredentialsScreen } from '#/containers/profile/ProfileCredentialsScreen/ProfileCredentialsScreen';
import { IdentificationWizardScreen } from '#/containers/qualification/IdentificationWizardScreen/IdentificationWizardScreen';
import { AccountsScreen } from '#/containers/signIn/AccountsScreen/AccountsScreen';

import { PrivateTabScreens } from './PrivateTabScreens';
import { STACK_ROUTES } from './routes';
import { screensOf } from './screensOf';

const ROUTES = screensOf(STACK_ROUTES, {
  main: () => PrivateTabScreens,
  'add-funds': () => AddFundsScreen,
  withdraw: () => WithdrawScreen,
  'credentials-settings': () => ProfileCredentialsEditorScreen,
  'profile-credentials': () => ProfileCredentialsScreen,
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
  qualification: () => IdentificationWizardScreen,
  'cancel-restruct': () => CancelRestructScreen,
  'portfolio-batch-sell': () => PortfolioLoansBatchSellScreen,
});

const Stack = createNativeStackNavigator();

/** The screens of a signed-in investor, each over the one that opened it. */
export const PrivateStackScreens = () => (
  <Stack.Navigator
    screenOptions={({ route }) => ({
      headerShown: false,
      gestureEnabled: route.name !== 'tests-welcome',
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
