// Lets this file import the TypeScript sources below; it must stay the first import.
import 'tsx/cjs';
import { X509Certificate } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { ExpoConfig } from 'expo/config';

import { version } from './package.json';
import { withOwnAndroidProject } from './plugins/androidProject';
import { withOwnHttpClients } from './plugins/httpClients';
import {
  readSettings,
  SETTING_VARIABLES,
  SettingsError,
  type Settings,
} from './src/settingsSchema';
import { COLOR_PRIMARY } from './src/theme/colors';

const ENV_FILE = join(__dirname, '.env');

/**
 * Adds the settings in `.env` to the environment, where what is already set wins. Expo's own commands have done so before
 * they read this file, but not all scripts that Gradle and Xcode run.
 */
function loadEnvFile() {
  if (!process.env.EXPO_NO_DOTENV && existsSync(ENV_FILE)) {
    process.loadEnvFile(ENV_FILE);
  }
}

const APP_ID = /^[a-z][a-z0-9]*(\.[a-z][a-z0-9]*)+$/;

function checkedAppId(): string {
  const id = process.env.APP_ID;
  if (!id || !APP_ID.test(id)) {
    throw new SettingsError(
      'The setting APP_ID must be a reversed domain name such as "org.example.app".',
    );
  }
  return id;
}

/** The number by which stores and phones recognise a newer release: version 1.2.3 has the number 10203. */
function releaseNumber(): number {
  const [, major, minor, patch] = /^(\d+)\.(\d\d?)\.(\d\d?)$/.exec(version) ?? [];
  if (!major) {
    throw new SettingsError(
      'The version in package.json must be three numbers such as "1.2.3", the last two below 100.',
    );
  }
  return Number(major) * 10_000 + Number(minor) * 100 + Number(patch);
}

/** True if a file holds an RSA certificate and no private key. The file is shipped with every copy of the app. */
function holdsCertificateOnly(path: string): boolean {
  try {
    const text = readFileSync(join(__dirname, path), 'utf8');
    const { publicKey } = new X509Certificate(text);
    return publicKey.asymmetricKeyType === 'rsa' && !text.includes('PRIVATE KEY');
  } catch {
    return false;
  }
}

/** Script updates are off without a certificate, because nothing else proves where a new script comes from. */
function scriptUpdates({ updatesAddress, updatesCertificate }: Settings): ExpoConfig['updates'] {
  if (!updatesCertificate) {
    return { enabled: false };
  }
  if (!updatesAddress || !holdsCertificateOnly(updatesCertificate)) {
    throw new SettingsError(
      'The setting UPDATES_CERTIFICATE must name a file with an RSA certificate and no private key, and needs UPDATES_ADDRESS beside it.',
    );
  }
  return {
    enabled: true,
    url: updatesAddress,
    codeSigningCertificate: updatesCertificate,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
    // The app's own code looks for updates once it has started, so the package needn't do so at each launch.
    checkAutomatically: 'ON_ERROR_RECOVERY',
  };
}

/** Stops a release that would still talk to the sandbox, as a build for testing does. */
function refuseLocalAddresses() {
  const local = SETTING_VARIABLES.filter((name) => process.env[name]?.startsWith('http://'));
  if (local.length > 0) {
    throw new SettingsError(
      `Only a build for testing can use plain HTTP, and this one is for production: ${local.join(', ')}.`,
    );
  }
}

function config(): ExpoConfig {
  loadEnvFile();
  const settings = readSettings(process.env);
  if (settings.environment === 'production') {
    refuseLocalAddresses();
  }
  const appId = checkedAppId();
  const googleServicesFile = process.env.GOOGLE_SERVICES_FILE;
  const project: ExpoConfig = {
    name: 'Инвестиции',
    slug: 'investor',
    // Links with this scheme open the app. It is the app's id, so that no other app has the same.
    scheme: appId,
    version,
    // An updated script runs only in the version of the app that it was made for.
    runtimeVersion: { policy: 'appVersion' },
    updates: scriptUpdates(settings),
    orientation: 'portrait',
    userInterfaceStyle: 'automatic',
    platforms: ['android', 'ios', 'web'],
    icon: './assets/icon.png',
    android: {
      package: appId,
      versionCode: releaseNumber(),
      adaptiveIcon: {
        foregroundImage: './assets/adaptive-icon.png',
        backgroundColor: COLOR_PRIMARY,
      },
      // The investor's data must not be copied to another phone.
      allowBackup: false,
      // The file names the app's project at the push service. Without it, Android phones get no notifications.
      ...(googleServicesFile && { googleServicesFile }),
      // The project template and some packages ask for these permissions, and the app needs none of them.
      blockedPermissions: [
        'android.permission.ACCESS_WIFI_STATE',
        'android.permission.SYSTEM_ALERT_WINDOW',
        'android.permission.READ_EXTERNAL_STORAGE',
        'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
        'android.permission.RECORD_AUDIO',
      ],
    },
    ios: {
      bundleIdentifier: appId,
      supportsTablet: false,
      buildNumber: String(releaseNumber()),
      infoPlist: {
        // iPhones show their own texts in a language that the app names, such as those on the buttons of the camera.
        CFBundleDevelopmentRegion: 'ru',
        CFBundleLocalizations: ['ru'],
        // The app encrypts nothing but its connections, and leaves the rest to the phone.
        ITSAppUsesNonExemptEncryption: false,
        // iPhones only say of these links whether an app takes them.
        LSApplicationQueriesSchemes: ['tel', 'mailto'],
      },
    },
    web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
    plugins: [
      // Apps that are built with the SDK of iOS 27 end at their launch if they have no scenes.
      ['expo-build-properties', { ios: { enableSceneSupport: true } }],
      'expo-font',
      [
        'expo-image-picker',
        {
          cameraPermission: 'Чтобы сфотографировать паспорт или отправить снимок в чат поддержки',
          // The chat's file picker can also record a video. Without this text, iOS would then end the app.
          microphonePermission: 'Чтобы записать видео со звуком для чата поддержки',
        },
      ],
      [
        'expo-local-authentication',
        { faceIDPermission: 'Чтобы открывать приложение без PIN-кода' },
      ],
      [
        'expo-notifications',
        {
          icon: './assets/notification.png',
          color: COLOR_PRIMARY,
          // The name of the notification channel that the app creates.
          defaultChannel: 'default',
          // Apple has a separate push service for apps that are still being tested.
          mode: settings.environment === 'production' ? 'production' : 'development',
        },
      ],
      [
        'expo-media-library',
        {
          photosPermission: 'Чтобы сохранять QR-коды в альбом',
          savePhotosPermission: 'Чтобы сохранять QR-коды',
          // Android needs no permission to read photos for that.
          granularPermissions: [],
        },
      ],
      'expo-secure-store',
      [
        'expo-splash-screen',
        { image: './assets/splash.png', imageWidth: 120, backgroundColor: COLOR_PRIMARY },
      ],
    ],
    extra: {
      settings: {
        ...Object.fromEntries(SETTING_VARIABLES.map((name) => [name, process.env[name]])),
        APP_VERSION: version,
      },
    },
  };
  return withOwnHttpClients(withOwnAndroidProject(project));
}

function configOrStop(): ExpoConfig {
  try {
    return config();
  } catch (error) {
    if (!(error instanceof SettingsError)) {
      throw error;
    }
    process.stderr.write(`${error.message}\n`);
    return process.exit(1);
  }
}

export default configOrStop();
