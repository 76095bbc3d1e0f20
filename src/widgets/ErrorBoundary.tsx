import { Component, type ReactNode } from 'react';
import { report } from '@/platform/report';

interface ErrorBoundaryProps {
  /** Names the content in error reports. */
  what: string;
  /** Rendered instead of the children after an error. */
  fallback: (error: unknown, retry: () => void) => ReactNode;
  /** A change renders the children again after an error. */
  data?: unknown;
  children: ReactNode;
}

interface State {
  readonly failure?: { readonly error: unknown };
}

/** Limits a rendering error to its children. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, State> {
  override state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error } };
  }

  override componentDidCatch(error: unknown): void {
    report(error, `rendering ${this.props.what}`);
  }

  override componentDidUpdate({ data }: ErrorBoundaryProps): void {
    if (this.state.failure && data !== this.props.data) this.retry();
  }

  private readonly retry = (): void => this.setState({ failure: undefined });

  override render(): ReactNode {
    const { failure } = this.state;
    return failure ? this.props.fallback(failure.error, this.retry) : this.props.children;
  }
}
