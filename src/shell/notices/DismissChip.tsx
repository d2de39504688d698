/*
 * Draws the small quiet button that dismisses a notice. It keeps no state, so the caller's
 * `onClick` has to record the dismissal.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

interface DismissChipProps {
  /** Title of the notice. */
  readonly about: string;
  readonly onClick: () => void;
}

export function DismissChip({ about, onClick }: DismissChipProps) {
  const t = useTranslate();
  return (
    <Button look="quiet" size="sm" title={t('journal.broadcast.dismissTip')} about={about} onClick={onClick}>
      {t('journal.broadcast.dismiss')}
    </Button>
  );
}
