import { X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import './hourFilter.css';

interface HourFilterProps {
  /** Text of the chip: "Trade log: 14:00". */
  readonly label: string;
  /** The hour's result comes from bots alone, so the log has no trades for it. */
  readonly isFromBots: boolean;
  readonly onClear: () => void;
}

/** Chip below the hours that clears the picked one. */
export function HourFilter({ label, isFromBots, onClear }: HourFilterProps) {
  const t = useTranslate();
  return (
    <div className="hour-filter">
      <button type="button" className="chip on" title={t('journal.hourFilter.clear')} onClick={onClear}>
        {label}
        <Icon of={X} size="s" />
        <span className="vh">{t('journal.hourFilter.clear')}</span>
      </button>
      {isFromBots && <span className="mu">{t('journal.hourFilter.botOnlyNote')}</span>}
    </div>
  );
}
