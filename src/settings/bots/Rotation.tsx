/*
 * Shows one switch that is kept in a record of its own, apart from the other bot limits. The form
 * loads the record, and each flip of the switch changes the form and saves it immediately.
 */
import { rotationLimitQuery, saveRotationLimitMutation } from '#core/data/botControl';
import { defineForm } from '#core/forms/defineForm';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useTranslate } from '#i18n/useTranslate';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { Switch } from '#ui/Switch';

/**
 * With `empty`, the switch counts as on as long as there is no stored value to show.
 */
const rotationForm = defineForm({
  name: 'rotation',
  query: rotationLimitQuery(),
  // The stored record already has the shape of the form, so nothing is converted.
  read: (stored) => stored,
  empty: { aktif: true },
  save: saveRotationLimitMutation,
  afterMs: 500,
});

export function Rotation() {
  const t = useTranslate();
  const { values, change, save } = useRecordForm(rotationForm);
  return (
    <SettingsCard title={t('botConfigPanel.rotasiTitle')} sub={t('botConfigPanel.rotasiSub')}>
      <SettingsField label={t('botConfigPanel.rotasiLabel')} help={t('botConfigPanel.rotasiHelp')}>
        {(control) => (
          <>
            <span className="sm">{t(values.aktif ? 'botConfigPanel.toggleOn' : 'botConfigPanel.toggleOff')}</span>
            <Switch
              {...control}
              checked={values.aktif}
              onChange={(isOn) => {
                // The change has to come first, so that the save includes the new position. Saving
                // explicitly avoids the form's delay of 500 ms, which a single flip does not need.
                change({ aktif: isOn });
                save();
              }}
            />
          </>
        )}
      </SettingsField>
    </SettingsCard>
  );
}
