interface SpinnerProps {
  readonly size?: number;
  readonly label?: string;
}

/** For a wait whose result has no known shape. Where rows or texts will appear, a skeleton is calmer. */
export function Spinner({ size = 18, label = 'Loading' }: SpinnerProps) {
  return <span className="spinner" style={{ width: size, height: size }} role="status" aria-label={label} />;
}
