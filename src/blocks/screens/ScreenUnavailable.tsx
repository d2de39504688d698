import { useState } from 'react';
import { withTimeLimit } from '#base/withTimeLimit';
import { useTranslate } from '#i18n/useTranslate';
import { FailedState } from '#ui/FailedState';

const PATIENCE_MS = 6000;

/**
 * Stands for a screen whose code did not come: the connection was lost, or a newer version has replaced this one. Only
 * a reload brings it for sure, and only when the page can be had: else it would take the rest of the application away.
 */
export function ScreenUnavailable() {
  const t = useTranslate();
  const [trying, setTrying] = useState(false);

  const retry = async () => {
    setTrying(true);
    try {
      await withTimeLimit(PATIENCE_MS, (signal) => fetch('/', { method: 'HEAD', cache: 'no-store', signal }));
      window.location.reload();
    } catch {
      setTrying(false);
    }
  };
  return <FailedState title={t('frame.screenUnavailable')} onRetry={retry} retrying={trying} />;
}
