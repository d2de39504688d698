/*
 * Names the lens in force and, if the caller can lift it, offers a button for that. The full label
 * is repeated as the tooltip.
 */
import { X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalLens } from '#journal/figures/lens';
import { IconButton } from '#ui/IconButton';
import './lensChip.css';

interface LensChipProps {
  readonly lens: JournalLens;
  /**
   * Without it the chip only informs and has no button.
   */
  readonly onClear?: (() => void) | undefined;
}

/** Shows that a list is limited to one playbook or tag. */
export function LensChip({ lens: { label }, onClear }: LensChipProps) {
  const t = useTranslate();
  return (
    <span className="lens-chip sm" title={label}>
      <span className="ell">
        {t('journal.lens.prefix')}: {label}
      </span>
      {onClear && <IconButton icon={X} label={t('journal.lens.clear')} onClick={onClear} />}
    </span>
  );
}
