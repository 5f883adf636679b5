import { Component, type ReactNode } from 'react';
import { ReactReduxContext, type ReactReduxContextValue } from 'react-redux';

import { log } from '#/log';
import { forgetLoadedData } from '#/state/framework';

export type ErrorBoundaryProps = {
  children: ReactNode;
  /** Drawn in place of the children after one of them failed; `retry` draws them anew, with newly loaded data. */
  renderFallback: (retry: () => void) => ReactNode;
};

/** Catches errors that its children throw while they are drawn. React offers this to classes only. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean }> {
  static override contextType = ReactReduxContext;

  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: Error) {
    log.error('[App::root] a part of the screen failed to draw', error);
  }

  private readonly retry = () => {
    // What was loaded may be the reason. With the same data, the children would fail again.
    (this.context as ReactReduxContextValue | null)?.store.dispatch(forgetLoadedData());
    this.setState({ hasError: false });
  };

  override render() {
    return this.state.hasError ? this.props.renderFallback(this.retry) : this.props.children;
  }
}
