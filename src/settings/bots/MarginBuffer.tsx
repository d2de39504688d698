/*
 * Offers the margin buffer as a list of fixed choices and saves the picked one at once through
 * `choose`. The choices are strings while the record holds a number or null, so the value is
 * converted in both directions.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Select } from '#ui/overlays/Select';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import type { BotLimits } from './useBotLimits';

/** Stands for null, the service's own buffer. Values are fractions, although the field's name ends in "pct". */
const DEFAULT = 'default';

export function MarginBuffer({ values: { margin_safety_buffer_pct: buffer }, choose }: BotLimits) {
  const t = useTranslate();
  const choices = [
    { value: DEFAULT, label: t('botConfigPanel.marginBufferDefault') },
    { value: '0', label: t('botConfigPanel.marginBufferNone') },
    { value: '0.005', label: '0.5%' },
    { value: '0.01', label: '1%' },
    { value: '0.02', label: '2%' },
  ];
  // A stored 0.005 becomes '0.005' and matches the choice "0.5%"; picking that gives 0.005 again.
  // The choices must be spelled as String() writes the number, since '0.010' would not match 0.01.
  // Null and 0 are different choices: the default, and no buffer.
  return (
    <SettingsCard title={t('botConfigPanel.marginCoordTitle')}>
      <SettingsField label={t('botConfigPanel.marginBufferLabel')} help={t('botConfigPanel.marginBufferHelp')}>
        {(control) => (
          <Select
            {...control}
            choices={choices}
            value={buffer === null ? DEFAULT : String(buffer)}
            onChange={(value) => choose({ margin_safety_buffer_pct: value === DEFAULT ? null : Number(value) })}
          />
        )}
      </SettingsField>
    </SettingsCard>
  );
}
