import { log } from '#/log';

type PageHitSender = (page: string) => void;

let sendPageHit: PageHitSender | undefined;

/** Called by the page that talks to the web analytics: with its sender when it opens, with undefined when it closes. */
export function registerPageHitSender(sender: PageHitSender | undefined) {
  sendPageHit = sender;
}

function report(page: string) {
  try {
    sendPageHit?.(page);
  } catch (error) {
    log.error('[Navigation::trackNavigationChange] a page hit was not sent', error);
  }
}

/** Tells the web analytics which screen, or which tab of it, the investor sees now. */
export function trackNavigationChange(name: string, { tabName }: { tabName?: string } = {}) {
  report(tabName ? `${name}/${tabName}` : name);
}

/** Tells the web analytics of a window that must be answered before the app goes on. It counts as a page of its own. */
export const trackModalShown = (id: string) => report(id);
