import type { Locator, Page } from 'playwright-core';

/** What React keeps of each component, as far as it matters here. */
type Fiber = {
  flags: number;
  stateNode: unknown;
  child: Fiber | null;
  sibling: Fiber | null;
  /** The same component before the last change. */
  alternate: Fiber | null;
};

declare global {
  /** For each drawing of a component, where on the page that stands; some draw nothing. */
  // eslint-disable-next-line no-var
  var drawings: (Element | undefined)[];
}

/** Runs in the page before the app. React tells tools for developers of each change, also in a release. */
function watch() {
  const DRAWN = 1;

  function findElement(fiber: Fiber): Element | undefined {
    let inner: Fiber | null = fiber;
    while (inner && !(inner.stateNode instanceof Element)) {
      inner = inner.child;
    }
    return inner?.stateNode as Element | undefined;
  }

  function note(parent: Fiber) {
    for (let fiber = parent.child; fiber; fiber = fiber.sibling) {
      if (fiber.flags & DRAWN) {
        globalThis.drawings.push(findElement(fiber));
      }
      // Else nothing below it has changed, and what is noted there is of an earlier change.
      if (fiber.child !== fiber.alternate?.child) {
        note(fiber);
      }
    }
  }

  globalThis.drawings = [];
  Object.assign(globalThis, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot: (_: number, { current }: { current: Fiber }) => note(current),
      onCommitFiberUnmount() {},
    },
  });
}

/** To be called before the app is opened. */
export const watchDrawings = (page: Page) => page.addInitScript(watch);

/** How many drawings of components there were so far, on the whole page or within a part of it. */
export const countDrawings = (page: Page, part?: Locator): Promise<number> =>
  part
    ? part.evaluate(
        (whole) => globalThis.drawings.filter((one) => one && whole.contains(one)).length,
      )
    : page.evaluate(() => globalThis.drawings.length);
