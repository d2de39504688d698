import { useState } from 'react';
import { withTimeLimit } from '#base/withTimeLimit';
import { useTranslate } from '#i18n/useTranslate';
import { FailedState } from '#ui/FailedState';

const PATIENCE_MS = 6000;

/**
 * Replaces a screen whose code did not load, because the connection was lost or a newer version was deployed. Only a
 * reload is sure to help, and only while the server responds: otherwise a gateway's error page would replace the whole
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
