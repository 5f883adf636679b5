import { log } from '#/log';
import { openAddress } from '#/platform/openAddress';
import { navigateByName } from '#/routing/navigate';

import { notificationDetailsModalHandler, notificationDetailsModalStateHandler } from '../account';
import {
  accountCashbackConfirmModalHandler,
  accountCashbackFeedbackModalHandler,
  accountCashbackModalHandler,
  accountCashbackNavigateToAddFundsModalHandler,
} from '../account_cashback';
import { appVersionDeprecatingModal } from '../app_version';
import {
  autoInvestRatingsWarningModalCancel,
  autoInvestRatingsWarningModalHandler,
  autoInvestStrategyResetModalCancel,
  autoInvestStrategyResetModalHandler,
  autoInvestStrategyWarningModalCancel,
  autoInvestStrategyWarningModalHandler,
} from '../autoinvest';
import { call, listen, put, select, simpleSagaHandler, type Step } from '../framework';
import { notificationsModalHandler } from '../push_notifications/offer';
import { investLimitLeftModalHandler } from '../requests';
import { searchModalHandler } from '../search';
import {
  qualStatusConfirmationModalHandler,
  wizardPassportNotUploadModalHandler,
  wizardPassportVerificationModalHandler,
} from '../wizard';

import { AppRouteType, isKnownRoute, readAppRoute, type GivenRoute, type Place } from './appRoute';

export { AppRouteType, isKnownRoute } from './appRoute';

const PREFIX = 'app_navigation';

/**
 * The windows that lie over all screens and would hide the one that a tapped notification opens, each with what closes it.
 * The window that asks for an e-mail address isn't among them: it can't be closed. The welcome test hides by itself.
 */
const getCoveringWindows = () => [
  {
    isOpen: autoInvestStrategyWarningModalHandler.isOpen,
    close: autoInvestStrategyWarningModalCancel,
  },
  {
    isOpen: autoInvestRatingsWarningModalHandler.isOpen,
    close: autoInvestRatingsWarningModalCancel,
  },
  { isOpen: autoInvestStrategyResetModalHandler.isOpen, close: autoInvestStrategyResetModalCancel },
  // This is no answer to the offer: it is made again when the investor is next let in.
  notificationsModalHandler,
  appVersionDeprecatingModal,
  wizardPassportNotUploadModalHandler,
  wizardPassportVerificationModalHandler,
  qualStatusConfirmationModalHandler,
  investLimitLeftModalHandler,
  // It only covers home, but many notifications lead there.
  searchModalHandler,
  accountCashbackConfirmModalHandler,
  accountCashbackFeedbackModalHandler,
  accountCashbackNavigateToAddFundsModalHandler,
  accountCashbackModalHandler,
];

function* closeWindows({ window }: { window?: Place }): Step {
  const kept = window?.name === 'cashback' ? accountCashbackModalHandler : undefined;
  for (const covering of getCoveringWindows()) {
    if (covering !== kept && (yield* select(covering.isOpen))) {
      yield* put(covering.close());
    }
  }
}

function* openWindow({ name, query }: Place): Step {
  if (name === 'notification-details') {
    const id = query.notification_id;
    // The event is set even if the route names none. Otherwise the window would show the last one again.
    const notification_id = typeof id === 'number' ? id : undefined;
    yield* put(notificationDetailsModalStateHandler.update({ notification_id }));
    yield* put(notificationDetailsModalHandler.open());
  } else if (name === 'cashback') {
    yield* put(accountCashbackModalHandler.open());
  }
}

function* follow({ value }: { value: GivenRoute }): Step {
  const route = readAppRoute(value);
  if (route?.type === AppRouteType.EXTERNAL) {
    openAddress(route.address);
  } else if (route) {
    const { name, query, window } = route;
    log.debug('[app-navigation] Parsed route', { name, query, window });
    if (window || isKnownRoute(value)) {
      yield* closeWindows(route);
    }
    yield* call(navigateByName, name, query);
    if (window) {
      yield* openWindow(window);
    }
  }
}

const routeHandler = simpleSagaHandler(PREFIX, 'navigate_by_route', follow);

/** Opens the screen or the outside address that a route leads to. Does nothing if the route is invalid or unknown. */
export const navigateByAppRoute = ({ routeType, routePath }: GivenRoute) =>
  routeHandler.action({ routeType, routePath });

export const rootSaga = () => listen(...routeHandler.effects);
