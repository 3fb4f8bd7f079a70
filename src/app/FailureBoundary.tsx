import { Component, type ReactNode } from 'react';
import { ScreenFailed } from './NoticePages';

interface Props {
  /** For what the customer has not asked for: it just goes. */
  quiet?: boolean;
  children: ReactNode;
}

/** Offers a new try in place of what could not be drawn. Left to itself React would empty the whole window. */
export class FailureBoundary extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    if (this.props.quiet) return null;
    return <ScreenFailed onRetry={() => this.setState({ hasFailed: false })} />;
  }
}
