import { appVersion } from '#/platform/appBuild';
import { isAnalyticsEnabled } from '#/platform/buildKind';
import { setCrashReportUser } from '#/platform/crashReports';
import { safe } from '#/utils/safe';

import { AnalyticsInstanceRef, sendEvent } from '../events';
import { fetchAndSelectHandler, onEvery, put, select, type Step } from '../framework';
import { isSessionCurrent } from '../framework/store/effects';

import { getAccountTypeName } from './enums';
import { infoHandler } from './infoHandler';
import {
  accountFeaturesHandler,
  accountGtmEventsHandler,
  accountGtmGroupsHandler,
} from './resources';

/** Tells crash reporting and the web analytics whose visit this is. */
function* introduceInvestor(): Step {
  const info = yield* select(infoHandler.selector);
  if (!info) {
    return;
  }
  const id = `investor_${info.id}`;
  safe(() => setCrashReportUser({ id, email: info.email, username: info.name }));

  const { features = [] } = (yield* fetchAndSelectHandler(accountFeaturesHandler)) ?? {};
  // Another investor may have signed in while the platform took its time.
  if (!isAnalyticsEnabled() || !(yield* isSessionCurrent())) {
    return;
  }
  if (features.length > 0) {
    safe(() => AnalyticsInstanceRef.current?.setParams({ features }));
  }
  safe(() =>
    AnalyticsInstanceRef.current?.setUserParams({
      UserType: 'investor',
      UserID: id,
      AccountType: `investor-${getAccountTypeName(info.account_type)}`,
      AppVersion: appVersion(),
      CashbackAlertType: info.id % 2,
    }),
  );
  yield* introduceGroups();
}

/** Passes on the groups and events that the platform has prepared for the web analytics. */
function* introduceGroups(): Step {
  const groups = (yield* fetchAndSelectHandler(accountGtmGroupsHandler)) ?? [];
  if (!(yield* isSessionCurrent())) {
    return;
  }
  if (groups.length > 0) {
    const names = groups.map(({ name }) => name);
    safe(() => AnalyticsInstanceRef.current?.setParams({ groups: names }));
  }
  const events = (yield* fetchAndSelectHandler(accountGtmEventsHandler)) ?? [];
  if (!(yield* isSessionCurrent())) {
    return;
  }
  for (const event of events) {
    yield* put(sendEvent(event));
  }
}

export const introduceEveryInvestor = onEvery(infoHandler.FETCH_DONE, introduceInvestor);
