/*
 * Builds the form from the indicator's own description: a field for each setting, and the line
 * style and band fields where they apply. It keeps no state. Each edit makes a new list of entries
 * for onChange, and the form shows the change once the parent passes that list back.
 */
import { X } from 'lucide-react';
import type { Indicator } from '#engines/indicators/Indicator';
import { addMaLine, defaultEntries, type IndicatorEntry } from '#engines/indicators/indicatorConfig';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { IconButton } from '#ui/IconButton';
import { BandSettingsForm } from './BandSettingsForm';
import { LineStyleFields } from './LineStyleFields';
import { SettingField } from './SettingField';

interface IndicatorSettingsFormProps {
  readonly indicator: Indicator;
  readonly entries: readonly IndicatorEntry[];
  /**
   * Gets the complete list of entries, even if one field of one entry changed.
   */
  readonly onChange: (entries: readonly IndicatorEntry[]) => void;
}

/** All settings of an indicator. Each change shows on the chart at once. */
export function IndicatorSettingsForm({ indicator, entries, onChange }: IndicatorSettingsFormProps) {
  const t = useTranslate();
  // With `isList` an indicator can have several entries, so it gets a button that adds one and
  // buttons that remove one.
  const { key, isList, settings } = indicator;
  // Swaps the entry with the same id and keeps the order and the other entries. With ids 1, 2 and
  // 3, a change to 2 gives the old 1, the new 2 and the old 3.
  const change = (next: IndicatorEntry) => onChange(entries.map((entry) => (entry.id === next.id ? next : entry)));
  // The button for removal is missing when one entry is left, so a list can't be emptied here. The
  // reset replaces the whole list, so added entries go as well.
  return (
    <div className="indicator-form">
      {entries.map((entry) => (
        <div key={entry.id} className={classes('fields', isList && 'in-one-row')}>
          {Object.entries(settings).map(([field, setting]) => (
            <SettingField
              key={field}
              setting={setting}
              value={entry.settings[field]}
              onChange={(value) => change({ ...entry, settings: { ...entry.settings, [field]: value } })}
            />
          ))}
          {'lines' in indicator && <LineStyleFields entry={entry} onChange={change} />}
          {entry.band && <BandSettingsForm band={entry.band} onChange={(band) => change({ ...entry, band })} />}
          {isList && entries.length > 1 && (
            <IconButton
              icon={X}
              label={t('chartCard.closeTitle')}
              onClick={() => onChange(entries.filter(({ id }) => id !== entry.id))}
            />
          )}
        </div>
      ))}
      <div className="ends">
        {isList && (
          <Button size="sm" onClick={() => onChange(addMaLine(indicator, entries, Date.now()))}>
            {`+ ${key.toUpperCase()}`}
          </Button>
        )}
        <Button size="sm" look="quiet" onClick={() => onChange(defaultEntries(indicator))}>
          {t('chartCard.resetToDefault')}
        </Button>
      </div>
    </div>
  );
}
