import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';

import { scroll } from './gestures';
import { choosePin } from './pin';
import { allLoaded, letAppWork } from './rest';
import { openApp, until } from './support';

const STORIES = 'GET /invest/api/stories';

const tile = (page: Page, title: string) => page.getByRole('button', { name: title }).first();
const heading = (page: Page, title: string) => page.getByRole('heading', { name: title });
const next = (page: Page) => page.touchscreen.tap(290, 250);
const previous = (page: Page) => page.touchscreen.tap(40, 250);

/** The paths of what was sent about stories, without their beginning, such as "POST 1/seen". */
const sentAbout = ({ requests }: Sandbox, what: RegExp) =>
  requests
    .filter(({ path }) => path.startsWith('/invest/api/stories'))
    .map(({ method, path }) => `${method} ${path.replace(/^\/invest\/api\/stories\/?/, '')}`)
    .filter((line) => what.test(line));

type StoryAnswer = { data: { slides: object[] } };

/** Shows each slide of a story for so long. Otherwise, it might be over before a slow machine goes on by itself. */
const showSlidesFor = (seconds: number, id: number, page: Page) =>
  page.route(`**/invest/api/stories/${id}`, async (route) => {
    const response = await route.fetch();
    const json = (await response.json()) as StoryAnswer;
    json.data.slides = json.data.slides.map((slide) => ({ ...slide, duration_seconds: seconds }));
    await route.fulfill({ response, json });
  });

const AGES = 600;

void test('an investor watches stories forwards and backwards, and reacts to one', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, width: 320, os: 'android' });
  await showSlidesFor(AGES, 1, page);
  await showSlidesFor(AGES, 2, page);
  await choosePin(page);
  await tile(page, 'Бонус за пополнение').tap();
  await heading(page, 'Пополните счет до конца месяца').waitFor();
  await next(page);
  await heading(page, 'Деньги приходят сразу').waitFor();
  await next(page);
  await heading(page, 'Бонус придет сам').waitFor();
  await next(page);
  await heading(page, '48 займов').waitFor();
  // The story slides in for a moment. The one that was left is where it was left.
  await letAppWork(page);
  await previous(page);
  await heading(page, 'Бонус придет сам').waitFor();
  const like = page.getByRole('button', { name: 'Нравится', exact: true }).first();
  await like.tap();
  await page.locator('[aria-selected="true"][aria-label="Нравится"]').waitFor();
  await page.getByRole('button', { name: 'Закрыть' }).first().tap();

  // Both stories have lost their marks and stand behind the others.
  await page.getByRole('button', { name: 'Итоги месяца', exact: true }).waitFor();
  await until(
    'two of ten marks are gone',
    async () => (await page.getByRole('button', { name: /история$/ }).count()) === 8,
  );
  assert.deepEqual(sentAbout(sandbox, /seen|view|reaction/), [
    'POST 1/seen',
    'POST 2/seen',
    'POST 1/seen',
    'POST 1/add_reaction',
  ]);
});

void test('an investor tops up from a slide and comes back to it, however long that takes', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await showSlidesFor(15, 1, page);
  await showSlidesFor(AGES, 3, page);
  await choosePin(page);
  await tile(page, 'Бонус за пополнение').tap();
  await heading(page, 'Пополните счет до конца месяца').waitFor();
  await next(page);
  await heading(page, 'Деньги приходят сразу').waitFor();
  await page.getByRole('button', { name: 'Пополнить', exact: true }).last().tap();
  await page.getByRole('textbox', { name: /Сумма/ }).waitFor();
  // Longer than the slide's own time, which stands still meanwhile.
  await page.waitForTimeout(16_000);
  assert.ok(await page.getByRole('textbox', { name: /Сумма/ }).isVisible());
  await page.getByRole('button', { name: 'Назад' }).first().tap();
  await heading(page, 'Деньги приходят сразу').waitFor();
  assert.deepEqual(sentAbout(sandbox, /view|action/), ['POST 1/action']);

  // A press on a link in a slide's text doesn't lead to the next story as well.
  await page.getByRole('button', { name: 'Закрыть' }).first().tap();
  await tile(page, 'Новые правила рынка').tap();
  await page.getByRole('link', { name: 'нашей статье' }).tap();
  await page.getByText('Читайте также').waitFor();
  await page.getByRole('button', { name: 'Назад' }).first().tap();
  await heading(page, 'Продать заем станет проще').waitFor();
  assert.deepEqual(sentAbout(sandbox, /seen/), ['POST 1/seen', 'POST 3/seen']);
});

void test('ten stories play to their end, although the platform fails now and then', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    theme: 'dark',
    expectedErrors: /status of 50\d|stories/,
  });
  await choosePin(page);
  await tile(page, 'Бонус за пополнение').waitFor();
  sandbox.interfere(STORIES, { status: 500 });
  sandbox.interfere('POST /invest/api/stories/{id}/seen', { status: 502, times: 3 });
  await tile(page, 'Бонус за пополнение').tap();
  let most = 0;
  const slides = 3 + 2 + 1 + 5 * 2 + 1 + 1;
  await heading(page, 'Пополните счет до конца месяца').waitFor();
  for (let slide = 1; slide < slides; slide += 1) {
    await next(page);
    await page.waitForTimeout(450);
    const pictures = await page
      .locator('img')
      .evaluateAll((all) => all.filter((one) => one.clientHeight > 700).length);
    most = Math.max(most, pictures);
  }
  assert.ok(most >= 1 && most <= 4, `${most} full-screen pictures`);
  // The last slide ends by itself, and the viewer with it.
  await heading(page, 'Платформе шесть лет').waitFor();
  await tile(page, 'Бонус за пополнение').waitFor();
  await allLoaded(page, sandbox);
  assert.equal(await page.getByRole('alert').count(), 0);

  const ids = Array.from({ length: 10 }, (_, index) => index + 1);
  assert.deepEqual(
    sentAbout(sandbox, /seen/),
    ids.map((id) => `POST ${id}/seen`),
  );
  assert.deepEqual(sentAbout(sandbox, /^GET \d/).sort(), ids.map((id) => `GET ${id}`).sort());
  assert.deepEqual(sentAbout(sandbox, /view/), ['POST 10/view']);
});

void test('a text that is longer than the screen can be read to its end in peace', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, textScale: 1.5 });
  const long = {
    slide_id: 1,
    title: 'Как снизить риск',
    content: `${'Вкладывайте <b>понемногу</b> во многие займы. '.repeat(30)}Конец`,
    duration_seconds: 3,
  };
  const data = { id: 1, reaction: 'none', slides: [long, { slide_id: 2, title: 'Дальше' }] };
  sandbox.interfere('GET /invest/api/stories/{id}', { body: { status: 'OK', data } });
  await choosePin(page);
  await tile(page, 'Бонус за пополнение').tap();
  const title = heading(page, 'Как снизить риск');
  await title.waitFor();
  assert.ok((await title.boundingBox())!.y > 0, 'The heading is above the screen');
  await scroll(page, 5000);
  await page.waitForTimeout(4000);
  const end = await page
    .getByText(/Конец$/)
    .last()
    .boundingBox();
  assert.ok(end!.y + end!.height < 812, 'The end is below the screen');
  await next(page);
  await heading(page, 'Дальше').waitFor();
});
