import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

import type { Browser } from 'playwright-core';

import { Failure, run } from './processes';

const COMMANDS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const MAC_APPS = ['Google Chrome', 'Chromium'].map(
  (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
);

const isRoot = process.getuid?.() === 0;

function installedBrowser(): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  const candidates = COMMANDS.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...candidates, ...MAC_APPS].find((path) => existsSync(path));
}

function isDebian() {
  const release = '/etc/os-release';
  return existsSync(release) && /^ID="?debian"?$/m.test(readFileSync(release, 'utf8'));
}

async function installBrowser() {
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  await run('apt-get', ['update'], { env });
  // A bare machine has no font for Cyrillic texts that aren't in the app's own font.
  await run('apt-get', ['install', '-y', 'chromium', 'fonts-dejavu-core'], { env });
}

/** The path of Chromium or Chrome: the one BROWSER_PATH names, or an installed one, or one installed now. */
export async function findBrowser(): Promise<string> {
  const chosen = process.env.BROWSER_PATH;
  if (chosen) {
    if (!existsSync(chosen)) {
      throw new Failure('The setting BROWSER_PATH names a file that does not exist.');
    }
    return chosen;
  }
  if (!installedBrowser() && isRoot && isDebian()) {
    await installBrowser();
  }
  const found = installedBrowser();
  if (!found) {
    throw new Failure('Install Chromium or Chrome, or name its file in the setting BROWSER_PATH.');
  }
  return found;
}

export async function launchBrowser(args: readonly string[] = []): Promise<Browser> {
  const executablePath = await findBrowser();
  // This takes a second to load, so it is imported only when a browser is needed.
  const { chromium } = await import('playwright-core');
  return chromium.launch({
    executablePath,
    // Chromium's own sandbox refuses to work for root, and for root only.
    chromiumSandbox: !isRoot,
    args: ['--disable-background-networking', '--no-first-run', ...args],
  });
}
