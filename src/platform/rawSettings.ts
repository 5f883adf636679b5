import Constants from 'expo-constants';

import type { RawSettings } from '#/settingsSchema';

/** On a phone, the settings are part of the build's own configuration. */
export function rawSettings(): RawSettings {
  return (Constants.expoConfig?.extra?.settings ?? {}) as RawSettings;
}
