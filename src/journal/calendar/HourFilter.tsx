import { X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import './hourFilter.css';

interface HourFilterProps {
  /** What is shown of that hour alone: "Trade log: 14:00". */
  readonly label: string;
  /** Its result is none of the log's: bots alone closed something. */
  readonly isFromBots: boolean;
  readonly onClear: () => void;
}

/** Stands below the hours while one of them is picked. */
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
