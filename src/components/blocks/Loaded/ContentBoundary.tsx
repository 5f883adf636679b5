import type { ReactNode } from 'react';

import { ErrorBoundary } from '#/components/pages/ErrorBoundary/ErrorBoundary';

import { LoadFailure } from './Loaded';

/** Keeps content that can't be drawn from taking the whole screen or window with it. */
export const ContentBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary renderFallback={(retry) => <LoadFailure onRetry={retry} />}>
    {children}
  </ErrorBoundary>
);
