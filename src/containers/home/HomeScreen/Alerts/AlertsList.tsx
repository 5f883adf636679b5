import { useMemo } from 'react';

import { CashbackAlertItem } from '#/containers/rewards/CashbackCards/CashbackAlertItem';
import {
  accountFeaturesHandler,
  alertsHandler,
  closeAlert,
  getAccountAlerts,
  getClosedAlertsState,
  infoHandler,
} from '#/state/account';
import { accountCashbackHandler, getCashbackOffer } from '#/state/account_cashback';
import { getCashbackAlert } from '#/state/account_cashback/rules';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { useEver } from '#/utils/useEver';

import { AlertItem } from './AlertItem';
import { isAlertShown, selectShownAlerts } from './alertRules';
import { AlertsCarousel } from './AlertsCarousel';
import { AlertsLoader } from './AlertsLoader';
import { useAlertWindow } from './useAlertWindow';

// These selectors keep the last data at a global reset. A bound component does so by itself only if it had everything,
// but this row is also shown while a part is missing. Its alerts would vanish then, and a closed cashback card come back.
const options = {
  selectors: {
    alerts: (state: StoreState) => getAccountAlerts(alertsHandler.showLast(state)),
    closed: getClosedAlertsState,
    cashback: getCashbackOffer,
    features: (state: StoreState) =>
      accountFeaturesHandler.selector(accountFeaturesHandler.showLast(state)),
  },
  dispatch: { close: closeAlert },
  // Without the account's id, the app doesn't know which alerts the investor has closed.
  fetch: { infoHandler, alertsHandler, accountCashbackHandler, accountFeaturesHandler },
} satisfies ConnectOptions;

function Alerts({ alerts, closed, cashback, features, close, load }: BoundProps<typeof options>) {
  const { open, window } = useAlertWindow();
  const isShown = useEver(load.state === 'loaded' || load.state === 'failed');
  // The same elements until something changes, so that the cards aren't drawn anew with each drawing of the list.
  const cards = useMemo(() => {
    const offer = getCashbackAlert(cashback, features?.features);
    return [
      ...(offer && isAlertShown(offer, closed)
        ? [<CashbackAlertItem key={offer.key} closable onClose={() => close(offer.key)} />]
        : []),
      ...selectShownAlerts(alerts, closed).map((alert, index) => (
        <AlertItem
          key={alert.key || `${alert.title} ${index}`}
          alert={alert}
          onOpen={open}
          onClose={close}
        />
      )),
    ];
  }, [alerts, closed, cashback, features, open, close]);

  if (!isShown) {
    return <AlertsLoader />;
  }
  return (
    <>
      {cards.length > 0 && <AlertsCarousel cards={cards} />}
      {window}
    </>
  );
}

/** The row of cards with the month's cashback and what else the platform wants to tell the investor. */
export const AlertsList = connectFunctionalComponent(Alerts, options);
