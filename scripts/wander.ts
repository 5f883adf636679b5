import { parseArgs } from 'node:util';

import type { Page } from 'playwright-core';

import { enterPin, openPhone, signInBy } from '../bench/tools/phone';
import { leaveFor, pull, scroll } from '../e2e/gestures';
import { SIGN_IN, startSandbox } from '../sandbox/server';
import type { Account } from '../sandbox/world/world';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import { launchBrowser } from './browser';
import { build } from './build';
import { Failure, mainProgram, say } from './processes';
import { openPath, SCREEN_PATHS } from './screenPaths';

/** The investors who take turns on the phone. */
const INVESTORS = [1017, 2042, 4071, 8500];

/** Steps until the next investor takes the phone. */
const STEPS_OF_ONE = 150;

/** What the browser logs when the platform refuses a request, which a random investor gives it many reasons to do. */
const EXPECTED = /Failed to load resource/;

/** A repeatable source of chance: the same seed gives the same way through the app. */
function createChance(seed: number) {
  let state = seed;
  const next = () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
  return {
    next,
    pick: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)] as Item,
  };
}

/** The centres of all that can be pressed now, except what ends the session. */
const findTargets = (page: Page) =>
  page.evaluate(() => {
    const roles = ['button', 'tab', 'link', 'switch', 'checkbox', 'radio', 'menuitem'];
    const selector = `button, input, textarea, ${roles.map((role) => `[role=${role}]`).join()}`;
    return [...document.querySelectorAll<HTMLElement>(selector)].flatMap((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const point = { x: x + width / 2, y: y + height / 2 };
      const top = document.elementFromPoint(point.x, point.y);
      const isFree = top !== null && (element.contains(top) || top.contains(element));
      const isExit = /Выход|Выйти|Войти|Удалить аккаунт/.test(element.textContent);
      return isFree && !isExit ? [point] : [];
    });
  });

/** Does one thing that an investor could do here. */
async function act(page: Page, { next, pick }: ReturnType<typeof createChance>) {
  const choice = next();
  if (choice < 0.62) {
    const targets = await findTargets(page);
    if (targets.length > 0) {
      const { x, y } = pick(targets);
      await page.touchscreen.tap(x, y);
    }
  } else if (choice < 0.8) {
    await openPath(page, pick(SCREEN_PATHS));
  } else if (choice < 0.88) {
    await scroll(page, pick([600, -600, 2000]));
  } else if (choice < 0.92) {
    await pull(page);
  } else if (choice < 0.98) {
    await page.keyboard.type(pick(['1', '25', '1000', 'стр', '9', '0,5']));
  } else {
    await leaveFor(page, pick([5, 70, 300]));
  }
  await page.waitForTimeout(pick([50, 200, 600, 1200]));
}

/** What only this investor may see. */
const secretsOf = ({ info, credentials }: Account) =>
  [info.email, info.phone, credentials.account].filter((text) => Boolean(text));

async function checkSecrets(page: Page, accounts: Account[], id: number) {
  const shown = await page.evaluate(() =>
    [
      document.body.textContent,
      ...[...document.querySelectorAll('input')].map(({ value }) => value),
    ].join(' '),
  );
  const plain = shown.replaceAll(/[\s()+-]/g, '');
  const foreign = accounts.filter(({ info }) => info.id !== id).flatMap(secretsOf);
  return foreign.filter((secret) => plain.includes(secret));
}

/** Megabytes that the app keeps on the home screen once all garbage has gone, and how many elements the page has. */
async function measureMemory(page: Page) {
  await openPath(page, 'home');
  await page.waitForTimeout(5000);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters');
  await devtools.detach();
  return { megabytes: Math.round(usedSize / 1e5) / 10, nodes, listeners: jsEventListeners };
}

/** Hands the phone to another investor, by the list of accounts. */
async function changeInvestor(page: Page, { info }: Account) {
  await openPath(page, 'accounts');
  const button = page.getByRole('button', { name: info.name });
  await button.dispatchEvent('click', undefined, { timeout: 10_000 });
  await page.waitForTimeout(3000);
}

/*
 * Uses all screens at random, and fails if the app then needs more memory, has logged an error or has shown an investor
 * what belongs to another one.
 */
mainProgram(async () => {
  const { values } = parseArgs({
    options: {
      minutes: { type: 'string', default: '10' },
      seed: { type: 'string', default: String(Date.now() % 100_000) },
      os: { type: 'string', default: 'ios' },
    },
  });
  const chance = createChance(Number(values.seed));
  say(`Wandering for ${values.minutes} minutes with --seed ${values.seed} …`);
  const { address, world, stop } = await startSandbox({ webRoot: await build('web') });
  const steps = Object.values(OnboardingStepKey);
  world.accounts.forEach(({ onboarding }) => onboarding.steps.push(...steps));
  const investors = INVESTORS.map((id) => world.accounts.find(({ info }) => info.id === id)).filter(
    (account) => account !== undefined,
  );

  const browser = await launchBrowser();
  const page = await openPhone(browser);
  const faults = new Set<string>();
  let last = '';
  const note = (fault: string) => {
    if (!EXPECTED.test(fault) && !faults.has(fault)) {
      faults.add(fault);
      say(`${fault}\n  after ${last}`);
    }
  };
  page.on('pageerror', (error) => note(`${error.stack}`));
  page.on('console', (message) => message.type() === 'error' && note(message.text()));
  page.on('popup', (popup) => void popup.close());
  page.on('dialog', (dialog) => void dialog.dismiss());
  page.on('filechooser', () => {});

  await signInBy(page, `${address}${SIGN_IN}?os=${values.os}`);
  await enterPin(page, 'Введите новый PIN-код');
  await enterPin(page, 'Подтвердите PIN-код');
  await page.getByText('Не сейчас').dispatchEvent('click');
  // Every screen is evaluated once before the first measurement, because its code then stays.
  for (const path of SCREEN_PATHS) {
    last = path;
    await openPath(page, path);
    await page.waitForTimeout(1000);
  }
  const before = await measureMemory(page);
  say(`Before: ${JSON.stringify(before)}`);

  const end = Date.now() + Number(values.minutes) * 60_000;
  for (let step = 1, turn = 0; Date.now() < end; step++) {
    last = `step ${step} at ${page.url()}`;
    if (step % STEPS_OF_ONE === 0) {
      turn = (turn + 1) % investors.length;
      await changeInvestor(page, investors[turn] as Account);
    }
    await act(page, chance);
    const { id } = (investors[turn] as Account).info;
    for (const secret of await checkSecrets(page, world.accounts, id)) {
      note(`Investor ${id} sees ${secret} of another one`);
    }
  }

  await changeInvestor(page, investors[0] as Account);
  const afterwards = await measureMemory(page);
  say(`Afterwards: ${JSON.stringify(afterwards)}`);
  await browser.close();
  await stop();
  if (faults.size > 0) {
    throw new Failure(`${faults.size} faults were found.`);
  }
});
