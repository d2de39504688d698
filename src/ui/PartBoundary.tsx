import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { ErrorBoundary } from './ErrorBoundary';
import { FailedState } from './FailedState';

/** Keeps an error in a widget or chart from affecting the rest of the screen. */
export function PartBoundary({ children }: { readonly children: ReactNode }) {
  const t = useTranslate();
  return (
    <ErrorBoundary instead={(_, tryAgain) => <FailedState title={t('ui.partFailed')} onRetry={tryAgain} />}>
      {children}
    </ErrorBoundary>
  );
}
