import './chartLoading.css';

interface ChartLoadingPlaceholderProps {
  /** Of the candles. */
  readonly height?: number;
  /** Without a bar above them. */
  readonly isPlain?: boolean;
}

/** Holds the place of a chart within a form. */
export function ChartLoadingPlaceholder({ height = 320, isPlain = false }: ChartLoadingPlaceholderProps) {
  return (
    <div
      className="card chart-loading-skeleton"
      role="status"
      aria-busy="true"
      aria-label="Loading chart"
      style={{ minHeight: isPlain ? height : `calc(${height}px + var(--h-head))` }}
    >
      Loading chart…
    </div>
  );
}
