import { useEffect, useRef } from 'react';

import { log } from '#/log';
import { untilActive } from '#/platform/lifecycle';
import { os } from '#/platform/os';
import { keepCopy } from '#/platform/pickedCopies';
import { askForCamera, isCameraRefused } from '#/platform/pickers';
import { openSheet } from '#/platform/systemSheet';
import { sleep } from '#/utils/sleep';

const REFUSED = 'Для загрузки документов необходимо разрешить доступ к камере';

/** Milliseconds after which the phone has told the app that it is in use again. */
const RETURN_TIME = 10;

/** True while a picker is open. A press on any box does nothing then. */
let isOpen = false;

type Tools = {
  disableAuthRevalidation: (flag: boolean) => void;
  addToastError: (text: string) => void;
};

type Picking<File> = {
  /** Opens the picker. */
  open: () => Promise<File | undefined>;
  /** Gets the chosen file, unless the component is gone by then. */
  use: (file: File) => void;
  /** Stands in the log if the picker fails. */
  failure: string;
};

/**
 * Returns the function that opens one of the phone's pickers. Other than after a look into another app, the investor isn't
 * asked for the PIN on their return, and finds everything as it was.
 */
export function usePicker({ disableAuthRevalidation, addToastError }: Tools) {
  const isThere = useRef(false);
  useEffect(() => {
    isThere.current = true;
    return () => {
      isThere.current = false;
    };
  }, []);

  /** On Android the picker returns before the app is in use again. */
  async function endAbsence() {
    await untilActive();
    await sleep(RETURN_TIME);
    if (!isOpen) {
      disableAuthRevalidation(false);
    }
  }

  return async function pick<File extends { uri: string }>({ open, use, failure }: Picking<File>) {
    if (isOpen) {
      return;
    }
    isOpen = true;
    disableAuthRevalidation(true);
    try {
      // iPhones have to be asked for the camera first. Android asks by itself.
      if (os() === 'ios' && !(await askForCamera())) {
        addToastError(REFUSED);
        return;
      }
      const file = await openSheet(open);
      const release = file && keepCopy(file.uri);
      if (file && isThere.current) {
        use(file);
      }
      release?.();
    } catch (error) {
      if (isCameraRefused(error)) {
        addToastError(REFUSED);
      } else {
        // Only the code, because the message may name the investor's file.
        log.error(failure, { reason: (error as { code?: unknown }).code });
      }
    } finally {
      isOpen = false;
      void endAbsence();
    }
  };
}
