import { Component, type ErrorInfo, type ReactNode } from 'react';
import { CrashCard } from './CrashCard';

interface Props {
  readonly children: ReactNode;
}

interface State {
  readonly crash: { readonly error: unknown } | null;
}

/** Shows what went wrong in place of an application that cannot be drawn. Only a reload of the page leaves it. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { crash: null };

  static getDerivedStateFromError(error: unknown): State {
    return { crash: { error } };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    console.error('[ErrorBoundary] component crash:', error, componentStack);
  }

  override render() {
    const { crash } = this.state;
    return crash ? <CrashCard error={crash.error} /> : this.props.children;
  }
}
