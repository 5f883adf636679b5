import { Component, type ReactNode } from 'react';

import { log } from '#/log';

export type ErrorBoundaryProps = {
  children: ReactNode;
  /** Drawn in place of the children after one of them failed; `retry` draws them anew. */
  renderFallback: (retry: () => void) => ReactNode;
};

/** Catches errors that its children throw while they are drawn. React offers this to classes only. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: Error) {
    log.error('[App::root] a part of the screen failed to draw', error);
  }

  private readonly retry = () => this.setState({ hasError: false });

  override render() {
    return this.state.hasError ? this.props.renderFallback(this.retry) : this.props.children;
  }
}
