import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openApp } from './support';

const path = '/?showcase=platform';

async function keep(page: Page, secret: string) {
  await page.bringToFront();
  await page.getByLabel('Секрет').fill(secret);
  await page.getByText('Записать').click();
}

async function expectKept(page: Page, secret: string) {
  await page.bringToFront();
  await page.getByText('Прочитать').click();
  await page.getByTestId('kept').getByText(secret).waitFor();
}

/** Returns everything that a script in the page could read from the browser's storage, as text. */
async function readStorage(page: Page) {
  return page.evaluate(async () => {
    const texts = [JSON.stringify(localStorage), document.cookie];
    for (const { name = '' } of await indexedDB.databases()) {
      const opening = indexedDB.open(name);
      await new Promise((resolve) => opening.addEventListener('success', resolve));
      for (const store of opening.result.objectStoreNames) {
        const reading = opening.result.transaction(store).objectStore(store).getAll();
        await new Promise((resolve) => reading.addEventListener('success', resolve));
        const text = JSON.stringify(reading.result, (_name, value: unknown) =>
          value instanceof ArrayBuffer
            ? new TextDecoder().decode(value)
            : value instanceof CryptoKey
              ? { extractable: value.extractable }
              : value,
        );
        texts.push(text);
      }
    }
    return texts.join('\n');
  });
}

void test('a secret outlives a reload, and never lies in the clear', async (t) => {
  const { page } = await openApp(t, { path });
  const secret = `начало ${'тайна 😀 '.repeat(900)} конец`;
  await keep(page, secret);
  await expectKept(page, secret);
  await page.reload();
  await expectKept(page, secret);
  const storage = await readStorage(page);
  assert.match(storage, /("iv".*){5}/, 'the secret lies there in pieces');
  assert.match(storage, /"extractable":false/);
  assert.doesNotMatch(storage, /тайна|начало|конец|"extractable":true/);
});

void test('two tabs that start at the same time can read the same secret', async (t) => {
  const { page } = await openApp(t, { path });
  const fresh = await page.context().browser()!.newContext();
  // Keys are made a second late, so that each tab finds none yet and makes its own.
  await fresh.addInitScript(`{
    const { generateKey } = SubtleCrypto.prototype;
    SubtleCrypto.prototype.generateKey = async function (...options) {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return generateKey.apply(this, options);
    };
  }`);
  const [one, other] = await Promise.all([fresh.newPage(), fresh.newPage()]);
  await Promise.all([one.goto(page.url()), other.goto(page.url())]);
  await keep(one, 'общая тайна');
  await expectKept(one, 'общая тайна');
  await expectKept(other, 'общая тайна');
});

void test('alerts wait for their turn and answer by button, Enter and Escape', async (t) => {
  const { page } = await openApp(t, { path });
  const answer = page.getByTestId('alert-answer');
  const question = page.getByRole('alertdialog', { name: 'Удалить заявку?' });
  await page.getByText('С кнопками').click();
  await question.waitFor();
  await page.getByText('Без кнопок').dispatchEvent('click');
  assert.equal(await page.getByRole('alertdialog').count(), 1);
  await question.getByText('Удалить', { exact: true }).click();
  await answer.getByText('Ответ: 1').waitFor();
  await page.getByRole('alertdialog', { name: 'Заявка принята' }).waitFor();
  await page.keyboard.press('Enter');
  await answer.getByText('Ответ: 0').waitFor();

  await page.getByText('С кнопками').click();
  await question.getByText('Удалить', { exact: true }).click();
  await answer.getByText('Ответ: 1').waitFor();
  await page.getByText('С кнопками').click();
  await page.keyboard.press('Escape');
  await answer.getByText('Ответ: 0').waitFor();
});

/** Scripts that may run in the app, but must fail in a web page that it shows. */
const REFUSED_TO_FRAMES = [
  'parent.document.title',
  'parent.location.href',
  'document.cookie',
  "indexedDB.open('secure').readyState",
];

void test('a web page inside the app can talk with it, but reads none of its data', async (t) => {
  const { page } = await openApp(t, { path });
  const heard = page.getByTestId('heard');
  await heard.getByText('Страница готова').waitFor();
  await page.getByLabel('Слова странице').fill('"Привет" </script>');
  await page.getByText('Сказать странице').click();
  await heard.getByText('Страница услышала: "Привет" </script>').waitFor();

  await page.evaluate(() => {
    localStorage.setItem('token', 'тайна');
    window.postMessage({ text: 'Чужое окно' }, '*');
  });
  const frame = page.frames().find((candidate) => candidate !== page.mainFrame())!;
  for (const attempt of REFUSED_TO_FRAMES) {
    await page.evaluate(attempt);
    await assert.rejects(frame.evaluate(attempt), `${attempt} is refused`);
  }
  assert.equal(await frame.evaluate("localStorage.getItem('token')"), null);
  assert.match((await heard.textContent()) ?? '', /^Страница услышала/);

  await frame.getByText('Позвонить').click();
  await heard.getByText('Ссылка: tel:').waitFor();
});

void test("the page's address chooses the phone's system", async (t) => {
  const { page } = await openApp(t, { path, os: 'android' });
  await page.getByTestId('system').getByText('android').waitFor();
});
