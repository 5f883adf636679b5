import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';

import { leaveFor } from './gestures';
import { choosePin } from './pin';
import { letAppWork } from './rest';
import { openApp } from './support';

const FRAME = 'iframe[title="Чат с поддержкой"]';
const MESSAGES = 'GET /client/{siteId}/{widgetId}/messages';

const chat = (page: Page) => page.frameLocator(FRAME);
const input = (page: Page) => chat(page).getByRole('textbox', { name: 'Сообщение' });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const goBack = (page: Page) => page.getByRole('button', { name: 'Назад' }).tap();

async function openChat(page: Page) {
  await page.getByRole('tab', { name: 'Поддержка' }).tap();
  await page.getByText('Начать чат с поддержкой').tap();
  await input(page).waitFor();
}

/**
 * Types a message. The first touch looks at the screen in both themes. Each change of the theme loads the chat anew, and
 * takes what was typed.
 */
async function type(page: Page, text: string) {
  do {
    await input(page).fill(text);
    await letAppWork(page);
  } while ((await input(page).inputValue()) !== text);
}

/** Writes a message, and waits until the phone has stored by which ids the conversation is found again. */
async function write(page: Page, text: string) {
  await type(page, text);
  await chat(page).getByRole('button', { name: 'Отправить' }).click();
  await chat(page).getByText(text).waitFor();
  await page.waitForRequest(/\/client\//);
}

/** Answers on the page for testers, as the support does. */
async function answer(page: Page, { address }: Sandbox, text: string) {
  const agent = await page.context().newPage();
  await agent.goto(`${address}/agent/`);
  await agent.getByRole('textbox', { name: 'Ответ' }).fill(text);
  await agent.getByRole('button', { name: 'Ответить' }).click();
  await agent.getByText(text).waitFor();
  await agent.close();
}

void test('a badge tells of an answer, also while the chat service fails, until it is read', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, expectedErrors: /status of 503/ });
  await choosePin(page);
  await openChat(page);
  await write(page, 'Где мои деньги?');
  await goBack(page);
  await answer(page, sandbox, 'Уже в пути');
  await tab(page, 'Поддержка новое: 1').waitFor();
  await page.getByRole('button', { name: 'Начать чат с поддержкой новое: 1' }).waitFor();

  const undo = sandbox.interfere(MESSAGES, { status: 503 });
  await page.waitForResponse((response) => response.status() === 503);
  await page.waitForResponse((response) => response.status() === 503);
  await tab(page, 'Поддержка новое: 1').waitFor();
  assert.equal(await page.getByRole('alert').count(), 0);
  undo();

  await openChat(page);
  await chat(page).getByText('Уже в пути').waitFor();
  await chat(page).getByText('Где мои деньги?').waitFor();
  await page.waitForRequest(/\/client\//);
  await goBack(page);
  await tab(page, 'Поддержка').waitFor();
});

void test('each account on the phone has a conversation of its own', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const changeTo = async (name: string) => {
    await page.getByRole('tab', { name: 'Главная' }).tap();
    await page.getByRole('button', { name: 'Настройки' }).tap();
    await page.getByText('Мультидоступ', { exact: true }).tap();
    await page.getByRole('button', { name }).tap();
    await page.getByText('Аккаунт успешно изменен').waitFor();
    await page.getByRole('tab', { name: 'Главная' }).waitFor();
  };
  await openChat(page);
  await write(page, 'Пишет Орлова');
  await goBack(page);

  await changeTo('ООО «Тихая гавань»');
  await openChat(page);
  await write(page, 'Пишет гавань');
  assert.equal(await chat(page).getByText('Пишет Орлова').count(), 0);
  await goBack(page);
  assert.deepEqual(
    sandbox.world.conversations.map(({ contact, messages }) => [contact.id, messages.length]),
    [
      ['1017', 1],
      ['2042', 1],
    ],
  );

  await changeTo('Орлова Марина Сергеевна');
  await openChat(page);
  await chat(page).getByText('Пишет Орлова').waitFor();
  assert.equal(await chat(page).getByText('Пишет гавань').count(), 0);
});

