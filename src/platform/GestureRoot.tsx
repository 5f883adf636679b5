import type { ReactNode } from 'react';

/** Stands around all that one native window shows. Only Android needs it, and has its own. */
export function GestureRoot({ children }: { children: ReactNode }) {
  return children;
}
