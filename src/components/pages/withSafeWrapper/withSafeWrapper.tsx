import type { ComponentType, FunctionComponent } from 'react';

import { withWrapperDisplayName } from '#/utils/displayName';

import { ErrorBoundary } from '../ErrorBoundary/ErrorBoundary';

const renderNothing = () => null;

/** Wraps an unessential component. If drawing it fails, it disappears for good while the rest of the app stays. */
export function withSafeWrapper<Props extends object>(
  component: ComponentType<Props>,
): FunctionComponent<Props> {
  const Inner = component;
  const Safe: FunctionComponent<Props> = (props) => (
    <ErrorBoundary renderFallback={renderNothing}>
      <Inner {...props} />
    </ErrorBoundary>
  );
  return withWrapperDisplayName(Safe, 'withSafeWrapper', component);
}
