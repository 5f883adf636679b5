import Constants from 'expo-constants';

import { settings } from '#/settings';
import { AppVersionPlatform } from '#/settingsSchema';

import { os } from './os';

/** The running version, such as "2.4.7"; empty when unknown. */
export const appVersion = (): string => settings.appVersion;

/** The revision of the sources that this build was made of; empty when unknown. */
export const gitHash = (): string => settings.gitHash;

/** The version of Expo's packages, such as "57.0.0"; undefined when unknown. */
export const sdkVersion = (): string | undefined => Constants.expoConfig?.sdkVersion;

/** The store from which this phone gets the app's updates. */
export const storeChannel = (): AppVersionPlatform =>
  settings.market || (os() === 'android' ? AppVersionPlatform.GooglePlay : AppVersionPlatform.IOS);
