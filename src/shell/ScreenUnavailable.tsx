import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { FailedState } from '#ui/FailedState';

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
      await fetch('/', { method: 'HEAD', cache: 'no-store' });
      window.location.reload();
    } catch {
      setTrying(false);
    }
  };
  return <FailedState title={t('frame.screenUnavailable')} onRetry={retry} retrying={trying} />;
}
