import type { Reachability, ReachabilityListener } from './reachabilityTypes';

/**
 * Uses the browser's own events. The package for phones would send the page's server a request every minute, and in
 * many browsers it doesn't listen to these events.
 */
export function watchReachability(tell: ReachabilityListener): () => void {
  const update = () => tell(navigator.onLine);
  window.addEventListener('online', update);
  window.addEventListener('offline', update);
  update();
  return () => {
    window.removeEventListener('online', update);
    window.removeEventListener('offline', update);
  };
}

export const refreshReachability = async (): Promise<Reachability> => navigator.onLine;

/** Browsers don't check whether a connection leads anywhere. */
export const isInternetDoubtful = async (): Promise<boolean> => false;
