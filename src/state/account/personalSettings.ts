import { change, simpleSagaHandler, type Step, type StoreState } from '../framework';

import { getAccountId, PREFIX } from './infoHandler';
import {
  getSharedSettings,
  sharedSettingsHandler,
  type ClosedAlertRecord,
  type PersonalSharedSettings,
} from './sharedSettingsHandler';

const NOTHING = {};
const NO_ALERTS: readonly ClosedAlertRecord[] = [];

/** The settings of the account that is signed in. */
export const getPersonalSharedSettings = (state: StoreState): PersonalSharedSettings =>
  getSharedSettings(state).personal?.[getAccountId(state) ?? ''] ?? NOTHING;

export const getClosedAlertsState = (state: StoreState) =>
  getPersonalSharedSettings(state).closed_alerts ?? NO_ALERTS;

export const getChartSettingsState = (
  state: StoreState,
): NonNullable<PersonalSharedSettings['chartSettings']> =>
  getPersonalSharedSettings(state).chartSettings ?? NOTHING;

export const getAppReviewDetails = (
  state: StoreState,
): NonNullable<PersonalSharedSettings['app_review']> =>
  getPersonalSharedSettings(state).app_review ?? NOTHING;

/** Changes the settings of the account that is signed in. Does nothing if there is none. */
function* updatePersonal(
  makePatch: (current: PersonalSharedSettings) => PersonalSharedSettings,
): Step {
  yield* change((state) => {
    const id = getAccountId(state);
    if (!id) {
      return undefined;
    }
    const current = getPersonalSharedSettings(state);
    const personal = {
      ...getSharedSettings(state).personal,
      [id]: { ...current, ...makePatch(current) },
    };
    return sharedSettingsHandler.update({ personal });
  });
}

/** Changes the settings at once. Tasks need this instead of an action if they sign the account out right afterwards. */
export const savePersonalSettings = (patch: PersonalSharedSettings) => updatePersonal(() => patch);

export const personalSettingsHandler = simpleSagaHandler(
  PREFIX,
  'shared_settings_update_personal',
  ({ value }: { value: PersonalSharedSettings }) => savePersonalSettings(value),
);

/** Notes that the investor has closed an alert now. There is one record at most for each alert. */
export const addClosedAlert = (
  closed: readonly ClosedAlertRecord[],
  key: string,
): ClosedAlertRecord[] => [
  ...closed.filter((record) => record.key !== key),
  { key, closed_date: new Date().toISOString() },
];

export const closedAlertHandler = simpleSagaHandler(
  PREFIX,
  'close_alert',
  ({ value: key }: { value: string }) =>
    updatePersonal(({ closed_alerts = NO_ALERTS }) => ({
      closed_alerts: addClosedAlert(closed_alerts, key),
    })),
);

export type ChartSettingChange = { chartKey: string; setting: string; settingValue: unknown };

export const personalChartSettingsHandler = simpleSagaHandler(
  PREFIX,
  'update_personal_shared_chart_settings',
  ({ value: { chartKey, setting, settingValue } }: { value: ChartSettingChange }) =>
    updatePersonal(({ chartSettings }) => ({
      chartSettings: {
        ...chartSettings,
        [chartKey]: { ...chartSettings?.[chartKey], [setting]: settingValue },
      },
    })),
);
