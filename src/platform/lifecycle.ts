import { AppState, type AppStateStatus } from 'react-native';

/**
 * "inactive" means that the app is visible but not in use: a system sheet covers it, or the investor is switching apps.
 */
export type LifecycleState = AppStateStatus;

/** Calls `tell` at every change. Returns a function that stops this. */
export function watchLifecycle(tell: (state: LifecycleState) => void): () => void {
  const subscription = AppState.addEventListener('change', tell);
  return () => subscription.remove();
}

/** Resolves once the investor uses the app; at once if they do so now. */
export const untilActive = () =>
  new Promise<void>((resolve) => {
    if (AppState.currentState === 'active') {
      resolve();
      return;
    }
    const stop = watchLifecycle((state) => {
      if (state === 'active') {
        stop();
        resolve();
      }
    });
  });
