import Constants from 'expo-constants';

import type { RawSettings } from '#/settingsSchema';

/** A phone carries its settings in the build's own config. */
export function rawSettings(): RawSettings {
  return (Constants.expoConfig?.extra?.settings ?? {}) as RawSettings;
}
