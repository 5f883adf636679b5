import type { Reachability, ReachabilityListener } from './reachabilityTypes';

/** The phones' package would ask the page's own server every minute, and waits for events that don't tell of this. */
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
