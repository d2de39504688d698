/*
 * Lets the user choose between split targets and a single fixed one, and then a reward preset for
 * that plan. Which tab is open, which presets are offered and which form field is written all
 * follow from the plan. The component holds no state, and each choice goes straight to the form
 * through change.
 */
import { memo } from 'react';
import { ZONA_FIXED_RR_PRESETS, ZONA_SPLIT_RR_PRESETS } from '#core/choices/zoneChoices';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { Select } from '#ui/overlays/Select';
import { Tabs } from '#ui/Tabs';
import type { ZoneForm, ZoneFormProps } from './ZoneForm';

/** Targets of a preset: "TP1 1:2 · TP2 1:3" for "1:2+1:3". */
const targetsOf = (preset: string) =>
  preset
    .split('+')
    .map((reward, index) => `TP${index + 1} ${reward}`)
    .join(' · ');

/**
 * Built once when the module loads, since the presets are constants. Only the label is made
 * readable; the value stays the raw preset, which is what the form stores.
 */
const SPLIT = ZONA_SPLIT_RR_PRESETS.map((preset) => ({ value: preset, label: targetsOf(preset) }));
const FIXED = ZONA_FIXED_RR_PRESETS.map((preset) => ({ value: preset, label: `RR ${preset}` }));

/**
 * Takes single fields instead of the whole form, so that memo can skip renders when other parts of
 * the form change, such as a price being typed. This works only while change stays the same
 * function.
 */
interface TpPlanPickerProps {
  readonly plan: ZoneForm['zonaTpMode'];
  /**
   * Each plan has a field of its own, so switching to the other tab and back keeps the preset
   * chosen before.
   */
  readonly splitRr: string;
  readonly fixedRr: string;
  readonly change: ZoneFormProps['change'];
}

/** Several targets with a part of the position each, or one for all of it. */
export const TpPlanPicker = memo(function TpPlanPicker({ plan, splitRr, fixedRr, change }: TpPlanPickerProps) {
  const t = useTranslate();
  // Anything but 'split' is treated as fixed.
  const isSplit = plan === 'split';
  return (
    <div className="tp-plan">
      <Tabs
        label={t('orderPanel.tpModeAria')}
        tabs={[
          { value: 'split', label: t('orderPanel.tpModeSplit') },
          { value: 'fixed', label: t('orderPanel.tpModeFixed') },
        ]}
        value={plan}
        onChange={(zonaTpMode) => change({ zonaTpMode })}
        end={
          <InfoBadge
            text={t(isSplit ? 'orderPanel.zonaSplitInfo' : 'orderPanel.zonaFixedInfo')}
            label={t(isSplit ? 'orderPanel.zonaSplitInfoAria' : 'orderPanel.zonaFixedInfoAria')}
          />
        }
      >
        <div className="block">
          <span className="hint">{t(isSplit ? 'orderPanel.tpModeSplitHint' : 'orderPanel.tpModeFixedHint')}</span>
          <div className="zone-row">
            <span className="lab">{t('orderPanel.tpLabel')}</span>
            <InfoBadge text={t('orderPanel.zonaRrInfo')} label={t('orderPanel.zonaRrInfoAria')} />
            <Select
              aria-label={t('orderPanel.rrPresetAria')}
              choices={isSplit ? SPLIT : FIXED}
              value={isSplit ? splitRr : fixedRr}
              onChange={(preset) => change(isSplit ? { zonaSplitRr: preset } : { zonaFixedRr: preset })}
            />
          </div>
        </div>
      </Tabs>
    </div>
  );
});
