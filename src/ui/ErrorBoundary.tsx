import { Component, type ErrorInfo, type ReactNode } from 'react';

interface Props {
  readonly children: ReactNode;
  /** Stands in place of what cannot be drawn; `tryAgain` draws that anew. */
  readonly instead: (error: unknown, tryAgain: () => void) => ReactNode;
}

interface State {
  readonly crash: { readonly error: unknown } | null;
}

/** Keeps a fault in what it holds from taking everything around away too. */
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
    return crash ? this.props.instead(crash.error, () => this.setState({ crash: null })) : this.props.children;
  }
}
