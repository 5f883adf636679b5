import type { ReactNode } from 'react';

/**
 * Wraps everything that one native window shows, so that gestures work there. Only Android needs a view for that: see
 * `GestureRoot.android.tsx`.
 */
export function GestureRoot({ children }: { children: ReactNode }) {
  return children;
}
