import { useEffect, useRef, useState } from 'react';

import { log } from '#/log';
import { cancelBiometrics } from '#/platform/biometrics';
import type { BiometricKind, BiometricResult } from '#/platform/biometricsTypes';
import { useDataRef } from '#/utils/useDataRef';

import { authenticateAsync, initLocalAuthenticationAsync } from './localAuth';

/**
 * Milliseconds after the phone's prompt until leaving the app counts again. The end of the prompt looks like a return
 * to the app, which must not lead to another check of the PIN.
 */
const REVALIDATION_PAUSE = 120;

/**
 * Milliseconds in which the prompt doesn't open by itself again. If the phone closed it and showed the pad anew, the
 * two would otherwise follow each other for ever.
 */
const AUTO_PROMPT_PAUSE = 5000;

type BiometricsOptions = {
  isOff: boolean;
  /** When the prompt was last opened, in whole seconds of the Unix epoch. */
  lastRequestTime: number | undefined;
  noteRequest: () => void;
  disableAuthRevalidation: (flag: boolean) => void;
  onSuccess: () => void;
};

const NONE: readonly BiometricKind[] = [];

/**
 * Recognises the phone's owner by face or finger. The prompt opens by itself when the pad appears, and whenever the
 * pad's key for it is pressed.
 */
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
    // The prompt takes a moment to open. A second press in that time would open another prompt after it.
    if (isAsking.current) {
      return;
    }
    isAsking.current = true;
    // If another prompt has just ended, its timer is still running, and would switch the check of the PIN on during
    // this one.
    clearTimeout(pause.current);
    latest.current.noteRequest();
    latest.current.disableAuthRevalidation(true);
    const result = await authenticateAsync();
    isAsking.current = false;
    if (!result || isIgnored()) {
      latest.current.disableAuthRevalidation(false);
      return;
    }
    // The timer has to start before `take`: the pad waits as long before it reports a success, and by then the check of
    // the PIN has to be on again.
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
      // eslint-disable-next-line react/set-state-in-effect -- the state changes only when the phone has answered
      void unlock(() => isGone);
    }
    return () => {
      isGone = true;
    };
    // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- once per pad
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
