/*
 * Shows the contents of the signal menu: zones, levels and, where the service has it, the rating.
 * Two switches, for zones and for the rating overlay, write to the device's store. The other
 * controls send their one changed field to the service through a shared mutation, and are locked
 * while it is pending. What they display comes from the preset query, not from the click. Some
 * rows appear only when the setting they depend on is on.
 */
import type { ComponentProps } from 'react';
import { useStore } from 'zustand';
import { detectorPresetQuery, saveDetectorPresetMutation } from '#core/data/zones';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { InfoBadge } from '#ui/InfoBadge';
import { Segmented } from '#ui/Segmented';
import { Switch } from '#ui/Switch';

interface SignalToggleRowProps {
  readonly label: string;
  /** Explains what the switch does. */
  readonly info: string;
  /**
   * The row keeps no state, so the switch follows this value and not the click.
   */
  readonly isOn: boolean;
  /** True while the last change is being saved. */
  readonly isBusy?: boolean;
  /**
   * Gets the state the user wants; the caller has to store it.
   */
  readonly onToggle: (isOn: boolean) => void;
}

/**
 * Rows for settings of the device leave isBusy out, as there is nothing to wait for. The switch
 * needs its own aria-label, because the visible text is a separate span that isn't tied to it.
 */
function SignalToggleRow({ label, info, isOn, isBusy, onToggle }: SignalToggleRowProps) {
  return (
    <div className={classes('signal-cap', isOn && 'is-on', isBusy && 'is-disabled')}>
      <span>{label}</span>
      <InfoBadge text={info} about={label} />
      <Switch aria-label={label} checked={isOn} disabled={isBusy} onChange={onToggle} />
    </div>
  );
}

/**
 * Value is inferred from the segments and the value, so onChange gets one of the allowed words and
 * not just a string. This lets the callers below pass it to save() without a check.
 */
type SignalChoiceProps<Value extends string> = ComponentProps<typeof Segmented<Value>> & { readonly caption: string };

/** A choice in the menu, with a caption above. */
function SignalChoice<Value extends string>({ caption, ...choice }: SignalChoiceProps<Value>) {
  // The caption is taken out of the props first, so that the rest can go to Segmented unchanged.
  return (
    <div className="signal-choice">
      <span>{caption}</span>
      <Segmented {...choice} />
    </div>
  );
}

/** Settings of the device apply at once. The others show the last answer of the service. */
export function SignalSettings() {
  const t = useTranslate();
  // These two are known at once and are never disabled by a pending save.
  const { enabled, tvOverlay, setEnabled, setTvOverlay } = useStore(zoneAutoDetectStore);
  // Until the preset has loaded, the empty object lets the fallbacks apply: sensitivity
  // 'balanced', levels off, and no rating section.
  const { data: preset = {} } = useServiceQuery(detectorPresetQuery());
  // One pending flag serves all controls of the service, so a second change can't be started from
  // here before the first is settled.
  const { run: save, pending: isSaving } = useServiceMutation(saveDetectorPresetMutation);
  // The comparison makes a missing field count as off, and gives the switch a real boolean.
  const hasLevels = preset.sr_classic_enabled === true;
  // Any value other than 'detailed', a missing one included, is shown as 'simple'. The hint below
  // the choice uses the same result, so the two agree.
  const detail = preset.sr_classic_preset === 'detailed' ? 'detailed' : 'simple';
  // Decides whether the choice between 'flag' and 'suppress' is shown, which has a meaning only
  // for confirmed zones.
  const isConfirmed = preset.sd_zone_tv_confirm === true;
  // Levels can be on while zones are off; a hint then appears under their switch. The choice of
  // detail stays usable in that case, as it depends on the levels alone.
  return (
    <>
      <b className="signal-head">Signal</b>
      <SignalToggleRow
        label={t('signalMenu.zonaSndLabel')}
        info={t('signalMenu.zonaSndInfo')}
        isOn={enabled}
        onToggle={setEnabled}
      />
      <SignalChoice
        caption={t('signalMenu.sensitivityCaption')}
        label={t('signalMenu.sensitivityAria')}
        segments={[
          {
            value: 'conservative',
            label: t('signalMenu.presetConservative'),
            title: t('signalMenu.hintConservative'),
          },
          { value: 'balanced', label: t('signalMenu.presetBalanced'), title: t('signalMenu.hintBalanced') },
          { value: 'aggressive', label: t('signalMenu.presetAggressive'), title: t('signalMenu.hintAggressive') },
          { value: 'permissive', label: t('signalMenu.presetPermissive'), title: t('signalMenu.hintPermissive') },
        ]}
        value={preset.sd_zone ?? 'balanced'}
        disabled={isSaving}
        onChange={(sd_zone) => save({ sd_zone })}
      />

      <SignalToggleRow
        label={t('signalMenu.srLabel')}
        info={t('signalMenu.srInfo')}
        isOn={hasLevels}
        isBusy={isSaving}
        onToggle={(sr_classic_enabled) => save({ sr_classic_enabled })}
      />
      {hasLevels && !enabled && <p className="hint">{t('signalMenu.srHidden')}</p>}
      {hasLevels && (
        <>
          <SignalChoice
            caption={t('signalMenu.srPresetCaption')}
            label={t('signalMenu.srPresetAria')}
            segments={[
              { value: 'simple', label: t('signalMenu.srSimple'), title: t('signalMenu.srHintSimple') },
              { value: 'detailed', label: t('signalMenu.srDetailed'), title: t('signalMenu.srHintDetailed') },
            ]}
            value={detail}
            disabled={isSaving}
            onChange={(sr_classic_preset) => save({ sr_classic_preset })}
          />
          <p className="hint">{t(detail === 'simple' ? 'signalMenu.srHintSimple' : 'signalMenu.srHintDetailed')}</p>
        </>
      )}

      {preset.tv_rating_enabled && (
        <>
          <SignalToggleRow
            label={t('signalMenu.tvConfirmLabel')}
            info={t('signalMenu.tvConfirmInfo')}
            isOn={isConfirmed}
            isBusy={isSaving}
            onToggle={(sd_zone_tv_confirm) => save({ sd_zone_tv_confirm })}
          />
          {isConfirmed && (
            <SignalChoice
              caption={t('signalMenu.tvModeCaption')}
              label={t('signalMenu.tvModeAria')}
              segments={[
                { value: 'flag', label: t('signalMenu.tvFlag'), title: t('signalMenu.tvFlagTitle') },
                { value: 'suppress', label: t('signalMenu.tvHide'), title: t('signalMenu.tvHideTitle') },
              ]}
              value={preset.sd_zone_tv_confirm_mode ?? 'flag'}
              disabled={isSaving}
              onChange={(sd_zone_tv_confirm_mode) => save({ sd_zone_tv_confirm_mode })}
            />
          )}
          <SignalToggleRow
            label={t('signalMenu.tvOverlayLabel')}
            info={t('signalMenu.tvOverlayInfo')}
            isOn={tvOverlay}
            onToggle={setTvOverlay}
          />
        </>
      )}
    </>
  );
}
