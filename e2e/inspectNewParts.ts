import type * as Axe from 'axe-core';

/** Something that a screen reader can't tell, or that is hard to see. */
export type Finding = {
  rule: string;
  /** What the rule asks for. */
  demand: string;
  /** How the element breaks the rule, and what would mend it. */
  fault: string;
  /** The element's own text, or that of the closest element around it that has one. */
  text: string;
  markup: string;
  /** The last heading in sight, which tells where the element is. */
  heading: string;
  /** Only for a text that is hard to read. */
  contrast?: { fgColor: string; bgColor: string; contrastRatio: number };
};

type Order = {
  /** Kinds of elements that axe has looked at before. */
  known: string[];
  /** Kinds that were gone before axe could look at them, such as a pressed key. They aren't waited for again. */
  fleeting: string[];
  /** True if the theme has just been changed. Then the screen may still have the old colours for a moment. */
  isOtherTheme: boolean;
};

declare const axe: typeof Axe;
declare const getAxe: () => Promise<string>;

/**
 * Lets axe look at the elements of new kinds, once the screen has come to rest. Elements are of one kind if they have
 * the same role and style: of a long list, for example, only the first card is looked at. This function runs in the
 * page, and so can use nothing outside of itself.
 */
export async function inspectNewParts({ known, fleeting, isOtherTheme }: Order) {
  let ignoredKinds = new Set([...known, ...fleeting]);

  function kindOf(element: Element) {
    const { role, ariaLabel, tagName, textContent } = element;
    const { color, backgroundColor } = (element as HTMLElement).style;
    const isControl = role !== null || element.matches('input, textarea, select');
    // A control or window that lacks its name must not pass for one that has been looked at.
    const isNamed = !isControl || Boolean(ariaLabel || (role !== 'dialog' && textContent));
    return [tagName, role, isNamed, element.getAttribute('class'), color, backgroundColor].join();
  }

  /** The outermost elements of a new kind. */
  const newPartsOf = (parent: Element): Element[] =>
    [...parent.children]
      .filter(({ tagName }) => !tagName.endsWith('SCRIPT'))
      .flatMap((child) => (ignoredKinds.has(kindOf(child)) ? newPartsOf(child) : child));

  const kindsOf = (parts: Element[]) => [
    ...new Set(parts.flatMap((part) => [part, ...part.querySelectorAll('*')]).map(kindOf)),
  ];

  let hasChanged = false;
  const observer = new MutationObserver((changes) => {
    // The bars that count the time of a slide never rest, but they hold no text. A closed window leaves nothing behind.
    hasChanged ||= changes.some(({ target, removedNodes }) =>
      [target, ...removedNodes].some(({ textContent }) => textContent),
    );
  });

  /** True if something is moving now, or has changed since the last call. */
  function isMoving() {
    const result =
      hasChanged ||
      // A window gets its role a moment after it has slid in.
      document.querySelector('[aria-modal]:not([role])') !== null ||
      document.getAnimations().some(({ playState, effect }) => {
        const isSpinner = effect?.getComputedTiming().endTime === Infinity;
        return playState === 'running' && !isSpinner;
      });
    hasChanged = false;
    return result;
  }

  const letPageWork = () =>
    new Promise((resolve) => {
      requestAnimationFrame(() => setTimeout(resolve, 30));
    });

  // A screen that doesn't come to rest in two seconds is looked at all the same.
  let patience = 40;
  async function rest() {
    for (let calm = 0; calm < 2 && patience > 0; patience -= 1) {
      await letPageWork();
      calm = isMoving() ? 0 : calm + 1;
    }
  }

  const hasAppFont = (element: Element) => /^"?SFPro/.test(getComputedStyle(element).fontFamily);

  /** False for a text that only holds others, which have fonts of their own. */
  const hasOwnText = ({ tagName, childNodes }: Element) =>
    tagName !== 'DIV' || [...childNodes].some((node) => node.nodeName === '#text');

  const firstKinds = kindsOf(newPartsOf(document.body));
  if (!isOtherTheme && firstKinds.length === 0) {
    return undefined;
  }
  ignoredKinds = new Set(known);
  if (!('axe' in globalThis)) {
    const script = document.createElement('script');
    script.text = await getAxe();
    document.head.append(script);
    // Axe itself has no rule for elements that can be pressed, but don't say what they are. The rules for fonts are here
    // because nothing else looks at every text.
    axe.configure({
      checks: [
        {
          id: 'role-is-missing',
          evaluate: () => false,
          metadata: {
            impact: 'serious',
            messages: { pass: '', fail: 'The element can be pressed, but has no role' },
          },
        },
        {
          id: 'font-is-missing',
          evaluate: () => false,
          metadata: {
            impact: 'minor',
            messages: { pass: '', fail: 'Phones draw this text in a font of their own' },
          },
        },
        {
          id: 'weight-is-normal',
          evaluate: (element) => getComputedStyle(element).fontWeight === '400',
          metadata: {
            impact: 'minor',
            messages: { pass: '', fail: 'Android makes this text bolder by smearing its letters' },
          },
        },
      ],
      rules: [
        {
          id: 'control-role',
          selector: '[tabindex="0"]:not([role], input, textarea, select, button, a)',
          any: ['role-is-missing'],
          metadata: { help: 'Controls must have a role', description: '', helpUrl: '' },
        },
        {
          id: 'app-font',
          selector: '[dir=auto]',
          matches: (element) => !hasAppFont(element) && hasOwnText(element),
          any: ['font-is-missing'],
          metadata: {
            help: "A text needs the app's font (buildDefaultFontStyle)",
            description: '',
            helpUrl: '',
          },
        },
        {
          id: 'font-weight',
          matches: hasAppFont,
          any: ['weight-is-normal'],
          metadata: {
            help: 'A bold text needs the bold file of its font (buildDefaultFontStyle)',
            description: '',
            helpUrl: '',
          },
        },
      ],
    });
  }
  observer.observe(document.body, { subtree: true, childList: true, attributes: true });
  let parts: Element[];
  let violations: Axe.Result[] = [];
  do {
    await rest();
    parts = newPartsOf(document.body);
    if (parts.length > 0) {
      ({ violations } = await axe.run(parts as unknown as Axe.ElementContext, {
        resultTypes: ['violations'],
        // The other theme has nothing new but its colours.
        runOnly: isOtherTheme ? ['color-contrast', 'link-in-text-block'] : undefined,
        elementRef: true,
      }));
    }
    // The page's own work has waited for axe.
    await letPageWork();
    // What has changed meanwhile may have been half drawn, so axe looks again.
  } while (isMoving() && patience > 0);
  observer.disconnect();
  if (parts.length === 0) {
    return { kinds: [], fleeting: firstKinds, findings: [] };
  }

  function textAt({ innerText, parentElement }: HTMLElement): string {
    return innerText || !parentElement ? innerText : textAt(parentElement);
  }

  const headings = [...document.querySelectorAll<HTMLElement>('[role=heading]')];
  const heading = headings.findLast((candidate) => candidate.checkVisibility())?.innerText ?? '';
  const findings = violations.flatMap(({ id, help, nodes }) =>
    nodes.map(({ element, html, failureSummary = '', any }): Finding => ({
      rule: id,
      demand: help,
      fault: failureSummary,
      text: textAt(element as HTMLElement),
      markup: html,
      heading,
      contrast: id === 'color-contrast' ? any[0]?.data : undefined,
    })),
  );
  return { kinds: kindsOf(parts), fleeting: [], findings };
}
