import { parseArgs } from 'node:util';

import type { Page } from 'playwright-core';

import { enterPin, openPhone, signInBy } from '../bench/tools/phone';
import { pull, scroll, turn } from '../e2e/gestures';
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

/**
 * Megabytes by which two measurements may differ: for code that only some steps run, and for a closed screen whose text
 * the browser still has selected. Neither grows with the time.
 */
const MEMORY_TOLERANCE = 2.5;

/**
 * What the browser logs when the platform refuses a request, which a random investor gives it many reasons to do, and
 * when a loan has a status without a name.
 */
const EXPECTED = /Failed to load resource|unknown status "(overdue|sold|transferred)"/;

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

/** Lets time jump in a page. Unlike Playwright's fixed time, it goes on afterwards, so that windows still move. */
function installTimeMachine() {
  const RealDate = Date;
  let shift = 0;
  globalThis.Date = class extends RealDate {
    constructor(...values: [number]) {
      super(...(values.length > 0 ? values : ([RealDate.now() + shift] as const)));
    }

    static override now = () => RealDate.now() + shift;
  } as DateConstructor;
  Object.assign(globalThis, {
    jump: (seconds: number) => {
      shift += seconds * 1000;
    },
  });
}

/** Acts as if the investor used other apps for some time. */
async function leaveFor(page: Page, seconds: number) {
  await turn(page, 'hidden');
  await page.evaluate(`jump(${seconds})`);
  await turn(page, 'visible');
}

type Chance = ReturnType<typeof createChance>;

/** The texts and centres of all that can be pressed now, except what ends the session, changes the account or calls somebody. */
const findTargets = (page: Page, names: string[]) =>
  page.evaluate((investors) => {
    const roles = ['button', 'tab', 'link', 'switch', 'checkbox', 'radio', 'menuitem'];
    const selector = `button, input, textarea, ${roles.map((role) => `[role=${role}]`).join()}`;
    return [...document.querySelectorAll<HTMLElement>(selector)].flatMap((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const text = element.textContent || element.ariaLabel || element.tagName;
      const point = { x: x + width / 2, y: y + height / 2, text };
      const top = document.elementFromPoint(point.x, point.y);
      const isFree = top !== null && (element.contains(top) || top.contains(element));
      const isExit =
        /Выход|Выйти|Войти|Удалить аккаунт|^8 \(/.test(text) || investors.includes(text);
      return isFree && !isExit ? [point] : [];
    });
  }, names);

/** Does one thing that an investor could do here, and says what. */
async function act(page: Page, { next, pick }: Chance, names: string[]): Promise<string> {
  const choice = next();
  if (choice < 0.62) {
    const targets = await findTargets(page, names);
    if (targets.length === 0) {
      return 'nothing';
    }
    const { x, y, text } = pick(targets);
    await page.touchscreen.tap(x, y);
    return `tap "${text.slice(0, 40)}"`;
  }
  if (choice < 0.8) {
    const path = pick(SCREEN_PATHS);
    await openPath(page, path);
    return path;
  }
  if (choice < 0.88) {
    await scroll(page, pick([600, -600, 2000]));
    return 'scroll';
  }
  if (choice < 0.92) {
    await pull(page);
    return 'pull';
  }
  if (choice < 0.98) {
    const text = pick(['1', '25', '1000', 'стр', '9', '0,5']);
    await page.keyboard.type(text);
    return `type ${text}`;
  }
  const seconds = pick([5, 70, 300]);
  await leaveFor(page, seconds);
  return `leave for ${seconds} s`;
}

/** What only this investor may see. */
const secretsOf = ({ info, credentials, profile }: Account) =>
  [info.email, info.phone, credentials.account, profile.personal.passport_number]
    .filter((text) => Boolean(text))
    .map((text) => text.replaceAll(' ', ''));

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

/** Hands the phone to another investor, by the list of accounts. */
async function changeInvestor(page: Page, { info }: Account) {
  await openPath(page, 'accounts');
  const button = page.getByRole('button', { name: info.name });
  await button.dispatchEvent('click', undefined, { timeout: 10_000 });
  await page.waitForTimeout(3000);
}

/**
 * Megabytes that the app keeps on the home screen once all garbage has gone, and how many elements the page has. Before,
 * the phone is handed to the second investor and back to the first, whoever has it, so that nothing is left of what was
 * loaded earlier.
 */
async function measureMemory(page: Page, [first, second]: readonly Account[]) {
  await changeInvestor(page, second as Account);
  await changeInvestor(page, first as Account);
  await openPath(page, 'home');
  await page.waitForTimeout(5000);
  // The browser keeps the element whose menu was last asked for, with the whole screen around it.
  await page.mouse.click(1, 1, { button: 'right' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters');
  await devtools.detach();
  return { megabytes: Math.round(usedSize / 1e5) / 10, nodes, listeners: jsEventListeners };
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

  const names = world.accounts.map(({ info }) => info.name || `ID ${info.id}`);
  // The browser compiles what is used often once more, to machine code, and would take more memory for it all the time.
  const browser = await launchBrowser(['--js-flags=--no-sparkplug --no-maglev --no-opt']);
  const page = await openPhone(browser);
  await page.addInitScript(installTimeMachine);
  const faults = new Set<string>();
  /** The last things that were done, newest last. */
  const trail: string[] = [];
  const note = (fault: string) => {
    if (!EXPECTED.test(fault) && !faults.has(fault)) {
      faults.add(fault);
      say(`${fault}\n  after ${trail.slice(-8).join(', ')}`);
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
    trail.push(path);
    await openPath(page, path);
    await page.waitForTimeout(1000);
  }
  const before = await measureMemory(page, investors);
  say(`Before: ${JSON.stringify(before)}`);

  const end = Date.now() + Number(values.minutes) * 60_000;
  for (let step = 1, current = 0; Date.now() < end; step++) {
    if (step % STEPS_OF_ONE === 0) {
      current = (current + 1) % investors.length;
      await changeInvestor(page, investors[current] as Account);
    }
    trail.push(await act(page, chance, names));
    await page.waitForTimeout(chance.pick([50, 200, 600, 1200]));
    const { id } = (investors[current] as Account).info;
    for (const secret of await checkSecrets(page, world.accounts, id)) {
      note(`Investor ${id} sees ${secret} of another one`);
    }
  }

  const afterwards = await measureMemory(page, investors);
  say(`Afterwards: ${JSON.stringify(afterwards)}`);
  if (afterwards.megabytes > before.megabytes + MEMORY_TOLERANCE) {
    note('The app uses more memory than before.');
  }
  await browser.close();
  await stop();
  if (faults.size > 0) {
    throw new Failure(`${faults.size} faults were found.`);
  }
  say('No faults were found.');
});
