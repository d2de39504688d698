import { Component, type ErrorInfo, type ReactNode } from 'react';

interface Props {
  readonly children: ReactNode;
  /** Shown instead of children that failed to render. `tryAgain` renders them again. */
  readonly instead: (error: unknown, tryAgain: () => void) => ReactNode;
}

interface State {
  readonly crash: { readonly error: unknown } | null;
}

/** Catches errors in its children, so that everything around them keeps working. */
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
