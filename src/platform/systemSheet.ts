import { afterRemoval } from './NativeModal';
import { os } from './os';
import { hasCome, hasGone, want, type Turn } from './turns';

/** Hides the app's windows. They come back some time after the returned function was called. */
const hideWindows = () =>
  new Promise<() => void>((resolve) => {
    const turn: Turn = {
      level: 'phone',
      setVisible(isVisible) {
        if (isVisible) {
          hasCome(turn);
          resolve(() => showAgain());
        } else {
          // The phone reports the end of a sheet while that still slides out.
          afterRemoval(() => hasGone(turn));
        }
      },
    };
    const showAgain = want(turn);
  });

/**
 * Milliseconds after which the phone has surely opened a sheet. Only then does a touch in the app mean that the sheet is
 * gone.
 */
const SLOWEST_OPENING = 3000;

/** The sheet that is open or about to open. `end` lets the app's windows come back. */
let sheet: { openedAt: number; end: () => void } | undefined;

/**
 * Lets `open` open one of the phone's own sheets: the list of apps to share with, photos, camera or documents. On iOS,
 * no window of the app can open or close meanwhile, so all are hidden until `open` settles. It may never do so. The next
 * touch in the app therefore brings the windows back, too, and resolves `isBack`. While a sheet is open, another one
 * doesn't open, and its result is undefined.
 */
export async function openSheet<Result>(
  open: (isBack: Promise<void>) => Promise<Result>,
): Promise<Result | undefined> {
  if (os() !== 'ios') {
    return open(new Promise(() => {}));
  }
  if (sheet) {
    return undefined;
  }
  const own = { openedAt: Infinity, end: () => {} };
  sheet = own;
  const showWindows = await hideWindows();
  own.openedAt = Date.now();
  const isBack = new Promise<void>((resolve) => {
    own.end = () => {
      if (sheet === own) {
        sheet = undefined;
        showWindows();
        resolve();
      }
    };
  });
  try {
    return await open(isBack);
  } finally {
    own.end();
  }
}

/** Must be called whenever the investor touches a screen of the app. */
export function noteTouch() {
  if (sheet && Date.now() - sheet.openedAt > SLOWEST_OPENING) {
    sheet.end();
  }
}