void test('the chat can be loaded again after a failure, and keeps what was typed during an absence', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, expectedErrors: /status of 503/ });
  await choosePin(page);
  const undo = sandbox.interfere('GET /widget/{widgetId}', { status: 503 });
  await page.getByRole('tab', { name: 'Поддержка' }).tap();
  await page.getByText('Начать чат с поддержкой').tap();
  await chat(page).getByText('Не удалось загрузить данные').waitFor();
  undo();
  await chat(page).getByRole('button', { name: 'Повторить' }).dispatchEvent('click');
  await type(page, 'Вот снимок');
  // The investor looks for a picture. After more than a minute, the app loads its data again.
  await Promise.all([page.waitForResponse(/account\/info/), leaveFor(page, 90)]);
  await letAppWork(page);
  assert.equal(await input(page).inputValue(), 'Вот снимок');
});

/** What a phone has in its storage for web pages after the chat of another account. */
const LEFT = {
  jv_store_sandbox001_client: '{"client_id":"other"}',
  jv_store_old: 'no JSON',
  theme: '"dark"',
};

void test("a phone's page forgets the chat of the last account before it loads the widget", async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await openChat(page);
  // The first script belongs to the frame, and would replace the browser's storage.
  const html = (await page.locator(FRAME).getAttribute('srcdoc'))!.replace(
    /<script>.*?<\/script>/s,
    '',
  );

  const phone = await page.context().newPage();
  await phone.addInitScript((left) => {
    // Older phones have older web views, which lack this function.
    Reflect.deleteProperty(Object, 'hasOwn');
    const sent: unknown[] = [];
    const postMessage = (text: string) => void sent.push(JSON.parse(text));
    Object.assign(globalThis, { sent, ReactNativeWebView: { postMessage } });
    Object.entries(left).forEach(([name, text]) => localStorage.setItem(name, text));
  }, LEFT);
  await phone.route('**/invest/v3/', (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: html }),
  );
  const scripts = () => phone.locator('script[src]').count();
  const sent = () => phone.evaluate<{ id: string; data: unknown }[]>('sent');
  await phone.goto(`${sandbox.address}/invest/v3/`);
  await phone.waitForFunction('sent.length > 0');
  await letAppWork(phone);
  assert.deepEqual([await sent(), await scripts()], [[{ id: 'ready' }], 0]);

  // The second call stands for a web view that reports the end of loading twice.
  await phone.evaluate('initialize({ jv_store_own: [1] }); initialize({ jv_store_late: 2 })');
  const chatWindow = phone.locator('[class^="mobileContainer_"]');
  await chatWindow.waitFor();
  assert.equal(await scripts(), 1);
  await phone.evaluate("localStorage.setItem('jv_store_text', 'no JSON')");
  await phone.waitForFunction(`sent.length > ${(await sent()).length}`);
  const names = await phone.evaluate(() => Object.keys(localStorage).sort());
  assert.deepEqual(
    names.filter((name) => name.startsWith('jv_store_') || name in LEFT),
    ['jv_store_own', 'jv_store_text', 'theme'],
  );
  assert.deepEqual((await sent()).at(-1), { id: 'jivo_state', data: { jv_store_own: [1] } });

  await chatWindow.evaluate((element) => element.remove());
  await chatWindow.waitFor();

  // The investor writes for the first time just after a report, and leaves half a second later.
  const known = await phone.evaluate(async (name) => {
    const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
    const { sent: messages } = globalThis as unknown as { sent: { data: object }[] };
    for (const before = messages.length; messages.length === before;) {
      await wait(5);
    }
    localStorage.setItem(name, '{"client_id":"own"}');
    await wait(500);
    return messages.at(-1)?.data;
  }, 'jv_store_sandbox001_client');
  assert.deepEqual(known, {
    jv_store_own: [1],
    jv_store_sandbox001_client: { client_id: 'own' },
  });
});
