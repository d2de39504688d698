/*
 * Offers a checkbox for each known column in a popover and reports the whole new list on every
 * change. It keeps no state: the caller passes the list back in as `shown`.
 */
import { Settings2 } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Checkbox } from '#ui/Checkbox';
import { IconButton } from '#ui/IconButton';
import { Popover } from '#ui/overlays/Popover';
import { ALL_COLUMNS } from './tradeLogColumns';
import './columnPicker.css';

interface ColumnPickerProps {
  /**
   * The order counts, since it is the order of the columns. Unticking a column and ticking it
   * again therefore moves it to the end, while the checkboxes stay in their fixed order.
   */
  readonly shown: readonly string[];
  readonly onChange: (ids: readonly string[]) => void;
}

/** Chooses the columns of the trade log. Added ones come last. */
export function ColumnPicker({ shown, onChange }: ColumnPickerProps) {
  const t = useTranslate();
  const title = t('journal.log.pickColumns');
  return (
    <Popover title={title} align="end" wide trigger={<IconButton icon={Settings2} label={title} />}>
      <div className="column-picker">
        <p className="mu sm">{t('journal.log.toggleColumnsHint')}</p>
        {ALL_COLUMNS.map((id) => (
          <Checkbox
            key={id}
            checked={shown.includes(id)}
            onChange={(isOn) => onChange(isOn ? [...shown, id] : shown.filter((each) => each !== id))}
          >
            {t(`journal.column.${id}`)}
          </Checkbox>
        ))}
      </div>
    </Popover>
  );
}
