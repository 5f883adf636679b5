import { useCallback, useMemo } from 'react';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { WelcomeOnboarding } from '#/containers/app/Onboarding/WelcomeOnboarding';
import {
  accountFeaturesHandler,
  accountHandler,
  alertsHandler,
  infoHandler,
} from '#/state/account';
import { accountCashbackHandler } from '#/state/account_cashback';
import { currenciesMapHandler } from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { OnboardingStepKey } from '#/state/onboarding';
import { publicStatisticsHandler } from '#/state/statistics';
import { storiesHandler } from '#/state/stories';

import { AlertsList } from './Alerts/AlertsList';
import { HomeScreenHeader } from './Header/HomeScreenHeader';
import { NotificationsBlockV2 } from './Notifications/NotificationsBlockV2';

const options = {
  dispatch: {
    fetchAccount: accountHandler.fetchUpdate,
    fetchInfo: infoHandler.fetchUpdate,
    fetchCashback: accountCashbackHandler.fetchUpdate,
    fetchAlerts: alertsHandler.fetchUpdate,
    fetchStories: storiesHandler.fetchUpdate,
    fetchMissingFeatures: accountFeaturesHandler.fetch,
    fetchMissingStatistics: publicStatisticsHandler.fetch,
    fetchMissingRates: currenciesMapHandler.fetch,
  },
} satisfies ConnectOptions;

function Home(props: BoundProps<typeof options>) {
  const { fetchAccount, fetchInfo, fetchCashback, fetchAlerts, fetchStories } = props;
  const { fetchMissingFeatures, fetchMissingStatistics, fetchMissingRates } = props;
  // The list of events isn't loaded here: it does that by itself when it is pulled down.
  const refresh = useCallback(() => {
    fetchAccount();
    fetchInfo();
    fetchCashback();
    fetchAlerts();
    fetchStories();
    // These hardly ever change, and are only loaded if that has failed before.
    fetchMissingFeatures();
    fetchMissingStatistics();
    fetchMissingRates();
  }, [
    fetchAccount,
    fetchInfo,
    fetchCashback,
    fetchAlerts,
    fetchStories,
    fetchMissingFeatures,
    fetchMissingStatistics,
    fetchMissingRates,
  ]);
  // Always the same element, so that the list doesn't draw the header again with each drawing of the screen.
  const header = useMemo(
    () => (
      <>
        <HomeScreenHeader />
        <AlertsList />
      </>
    ),
    [],
  );
  return (
    <BlankPage white withoutScroll>
      <NotificationsBlockV2 header={header} onRefresh={refresh} />
      <OnboardingSequence
        stepKey={OnboardingStepKey.DashboardWelcome}
        welcome
        content={<WelcomeOnboarding />}
      />
    </BlankPage>
  );
}

/** The home screen: what the investor owns, and below it everything that has happened to their money. */
export const HomeScreenV2 = connectFunctionalComponent(Home, options);
