import type { Locator, Page } from 'playwright-core';

/** React's own record of a component on the page, with the fields that are needed here. */
type Fiber = {
  flags: number;
  stateNode: unknown;
  child: Fiber | null;
  sibling: Fiber | null;
  /** The same component before the last change. */
  alternate: Fiber | null;
};

declare global {
  /** One entry for each drawing of a component: its element on the page, if it has one. */
  // eslint-disable-next-line no-var
  var drawings: (Element | undefined)[];
}

/** Runs in the page before the app, in place of React's developer tools: React reports every change to them. */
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
      // With the same children as before, nothing below was drawn, and the flags there belong to an earlier change.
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

/** Starts to count drawings. It must be called before the page opens the app. */
export const watchDrawings = (page: Page) => page.addInitScript(watch);

/** Returns how often components were drawn so far, on the whole page or within a part of it. */
export const countDrawings = (page: Page, part?: Locator): Promise<number> =>
  part
    ? part.evaluate(
        (whole) => globalThis.drawings.filter((one) => one && whole.contains(one)).length,
      )
    : page.evaluate(() => globalThis.drawings.length);

/** Returns how often components were drawn so far outside of a part of the page. */
export const countDrawingsOutside = (part: Locator): Promise<number> =>
  part.evaluate(
    (whole) => globalThis.drawings.filter((one) => !one || !whole.contains(one)).length,
  );
