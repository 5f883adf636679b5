import { log } from '#/log';

type PageHitSender = (page: string) => void;

let sendPageHit: PageHitSender | undefined;

/** Given by the page of the web analytics while it is mounted and allowed to send. */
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

/** A window that has to be answered before the app goes on counts as a page of its own. */
export const trackModalShown = (id: string) => report(id);
