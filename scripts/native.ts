import {
  cpSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { bundle } from '../bench/tools/bundle';
import { readReleasedConfig, startOnPhone } from '../bench/tools/startOnPhone';
import { SANDBOX_SETTINGS } from '../sandbox/settings';

import { appEntries, build, expoEnvironment } from './build';
import { type Environment, Failure, ROOT, run } from './processes';

const HERMES_BYTECODE = Buffer.from('c61fbc03c103191f', 'hex');

/** The least size of a complete bundle, in bytes: React Native alone is larger. */
const SMALLEST_BUNDLE = 1_000_000;

/** The title of the showcase, which `metro.config.js` keeps out of phones. */
const SHOWCASE_TITLE = Buffer.from('Компоненты', 'utf16le');

/**
 * Builds the bundles for both phone systems, and checks that they are whole, compiled and free of the showcase. The script
 * of the Android one is also started up to its first screen. Otherwise nobody would notice if `metro.config.js` left out a
 * file that the app needs.
 */
export async function checkPhoneBundles() {
  const folder = join(await build('phones'), '_expo', 'static', 'js');
  for (const platform of ['android', 'ios']) {
    const [name = ''] = readdirSync(join(folder, platform));
    const bytecode = readFileSync(join(folder, platform, name));
    if (bytecode.length < SMALLEST_BUNDLE || !bytecode.subarray(0, 8).equals(HERMES_BYTECODE)) {
      throw new Failure(`The ${platform} bundle is no whole Hermes bytecode: ${name}.`);
    }
    if (bytecode.includes(SHOWCASE_TITLE)) {
      throw new Failure(`The ${platform} bundle holds the showcase: metro.config.js missed it.`);
    }
  }
  const script = await bundle('index.ts', 'android-script');
  await startOnPhone(script, 'login-slides', await readReleasedConfig());
}

/** The version of the app in the copy. None of its parts can be mistaken for another one. */
const VERSION = '1.2.3';
const RELEASE_NUMBER = 10203;

/** A copy of the sources with all settings in its `.env`. In the work tree, later builds would use what is generated. */
function copyProject(): string {
  const copy = mkdtempSync(join(tmpdir(), 'native-projects-'));
  process.once('exit', () => rmSync(copy, { recursive: true, force: true }));
  // `metro.config.js` needs the last two.
  for (const name of [...appEntries(), 'scripts', 'bench']) {
    cpSync(join(ROOT, name), join(copy, name), { recursive: true });
  }
  symlinkSync(join(ROOT, 'node_modules'), join(copy, 'node_modules'));
  const lines = Object.entries(SANDBOX_SETTINGS).map(([name, value]) => `${name}="${value}"\n`);
  writeFileSync(join(copy, '.env'), lines.join(''));
  const description = JSON.parse(readFileSync(join(copy, 'package.json'), 'utf8')) as object;
  writeFileSync(
    join(copy, 'package.json'),
    JSON.stringify({ ...description, version: VERSION }, null, 2),
  );
  return copy;
}

/** The environment of a shell that knows none of the app's settings, so that they can only come from `.env`. */
function emptyShell(): Environment {
  const hidden = [...Object.keys(SANDBOX_SETTINGS), 'EXPO_NO_DOTENV'];
  return { ...expoEnvironment(), ...Object.fromEntries(hidden.map((name) => [name, undefined])) };
}

/**
 * Runs what Gradle and Xcode run during each release build, to list the pictures and fonts that come with the app. It
 * reads the app's config and that of Metro, but gets no settings from Expo's commands.
 */
async function listShippedFiles(copy: string) {
  const script = join(ROOT, 'node_modules/expo-updates/utils/build/createUpdatesResources.js');
  for (const platform of ['android', 'ios']) {
    const args = [script, platform, copy, join(copy, platform), 'all', join(copy, 'index.ts')];
    await run('node', args, { cwd: copy, env: emptyShell() });
  }
}

/** Generates the native projects, and checks what the app needs of them. */
export async function checkNativeProjects() {
  const copy = copyProject();
  await run('expo', ['prebuild', '--clean', '--no-install'], { cwd: copy, env: emptyShell() });
  await listShippedFiles(copy);

  const { APP_ID } = SANDBOX_SETTINGS;
  const project = readdirSync(join(copy, 'ios')).find((file) => file.endsWith('.xcodeproj'));
  const manifest = 'android/app/src/main/AndroidManifest.xml';
  const iosFolder = `ios/${project?.replace('.xcodeproj', '')}`;
  const application = `android/app/src/main/java/${APP_ID.replaceAll('.', '/')}/MainApplication.kt`;
  const expected = [
    ['android/app/build.gradle', `applicationId '${APP_ID}'`],
    // Stores take a release only under a new number.
    ['android/app/build.gradle', `versionCode ${RELEASE_NUMBER}\n`],
    [
      `${iosFolder}/Info.plist`,
      `<key>CFBundleVersion</key>\n    <string>${RELEASE_NUMBER}</string>`,
    ],
    // iPhones would show their own texts in English.
    [`${iosFolder}/Info.plist`, '<key>CFBundleDevelopmentRegion</key>\n    <string>ru</string>'],
    ['android/app/src/main/res/values/strings.xml', '>Инвестиции<'],
    // The investor's data would be copied to another phone.
    [manifest, 'android:allowBackup="false"'],
    [manifest, 'android:scheme="mailto"'],
    [manifest, 'WRITE_EXTERNAL_STORAGE" android:maxSdkVersion="29"'],
    // The chat's file picker records sound on iPhones, which end an app that doesn't say why. Android asks for nothing.
    [`${iosFolder}/Info.plist`, 'NSMicrophoneUsageDescription'],
    [manifest, 'RECORD_AUDIO" tools:node="remove"'],
    // Android would repeat a payment by itself, and both systems would keep answers on the disk.
    [application, 'isOneShot() = true'],
    [application, 'createClientBuilder().addInterceptor'],
    [`${iosFolder}/AppDelegate.swift`, 'configuration.urlCache = nil'],
    // Apps that are built with Xcode 27 end at their launch without it.
    [`${iosFolder}/Info.plist`, '<key>UIApplicationSceneManifest</key>'],
    // The checks of a release build run out of less.
    ['android/gradle.properties', 'jvmargs=-Xmx4096m -XX:MaxMetaspaceSize=1536m'],
    // Google Play would hide the app from devices without a camera, or with one that has no autofocus.
    [manifest, 'hardware.camera" android:required="false"'],
    [manifest, 'hardware.camera.autofocus" android:required="false"'],
    // What the application sets reaches `fetch` only while that takes its client from React Native.
    [
      'node_modules/expo/android/src/main/java/expo/modules/fetch/ExpoFetchModule.kt',
      'OkHttpClientProvider.createClient(',
    ],
    [`ios/${project}/project.pbxproj`, `BUNDLE_IDENTIFIER = "${APP_ID}"`],
  ] as const;
  for (const [path, text] of expected) {
    if (!readFileSync(join(copy, path), 'utf8').includes(text)) {
      throw new Failure(`${path} lacks ${text}.`);
    }
  }
}
