/*
 * Fills an `EmptyState` with a retry button for content that could not be loaded. The caller owns
 * the request: `onRetry` starts it again, and `retrying` shows the button as busy.
 */
import { CloudOff, RefreshCw } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from './Button';
import { EmptyState } from './EmptyState';

interface FailedStateProps {
  /** Says what could not be loaded. */
  readonly title: string;
  readonly onRetry: () => void;
  readonly retrying?: boolean;
}

export function FailedState({ title, onRetry, retrying }: FailedStateProps) {
  const t = useTranslate();
  return (
    <EmptyState title={title} icon={CloudOff}>
      <Button size="sm" icon={RefreshCw} busy={retrying} onClick={onRetry}>
        {t('ui.retry')}
      </Button>
    </EmptyState>
  );
}
