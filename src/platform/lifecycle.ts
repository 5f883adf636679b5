import { AppState, type AppStateStatus } from 'react-native';

/** "inactive" is an app that is seen, but not in use: under a system sheet, or among the others. */
export type LifecycleState = AppStateStatus;

/** Tells of every change; returns what ends that. */
export function watchLifecycle(tell: (state: LifecycleState) => void): () => void {
  const subscription = AppState.addEventListener('change', tell);
  return () => subscription.remove();
}
