import { appendFileSync, existsSync, readFileSync } from 'node:fs';

import type { Locator, Page } from 'playwright-core';

import { isAccepted } from './acceptedFindings';
import { bringIntoView } from './gestures';
import { inspectNewParts, type Finding } from './inspectNewParts';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

/** Kinds of elements that axe has looked at, and those that were gone too soon. */
const known = new Set<string>();
const fleeting = new Set<string>();

/**
 * A file with the known kinds, one a line. `npm test` runs each file of scenarios in a process of its own and has them
 * share this list, so that axe looks at a screen once and not in every process.
 */
const { SEEN_KINDS } = process.env;

function recallKinds() {
  if (SEEN_KINDS && existsSync(SEEN_KINDS)) {
    readFileSync(SEEN_KINDS, 'utf8')
      .split('\n')
      .forEach((kind) => known.add(kind));
  }
}

function rememberKinds(kinds: string[]) {
  kinds.forEach((kind) => known.add(kind));
  if (SEEN_KINDS) {
    appendFileSync(SEEN_KINDS, kinds.map((kind) => `${kind}\n`).join(''));
  }
}

type Theme = 'light' | 'dark';

const describe = ({ rule, demand, fault, text, markup, heading }: Finding, theme: Theme) =>
  `${demand} (${rule}), at "${text.slice(0, 80)}" under the heading "${heading}", ${theme} theme.
  ${markup.slice(0, 300)}
  ${fault}
  (The app sets labels by accessibilityLabel, and roles by accessibilityRole. Exceptions are in acceptedFindings.ts.)`;

/** What is done before a scenario touches something on a page. */
const looks = new WeakMap<Page, () => Promise<void>>();

type Touch = (this: Locator, ...options: unknown[]) => Promise<void>;

let isHooked = false;

/** Changes the methods by which scenarios touch something. All locators share them, and Playwright has no event for it. */
function lookBeforeTouches(page: Page) {
  if (isHooked) {
    return;
  }
  isHooked = true;
  const locators = Object.getPrototypeOf(page.locator('html')) as Record<string, Touch>;
  for (const name of ['tap', 'click', 'fill', 'press']) {
    const touch = locators[name]!;
    locators[name] = async function lookAndTouch(...options) {
      await this.waitFor();
      await looks.get(this.page())?.();
      // An element that is drawn anew meanwhile is found again by the touch itself.
      await bringIntoView(this).catch(() => {});
      await touch.apply(this, options);
    };
  }
}

/**
 * Lets axe look at a page before the scenario touches something on it, in both themes. It reports whatever a screen
 * reader couldn't tell, or weak eyes couldn't read. Returns a function that takes one more look.
 */
export async function watchAccessibility(
  page: Page,
  theme: Theme,
  report: (fault: string) => void,
): Promise<() => Promise<void>> {
  await page.exposeFunction('getAxe', () => AXE);

  /** Returns whether there was something new. */
  async function inspect(shownTheme: Theme) {
    recallKinds();
    const seen = await page.evaluate(inspectNewParts, {
      known: [...known],
      fleeting: [...fleeting],
      isOtherTheme: shownTheme !== theme,
    });
    rememberKinds(seen?.kinds ?? []);
    seen?.fleeting.forEach((kind) => fleeting.add(kind));
    for (const finding of seen?.findings ?? []) {
      if (!isAccepted(finding)) {
        report(describe(finding, shownTheme));
      }
    }
    return Boolean(seen?.kinds.length);
  }

  async function look() {
    if (await inspect(theme)) {
      const otherTheme = theme === 'light' ? 'dark' : 'light';
      await page.emulateMedia({ colorScheme: otherTheme });
      await inspect(otherTheme);
      await page.emulateMedia({ colorScheme: theme });
    }
  }

  looks.set(page, look);
  lookBeforeTouches(page);
  return look;
}
