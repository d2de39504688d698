import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { ErrorBoundary } from './ErrorBoundary';
import { FailedState } from './FailedState';

/** Around a widget or a chart, so that a fault in it costs nothing else on the screen. */
export function PartBoundary({ children }: { readonly children: ReactNode }) {
  const t = useTranslate();
  return (
    <ErrorBoundary instead={(_, tryAgain) => <FailedState title={t('ui.partFailed')} onRetry={tryAgain} />}>
      {children}
    </ErrorBoundary>
  );
}
