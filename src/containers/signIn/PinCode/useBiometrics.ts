import { useEffect, useRef, useState } from 'react';

import { log } from '#/log';
import { cancelBiometrics } from '#/platform/biometrics';
import type { BiometricKind, BiometricResult } from '#/platform/biometricsTypes';
import { useDataRef } from '#/utils/useDataRef';

import { authenticateAsync, initLocalAuthenticationAsync } from './localAuth';

/** After the prompt the app comes to the front again: until then that counts for nothing. */
const REVALIDATION_PAUSE = 120;

/** The phone may close the prompt, and the pad come anew: it mustn't ask in a circle. */
const AUTO_PROMPT_PAUSE = 5000;

type BiometricsOptions = {
  isOff: boolean;
  /** In whole seconds of the Unix epoch. */
  lastRequestTime: number | undefined;
  noteRequest: () => void;
  disableAuthRevalidation: (flag: boolean) => void;
  onSuccess: () => void;
};

const NONE: readonly BiometricKind[] = [];

/** Lets the owner in by face or finger: asks once by itself when the pad comes, and whenever its key is pressed. */
export function useBiometrics(options: BiometricsOptions) {
  const { isOff } = options;
  const latest = useDataRef(options);
  const [kinds, setKinds] = useState(NONE);
  const [isLockedOut, setLockedOut] = useState(false);
  const isAsking = useRef(false);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  function take(result: BiometricResult) {
    if (result.success) {
      latest.current.onSuccess();
    } else if (result.error === 'lockout') {
      setLockedOut(true);
    } else if (result.error !== 'system_cancel' && result.error !== 'user_cancel') {
      const text = JSON.stringify(result);
      log.warning(`[PinCode::LocalAuth] Unhandled error from auth request = ${text}`);
    }
  }

  async function unlock(isIgnored: () => boolean = () => false) {
    // The prompt takes its time to come: a second press would bring another one after it.
    if (isAsking.current) {
      return;
    }
    isAsking.current = true;
    // Of the prompt before, if it was a moment ago.
    clearTimeout(pause.current);
    latest.current.noteRequest();
    latest.current.disableAuthRevalidation(true);
    const result = await authenticateAsync();
    isAsking.current = false;
    if (!result || isIgnored()) {
      latest.current.disableAuthRevalidation(false);
      return;
    }
    // Before the success is told, which may take as long.
    const goOn = () => latest.current.disableAuthRevalidation(false);
    pause.current = setTimeout(goOn, REVALIDATION_PAUSE);
    take(result);
  }

  useEffect(() => {
    let isGone = false;
    initLocalAuthenticationAsync().then(
      (found) => !isGone && setKinds(found),
      (error: unknown) => log.warning('[PinCode:LocalAuth] Unknown biometrics', error),
    );
    return () => {
      isGone = true;
    };
  }, []);

  useEffect(() => {
    if (isOff) {
      return undefined;
    }
    let isGone = false;
    const { lastRequestTime = 0, noteRequest } = latest.current;
    const elapsed = (Math.floor(Date.now() / 1000) - lastRequestTime) * 1000;
    if (elapsed >= 0 && elapsed < AUTO_PROMPT_PAUSE) {
      log.debug(`[PinCode] Prevent auto pin request. DeltaInMs=${elapsed}`);
      noteRequest();
    } else {
      // eslint-disable-next-line react/set-state-in-effect -- once the phone has answered
      void unlock(() => isGone);
    }
    return () => {
      isGone = true;
    };
    // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- once for each pad
  }, []);

  const isCancelled = isOff || isLockedOut;
  useEffect(() => {
    const cancel = () =>
      void cancelBiometrics().catch((error: unknown) =>
        log.debug('[PinCode:LocalAuth] Nothing to cancel', error),
      );
    if (isCancelled) {
      cancel();
    }
    return cancel;
  }, [isCancelled]);

  return { kind: isCancelled ? undefined : kinds[0], unlock: () => void unlock() };
}
