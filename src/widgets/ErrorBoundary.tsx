import { Component, type ReactNode } from 'react';
import { report } from '@/platform/report';

interface ErrorBoundaryProps {
  /** What is rendered in it, for the report. */
  what: string;
  /** Shown in place of the children once they threw. */
  fallback: (error: unknown, retry: () => void) => ReactNode;
  /** The children are rendered again when it changes. */
  data?: unknown;
  children: ReactNode;
}

interface State {
  readonly failure?: { readonly error: unknown };
}

/** Keeps an error of its children to their own place on the screen. */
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
