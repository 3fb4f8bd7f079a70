import { Component, type ReactNode } from 'react';
import { log } from '#/core/log';
import { ScreenFailed } from './ScreenFailed';

/** Offers a new try in place of what could not be drawn. Left to itself React would empty the whole window. */
export class FailureBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(error: unknown) {
    log.error('A screen could not be rendered', error);
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return <ScreenFailed onRetry={() => this.setState({ hasFailed: false })} />;
  }
}
