import { useMemo } from 'react';

import {
  alertsHandler,
  getAccountAlerts,
  getClosedAlertsState,
  updatePersonalSharedSettings,
} from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AlertItem } from './AlertItem';
import { addClosedAlert, selectShownAlerts } from './alertRules';
import { AlertsCarousel } from './AlertsCarousel';
import { AlertsLoader } from './AlertsLoader';

const options = {
  selectors: { alerts: getAccountAlerts, closed: getClosedAlertsState },
  dispatch: { updateSettings: updatePersonalSharedSettings },
  fetch: { alertsHandler },
} satisfies ConnectOptions;

function Alerts({ alerts, closed, updateSettings, load }: BoundProps<typeof options>) {
  // The same elements until something changes, so that the cards aren't drawn anew with each drawing of the list.
  const cards = useMemo(() => {
    const close = (key: string) => updateSettings({ closed_alerts: addClosedAlert(closed, key) });
    return selectShownAlerts(alerts, closed).map((alert, index) => (
      <AlertItem
        {...alert}
        key={alert.key || `${alert.title} ${index}`}
        id={alert.key}
        onClose={close}
      />
    ));
  }, [alerts, closed, updateSettings]);

  if (load.state === 'new' || load.state === 'loading') {
    return <AlertsLoader />;
  }
  return cards.length > 0 && <AlertsCarousel cards={cards} />;
}

/** The row of cards with what the platform wants to tell the investor. */
export const AlertsList = connectFunctionalComponent(Alerts, options);
