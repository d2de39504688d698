/*
 * Lets the user pick one of four detector presets and saves the choice to the service at once. The
 * selected segment comes from the query and not from local state, so what is shown follows the
 * query's data. The component takes no props, so memo spares it the renders of its parent.
 */
import { memo } from 'react';
import { detectorPresetQuery, saveDetectorPresetMutation } from '#core/data/zones';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { Segmented } from '#ui/Segmented';

/** How sure the service has to be before it reports a zone. */
export const DetectorPresets = memo(function DetectorPresets() {
  const t = useTranslate();
  // Until this has loaded, or when it holds no sd_zone, 'balanced' is shown as selected.
  const { data: preset } = useServiceQuery(detectorPresetQuery());
  // The control is disabled while a save runs, so two choices can't overtake each other.
  const { run: save, pending: isSaving } = useServiceMutation(saveDetectorPresetMutation);
  const label = t('orderPanel.presetGroupAria');
  return (
    <div className="block">
      <div className="zone-row">
        <span className="lab">{label}</span>
        <InfoBadge text={t('orderPanel.zonaPresetInfo')} label={t('orderPanel.zonaPresetInfoAria')} />
      </div>
      <Segmented
        label={label}
        segments={[
          { value: 'conservative', label: t('orderPanel.presetConservative') },
          { value: 'balanced', label: t('orderPanel.presetBalanced') },
          { value: 'aggressive', label: t('orderPanel.presetAggressive') },
          { value: 'permissive', label: t('orderPanel.presetPermissive') },
        ]}
        value={preset?.sd_zone ?? 'balanced'}
        disabled={isSaving}
        onChange={(sd_zone) => save({ sd_zone })}
      />
    </div>
  );
});
