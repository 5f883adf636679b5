import type { ReactNode } from 'react';
import { useStore } from 'react-redux';

import { ErrorBoundary } from '#/components/pages/ErrorBoundary/ErrorBoundary';
import { forgetLoadedData } from '#/state/framework';

import { LoadFailure } from './Loaded';

function DrawingFailure({ retry }: { retry: () => void }) {
  const { dispatch } = useStore();
  return (
    <LoadFailure
      onRetry={() => {
        // What was loaded may be the reason. With the same data, the content would fail again.
        dispatch(forgetLoadedData());
        retry();
      }}
    />
  );
}

/** Keeps content that can't be drawn from taking the whole screen or window with it. */
export const ContentBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary renderFallback={(retry) => <DrawingFailure retry={retry} />}>
    {children}
  </ErrorBoundary>
);
