/*
 * Stands in for results that are still loading, pairing a placeholder block with a status text for
 * screen readers.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Skeleton } from '#ui/Skeleton';

export function LoadingResults() {
  const t = useTranslate();
  return (
    <div className="body">
      <span className="vh" role="status">
        {t('journal.timeDrill.loading')}
      </span>
      <Skeleton width="100%" height={120} />
    </div>
  );
}
