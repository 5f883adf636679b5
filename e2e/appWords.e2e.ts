import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';
import { openPath, SCREEN_PATHS } from '../scripts/screenPaths';

import { showListButtons } from './gestures';
import { choosePin } from './pin';
import { allLoaded } from './rest';
import { openApp } from './support';

/** Finds the words and amounts on the screen that are split over two lines, and names each with the text around it. */
function findBrokenWords() {
  const texts = [...document.querySelectorAll('[dir=auto]')].filter((text) =>
    text.checkVisibility(),
  );
  const range = document.createRange();
  const isSplit = (node: Node, start: number, end: number) => {
    range.setStart(node, start);
    range.setEnd(node, end);
    // A text that is cut off has several parts on one line.
    return new Set([...range.getClientRects()].map(({ top }) => top)).size > 1;
  };
  return texts.flatMap((text) => {
    const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    const broken: string[] = [];
    while (walker.nextNode()) {
      const node = walker.currentNode as Text;
      // Non-breaking spaces keep the parts of an amount together.
      const words = isSplit(node, 0, node.length) ? node.data.matchAll(/[^ \n–-]+/g) : [];
      for (const { 0: word, index } of words) {
        // Addresses, and the records that testers see, are too long for any line.
        const isWord = !/[@/"]/.test(word);
        if (isWord && isSplit(node, index, index + word.length)) {
          broken.push(`"${word}" in "${text.textContent}"`);
        }
      }
    }
    return broken;
  });
}

const PHONES = [
  { width: 390, textScale: 1 },
  { width: 320, textScale: 1.5 },
];

void test('no screen breaks a word in the middle, be the phone small and its letters large', async (t) => {
  const walk = async (phone: (typeof PHONES)[number]) => {
    const { page, sandbox } = await openApp(t, { ...phone, path: SIGN_IN });
    await choosePin(page);
    const broken: string[] = [];
    for (const path of SCREEN_PATHS) {
      await openPath(page, path);
      await allLoaded(page, sandbox, 5);
      const words = await page.evaluate(findBrokenWords);
      broken.push(...words.map((word) => `${path}, ${phone.width} points: ${word}`));
    }
    return broken;
  };
  assert.deepEqual((await Promise.all(PHONES.map(walk))).flat(), []);
});

void test('a long value leaves its field in the filter the room for its name', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await page.getByText('События').waitFor();
  await showListButtons(page);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  const field = page.getByRole('button', { name: /^Тип операции/ });
  await field.tap();
  await page.getByRole('checkbox', { name: /Уведомление о предстоящей/ }).tap();
  await page.getByText('Назад', { exact: true }).tap();
  await field.getByText(/^Уведомление о предстоящей/).waitFor();
  assert.deepEqual(await page.evaluate(findBrokenWords), []);
});
