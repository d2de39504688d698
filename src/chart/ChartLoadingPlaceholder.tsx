import './chartLoading.css';

/** Holds the place of a chart within a form. */
export function ChartLoadingPlaceholder({ height = 320 }: { readonly height?: number }) {
  return (
    <div
      className="card chart-loading-skeleton"
      role="status"
      aria-busy="true"
      aria-label="Loading chart"
      style={{ minHeight: height }}
    >
      Loading chart…
    </div>
  );
}
