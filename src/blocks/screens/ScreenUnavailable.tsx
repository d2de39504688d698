import { useState } from 'react';
import { withTimeLimit } from '#base/withTimeLimit';
import { useTranslate } from '#i18n/useTranslate';
import { FailedState } from '#ui/FailedState';

const PATIENCE_MS = 6000;

/**
 * Stands for a screen whose code did not come: the connection was lost, or a newer version has replaced this one. Only
 * a reload brings it for sure, and only while the server has the page: else a gateway's error would replace the whole
 * application.
 */
export function ScreenUnavailable() {
  const t = useTranslate();
  const [trying, setTrying] = useState(false);

  const retry = async () => {
    setTrying(true);
    try {
      const ask = (signal: AbortSignal) => fetch('/', { method: 'HEAD', cache: 'no-store', signal });
      const { ok } = await withTimeLimit(PATIENCE_MS, ask);
      if (ok) return window.location.reload();
    } catch {
      // The server can't be reached.
    }
    setTrying(false);
  };
  return <FailedState title={t('frame.screenUnavailable')} onRetry={retry} retrying={trying} />;
}
