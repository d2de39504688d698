/*
 * Offers three choices that take effect without a save button. Language and time zone go through
 * the record form, where `change` receives just the field that was picked. The theme is read from
 * and written to the theme context instead, so it does not depend on that record being known.
 */
import { useRecordForm } from '#core/forms/useRecordForm';
import { useTranslate } from '#i18n/useTranslate';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { useThemeContext } from '#ui/useThemeContext';
import { preferencesForm, TIMEZONE_OPTIONS } from './preferencesForm';

/** Language, theme and time zone. Each choice is saved and applied at once. */
export function PreferencesCard() {
  const t = useTranslate();
  const { mode, setMode } = useThemeContext();
  const { values, change, isKnown } = useRecordForm(preferencesForm);
  // `as const` keeps the values as literal types, so the translation keys built from them are
  // exact too: 'en' gives `account.prefs.language.en`. A new value here needs a text under the
  // matching key.
  const languages = (['id', 'en'] as const).map((value) => ({ value, label: t(`account.prefs.language.${value}`) }));
  const themes = (['dark', 'light', 'system'] as const).map((value) => ({
    value,
    label: t(`account.prefs.theme.${value}`),
  }));
  // The stored time zone may be one that is not offered here.
  const zones = new Set<string>([...TIMEZONE_OPTIONS, values.timezone]);
  // Until `isKnown` is true, language and time zone get null, so that no unconfirmed value appears
  // as the user's choice. `zones` is a Set, so a stored zone that is already offered is listed
  // once.
  return (
    <SettingsCard title={t('account.prefs.title')}>
      <SettingsField label={t('account.prefs.language.label')} help={t('account.prefs.language.help')}>
        {(control) => (
          <Segmented
            {...control}
            segments={languages}
            value={isKnown ? values.language : null}
            onChange={(language) => change({ language })}
          />
        )}
      </SettingsField>
      <SettingsField label={t('account.prefs.theme.label')} help={t('account.prefs.theme.help')}>
        {(control) => <Segmented {...control} segments={themes} value={mode} onChange={setMode} />}
      </SettingsField>
      <SettingsField label={t('account.prefs.timezone.label')} help={t('account.prefs.timezone.help')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={[...zones].map((zone) => ({ value: zone, label: zone }))}
            value={isKnown ? values.timezone : null}
            onChange={(timezone) => change({ timezone })}
          />
        )}
      </SettingsField>
    </SettingsCard>
  );
}
