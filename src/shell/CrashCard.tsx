/*
 * Replaces content that failed to render with the error's message, a reload button and a link to
 * the start page. The link is a plain anchor, so it loads the page afresh.
 */
import { useEffect, useState } from 'react';
import { usePlace } from '#base/address';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import './crashCard.css';

export function CrashCard({ error }: { readonly error: unknown }) {
  const t = useTranslate();
  const place = usePlace();
  // State keeps its first value, so this remains the place of the crash while `place` follows the
  // address.
  const [crashedAt] = useState(place);
  // After Back, only a reload can render the page.
  useEffect(() => {
    if (place !== crashedAt) window.location.reload();
  }, [place, crashedAt]);
  // An Error without a message falls back to its string form, such as "Error", so the box isn't
  // empty.
  return (
    <div className="error-boundary-shell">
      <div className="error-boundary-card" role="alert">
        <span className="sign" aria-hidden="true">
          ⚠
        </span>
        <h1>{t('common.errBoundaryTitle')}</h1>
        <pre>{(error instanceof Error && error.message) || String(error)}</pre>
        <p>{t('common.errBoundaryHint')}</p>
        <Button look="primary" onClick={() => window.location.reload()}>
          {t('common.reloadPage')}
        </Button>
        <a className="link" href="/">
          {t('frame.toDashboard')}
        </a>
      </div>
    </div>
  );
}
