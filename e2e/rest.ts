import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

import type { Sandbox, SeenRequest } from '../sandbox/server';

import { scroll } from './gestures';

/** How often a scenario waits anew before it fails, because the app never comes to rest. */
const PATIENCE = 60;

/**
 * Gives the app time for what it does by itself, such as asking for something half a second after the last letter was
 * typed. A busy app gets more time, because each step waits for its own work.
 */
export const letAppWork = (page: Page, steps = 20) =>
  page.evaluate(async (count) => {
    for (let step = 0; step < count; step += 1) {
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 30)));
    }
  }, steps);

/**
 * Waits until all that the app has asked for is answered, and it asks for nothing more. Where nobody types, fewer `steps`
 * are enough.
 */
export async function allLoaded(page: Page, { requests }: Sandbox, steps?: number) {
  for (let tries = 0; tries < PATIENCE; tries += 1) {
    const count = requests.length;
    await letAppWork(page, steps);
    if (requests.length === count && requests.every(({ isOver }) => isOver)) {
      return;
    }
  }
  assert.fail(`The app still asks for ${requests.at(-1)?.path}`);
}

/**
 * Returns a function that waits until all is loaded, and then lists the requests since its last call. Those for pictures
 * are left out, because the home screen repeats them whenever the theme changes.
 */
export function watchRequests(page: Page, sandbox: Sandbox) {
  let seen = sandbox.requests.length;
  return async (): Promise<SeenRequest[]> => {
    await allLoaded(page, sandbox);
    const latest = sandbox.requests.slice(seen);
    seen += latest.length;
    return latest.filter(({ path }) => path.startsWith('/invest/api/'));
  };
}

/** Waits until an element keeps its place on the screen although the app had time to move it, and returns that place. */
export async function restingPlace(element: Locator) {
  let place = await element.boundingBox();
  for (let tries = 0; tries < PATIENCE; tries += 1) {
    const before = place;
    await letAppWork(element.page());
    place = await element.boundingBox();
    if (place && place.x === before?.x && place.y === before.y) {
      return place;
    }
  }
  return assert.fail(`${String(element)} never comes to rest`);
}

/** Scrolls down until something is there, at a pace that the app can follow. */
export async function scrollUntil(page: Page, isThere: () => boolean | Promise<boolean>) {
  for (let count = 0; !(await isThere()); count += 1) {
    assert.ok(count < 100, 'Scrolling leads nowhere');
    await scroll(page, 400);
    await letAppWork(page, 3);
  }
}

/** Returns a promise for the `hold` of an interference, and the function that lets the answer go. */
export function holdAnswer() {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  return { hold, release };
}
