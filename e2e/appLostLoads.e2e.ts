import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';

import { choosePin, tabs } from './pin';
import { allLoaded, holdAnswer } from './rest';
import { confirm } from './sms';
import { openApp, until } from './support';

/*
 * On a bad line, an operation succeeds, and then the loads get lost that would show it.
 */

type Scene = { page: Page; sandbox: Sandbox };

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).last().tap();
const shows = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();

async function openLoanRequest({ page, sandbox }: Scene, index: number) {
  await tabs(page).tap();
  await press(page, sandbox.world.loanRequests[index]!.loan.loan_isin);
}

type Operation = {
  name: string;
  accountId?: number;
  /** The request that carries it out. */
  route: string;
  /** Does everything up to the last press. */
  begin(scene: Scene): Promise<unknown>;
  /** Waits for what the investor has to see without doing anything. */
  seeResult(scene: Scene): Promise<unknown>;
};

const OPERATIONS: Operation[] = [
  {
    name: 'an investment',
    route: 'requests/{id}/invest',
    async begin(scene) {
      const { page } = scene;
      await openLoanRequest(scene, 5);
      await press(page, 'Инвестировать');
      await page.getByRole('switch').tap();
      await page.getByLabel('Сумма', { exact: true }).fill('5000');
      await press(page, 'Подтвердить');
    },
    async seeResult({ page }) {
      await shows(page, 'Сумма резервирования');
      await page.getByRole('button', { name: 'Отменить резерв' }).waitFor();
    },
  },
  {
    name: 'the cancellation of a reserve',
    accountId: 2042,
    route: 'requests/{id}/cancel',
    async begin(scene) {
      await openLoanRequest(scene, 6);
      await press(scene.page, 'Отменить резерв');
    },
    async seeResult({ page }) {
      await page.getByText('Сумма резервирования').waitFor({ state: 'detached' });
      await page.getByRole('button', { name: 'Инвестировать' }).waitFor();
    },
  },
  {
    name: 'a sale',
    route: 'exchange/loans/{id}/sell',
    async begin({ page }) {
      await page.evaluate(() => (location.hash = 'push=company?loan_id=30005&tab_id=dom'));
      await press(page, /^Заявки на покупку по цене 103,8%/);
      // Nobody pays quite that much, so the window first offers to wait for a buyer.
      const waiting = page.getByRole('button', { name: 'Выставить заявку' });
      await waiting.waitFor();
      await page.getByLabel('Цена', { exact: true }).fill('100');
      await waiting.waitFor({ state: 'detached' });
      await press(page, 'Продать');
    },
    seeResult: ({ page }) => page.getByText('Продажа займа').first().waitFor(),
  },
  {
    name: 'a withdrawal',
    route: 'account/withdraw',
    async begin({ page, sandbox }) {
      await press(page, 'Вывести');
      await page.getByLabel('Сумма').fill('5000');
      await press(page, 'Подтвердить');
      await confirm(page, sandbox, 1);
    },
    seeResult: ({ page }) => shows(page, 'Вывод с инвестиционного'),
  },
  {
    name: 'switching autoinvest off',
    route: 'autoinvest/edit',
    async begin({ page }) {
      await press(page, 'Настройки');
      await press(page, 'Автоинвест');
      await page.getByRole('switch', { name: 'Автоинвестирование', checked: true }).tap();
      await press(page, /^Отключить$/);
    },
    seeResult: ({ page }) =>
      page.getByRole('switch', { name: 'Автоинвестирование', checked: false }).waitFor(),
  },
];

/** The marks of something new. No operation changes them, and they come with the next reload of the account. */
const BADGES = '/invest/api/account/notifications/badges';

/** Texts of a failed load, be it in a toast or on the screen. */
const FAILURE = /Ошибка подключения|технические работы|Не удалось загрузить|Ошибка соединения/;

/** Notes in the page whether it ever says that a load has failed. */
const watchFailures = (page: Page) =>
  page.evaluate((source) => {
    const failure = new RegExp(source);
    const seen: string[] = [];
    Object.assign(globalThis, { seenFailures: seen });
    const look = () => {
      const [found] = failure.exec(document.body.innerText) ?? [];
      if (found) {
        seen.push(found);
      }
    };
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true });
  }, FAILURE.source);

const getFailures = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as { seenFailures: string[] }).seenFailures);

/** Makes the pauses after which the app repeats a load ten times shorter. */
const hurryLoads = (page: Page) =>
  page.evaluate(() => {
    const wait = globalThis.setTimeout;
    const hurried = (work: () => void, ms = 0, ...args: []) =>
      wait(work, [5000, 10_000, 20_000, 40_000].includes(ms) ? ms / 10 : ms, ...args);
    globalThis.setTimeout = hurried as typeof setTimeout;
  });

for (const { name, accountId = 1017, route, begin, seeResult } of OPERATIONS) {
  void test(`after ${name}, all becomes true by itself, though each load gets lost twice`, async (t) => {
    const { page, sandbox } = await openApp(t, {
      path: `${SIGN_IN}?account=${accountId}`,
      expectedErrors: /ERR_EMPTY_RESPONSE|^FETCH /,
    });
    await choosePin(page);
    await allLoaded(page, sandbox);
    const scene = { page, sandbox };

    const { hold, release } = holdAnswer();
    sandbox.interfere(`POST /invest/api/${route}`, { hold, times: 1 });
    const isSent = () =>
      sandbox.requests.some(
        ({ method, path }) => method === 'POST' && path.endsWith(route.split('/').at(-1)!),
      );
    await begin(scene);
    await until('the operation has been sent', isSent);
    await watchFailures(page);
    await hurryLoads(page);
    const before = sandbox.requests.length;
    const paths = sandbox.requests.flatMap(({ method, path }) =>
      method === 'GET' && path !== BADGES ? path : [],
    );
    for (const path of new Set(paths)) {
      sandbox.interfere(`GET ${path}`, { lose: 'request', times: 2 });
    }
    release();

    await seeResult(scene);
    const findMissing = () => {
      const latest = new Map(
        sandbox.requests.slice(before).map(({ path, status }) => [path, status]),
      );
      return [...latest].filter(([, status]) => status !== 200).map(([path]) => path);
    };
    await until('everything has been loaded', () => findMissing().length === 0);
    assert.deepEqual(await getFailures(page), []);
  });
}

void test('money that has just arrived can be invested, though the load that would show it gets lost', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /ERR_EMPTY_RESPONSE|^FETCH /,
  });
  const [account] = sandbox.world.accounts;
  account.money.free = account.money.safe + 5250;
  await choosePin(page);
  await openLoanRequest({ page, sandbox }, 5);
  await allLoaded(page, sandbox);
  account.money.free += 50_000;
  const endOutage = sandbox.interfere('GET /invest/api/account/details', { lose: 'request' });
  await press(page, 'Инвестировать');
  await page.getByRole('switch').tap();
  const amount = page.getByLabel('Сумма', { exact: true });
  await amount.fill('20000');
  await amount.blur();
  await shows(page, /^Недостаточно средств/);
  endOutage();
  // The investor does nothing but wait.
  await page.getByText(/^Недостаточно средств/).waitFor({ state: 'detached', timeout: 10_000 });
  await press(page, 'Подтвердить');
  await shows(page, /20\s000,00\s₽ успешно создана/);
});
