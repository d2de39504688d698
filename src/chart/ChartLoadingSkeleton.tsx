/*
 * Draws a card filled to its full height by one skeleton, and announces it to screen readers as
 * busy under a translated label.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Skeleton } from '#ui/Skeleton';
import './chartLoading.css';

/** Placeholder for the trading chart. */
export function ChartLoadingSkeleton() {
  const t = useTranslate();
  return (
    <div
      className="card chart-card chart-loading-skeleton"
      role="status"
      aria-busy="true"
      aria-label={t('tradeScreen.chartLoadingAria')}
    >
      <Skeleton height="100%" radius={0} />
    </div>
  );
}
