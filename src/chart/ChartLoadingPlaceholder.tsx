import './chartLoading.css';

interface ChartLoadingPlaceholderProps {
  /** Height of the candles in px. */
  readonly height?: number;
  /** For charts without a toolbar. */
  readonly isPlain?: boolean;
}

/** Placeholder for a chart in a form. */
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
