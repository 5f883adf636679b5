import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  readdirSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs';
import { join } from 'node:path';

import { SANDBOX_SETTINGS } from '../sandbox/settings';
import { SETTING_VARIABLES } from '../src/settingsSchema';

import { type Environment, ROOT, run } from './processes';

export type BuildKind = 'web' | 'phones';

const PLATFORMS: Record<BuildKind, string[]> = { web: ['web'], phones: ['android', 'ios'] };

/** Files and folders at the top that are no part of the app. Anything new counts as a part until it is named here. */
const NOT_THE_APP =
  /^(\..*|.*\.md|node_modules|dist|android|ios|docs|sandbox|e2e|bench|scripts|test)$/;

const BUILDS_KEPT = 10;

/** The environment for Expo's commands. A developer's own .env is ignored, so that every clone builds the same app. */
export function expoEnvironment(): Environment {
  // Metro keeps its cache in TMPDIR. A shared one would hand one clone's settings to the web build of another.
  const cache = join(ROOT, 'node_modules', '.cache', 'expo');
  mkdirSync(cache, { recursive: true });
  return {
    ...Object.fromEntries(SETTING_VARIABLES.map((name) => [name, undefined])),
    GOOGLE_SERVICES_FILE: undefined,
    ...SANDBOX_SETTINGS,
    EXPO_NO_DOTENV: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_OFFLINE: '1',
    CI: '1',
    TMPDIR: cache,
  };
}

/** The files and folders at the top that the app is made of. */
export const appEntries = () => readdirSync(ROOT).filter((name) => !NOT_THE_APP.test(name));

function filesIn(path: string): string[] {
  return statSync(path).isDirectory()
    ? readdirSync(path).flatMap((name) => filesIn(join(path, name)))
    : [path];
}

function fingerprint(): string {
  const hash = createHash('sha256');
  const files = appEntries().flatMap((name) => filesIn(join(ROOT, name)));
  for (const path of files.filter((file) => !/\.test\.tsx?$/.test(file)).toSorted()) {
    hash.update(path.slice(ROOT.length)).update('\0').update(readFileSync(path)).update('\0');
  }
  return hash.digest('hex').slice(0, 16);
}

const buildFolder = (kind: BuildKind) => join(ROOT, 'dist', kind);

/** The folder for the build of the current sources, be it built yet or not. */
function outputFolder(kind: BuildKind) {
  return join(buildFolder(kind), fingerprint());
}

export const isBuilt = (kind: BuildKind) => existsSync(outputFolder(kind));

/**
 * Returns the folder with the app built from the current sources, and builds it if need be. A finished folder never
 * changes, so a running sandbox and a second build are safe from each other.
 */
export async function build(kind: BuildKind): Promise<string> {
  // The page is one of the app's sources, although it is made of others. Its packages are loaded only here, because
  // tests that import this file can't run them.
  const { writeChartPage } = await import('./chartPage');
  await writeChartPage();
  const output = outputFolder(kind);
  if (existsSync(output)) {
    return output;
  }
  mkdirSync(buildFolder(kind), { recursive: true });
  const fresh = mkdtempSync(join(buildFolder(kind), 'new-'));
  process.once('exit', () => rmSync(fresh, { recursive: true, force: true }));
  const platforms = PLATFORMS[kind].flatMap((platform) => ['--platform', platform]);
  await run('expo', ['export', ...platforms, '--output-dir', fresh], { env: expoEnvironment() });
  removeOldBuilds(kind);
  if (outputFolder(kind) !== output) {
    // A source changed during the build. The result can be looked at, but it matches neither state of the sources.
    return fresh;
  }
  try {
    renameSync(fresh, output);
    return output;
  } catch {
    // Another build of the same sources was quicker.
    return fresh;
  }
}

function removeOldBuilds(kind: BuildKind) {
  const builds = readdirSync(buildFolder(kind))
    .map((name) => join(buildFolder(kind), name))
    .map((path) => ({ path, time: statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0 }))
    .toSorted((one, other) => other.time - one.time);
  for (const { path } of builds.slice(BUILDS_KEPT)) {
    rmSync(path, { recursive: true, force: true });
  }
}
