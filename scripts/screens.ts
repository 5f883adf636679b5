import { mkdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { parseArgs } from 'node:util';

import type { Browser, Page } from 'playwright-core';

import { enterPin, signInBy } from '../bench/tools/phone';
import { SIGN_IN, startSandbox } from '../sandbox/server';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import { launchBrowser } from './browser';
import { build } from './build';
import { mainProgram, ROOT, say } from './processes';
import { openPath, SCREEN_PATHS } from './screenPaths';

type Look = { theme: 'light' | 'dark'; os: string; text: string; width: number; account: string };
type Shot = { name: string; picture: string };

/** Milliseconds that a screen gets to load and to end its movements. */
const REST = 1500;

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).first().tap();

/** The steps of the sign-in, which only a visitor sees, by the name under their picture. */
const SIGN_IN_STEPS: [string, (page: Page) => Promise<void>][] = [
  ['welcome', () => Promise.resolve()],
  ['login-phone', (page) => press(page, 'Вход')],
  [
    'login-password',
    async (page) => {
      await page.getByLabel('Номер телефона').fill('79160000017');
      await press(page, 'Продолжить');
    },
  ],
];

/** Draws all screens in one theme. */
async function drawScreens(browser: Browser, webRoot: string, look: Look): Promise<Shot[]> {
  const { theme, os, text, width, account } = look;
  const sandbox = await startSandbox({ webRoot });
  const steps = Object.values(OnboardingStepKey);
  sandbox.world.accounts.forEach(({ onboarding }) => onboarding.steps.push(...steps));
  const phone = await browser.newContext({
    viewport: { width, height: 812 },
    isMobile: true,
    hasTouch: true,
    colorScheme: theme,
    locale: 'ru-RU',
    timezoneId: 'Europe/Moscow',
  });
  const page = await phone.newPage();
  const shots: Shot[] = [];
  const shoot = async (name: string) => {
    await page.waitForTimeout(REST);
    shots.push({ name, picture: (await page.screenshot()).toString('base64') });
  };

  await page.goto(`${sandbox.address}/?os=${os}&text=${text}`);
  for (const [name, lead] of SIGN_IN_STEPS) {
    await lead(page);
    await shoot(name);
  }
  await signInBy(page, `${sandbox.address}${SIGN_IN}?os=${os}&text=${text}&account=${account}`);
  await enterPin(page, 'Введите новый PIN-код');
  await enterPin(page, 'Подтвердите PIN-код');
  await page.getByText('Не сейчас').dispatchEvent('click');
  for (const path of SCREEN_PATHS) {
    await openPath(page, path);
    await shoot(path);
  }
  await phone.close();
  await sandbox.stop();
  return shots;
}

/** Lays the pictures out in rows, those of one screen side by side. */
async function compose(browser: Browser, themes: Shot[][], width: number, file: string) {
  const [first = [], ...others] = themes;
  const figures = first.map(({ name, picture }, index) => {
    const pictures = [picture, ...others.map((shots) => shots[index]?.picture)];
    const images = pictures.map((data) => `<img src="data:image/png;base64,${data}">`).join('');
    return `<figure>${images}<figcaption>${name.replaceAll('&', '&amp;')}</figcaption></figure>`;
  });
  const page = await browser.newPage({ viewport: { width: 8 * (width + 16) + 8, height: 800 } });
  await page.setContent(`<style>
    body { margin: 0; padding: 8px; display: flex; flex-wrap: wrap; gap: 16px 8px; background: #888 }
    figure { margin: 0 }
    img { width: ${width / 2}px; margin-right: 4px }
    figcaption { font: 12px sans-serif }
  </style>${figures.join('')}`);
  mkdirSync(dirname(file), { recursive: true });
  await page.screenshot({ path: file, fullPage: true });
}

mainProgram(async () => {
  const { values } = parseArgs({
    options: {
      os: { type: 'string', default: 'ios' },
      text: { type: 'string', default: '1' },
      width: { type: 'string', default: '375' },
      account: { type: 'string', default: '1017' },
    },
  });
  const width = Number(values.width);
  const webRoot = await build('web');
  const browser = await launchBrowser();
  const draw = (theme: Look['theme']) => drawScreens(browser, webRoot, { ...values, width, theme });
  const themes = await Promise.all([draw('light'), draw('dark')]);
  const file = join(ROOT, 'dist', 'screens.png');
  await compose(browser, themes, width, file);
  await browser.close();
  say(`All screens are in ${file}.`);
});
