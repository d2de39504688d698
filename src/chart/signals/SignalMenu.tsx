/*
 * Puts the button of the signal menu in the toolbar, with the settings in a popover. The button is
 * marked while at least one kind of signal is in use. That depends on two sources: the flags in
 * the device's store and the detector preset of the service. An embedded chart has no such menu.
 */
import { Activity, ChevronDown } from 'lucide-react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { PutAt } from '#charting/places';
import { detectorPresetQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Popover } from '#ui/overlays/Popover';
import { SignalSettings } from './SignalSettings';
import './signalMenu.css';

/** Menu for zones and levels on the chart, and for how the service detects them. */
export function SignalMenu() {
  const t = useTranslate();
  const { embedded } = useChartScene().props;
  const { enabled, tvOverlay } = useStore(zoneAutoDetectStore);
  const { data: preset } = useServiceQuery(detectorPresetQuery());
  // Must stay below the hooks, since React needs the same hooks in the same order on each render.
  if (embedded) return null;
  // The rating counts only if the service offers it and something uses it, either the confirmation
  // of zones or the overlay. With tv_rating_enabled off, a tvOverlay left on doesn't mark the
  // button.
  const usesRating = preset?.tv_rating_enabled && (preset.sd_zone_tv_confirm || tvOverlay);
  // Boolean() also turns the undefined of a preset that hasn't loaded into false.
  const hasOn = Boolean(enabled || preset?.sr_classic_enabled || usesRating);
  return (
    <PutAt place="toolbar" order={40}>
      <Popover
        title={t('signalMenu.controlAria')}
        wide
        trigger={
          <button
            type="button"
            className={classes('btn quiet signal-menu-trigger', hasOn && 'has-on')}
            title={t('signalMenu.triggerTitle')}
          >
            <i className="pulse">
              <Icon of={Activity} />
            </i>
            <span>Signal</span>
            <Icon of={ChevronDown} size="s" />
          </button>
        }
      >
        <SignalSettings />
      </Popover>
    </PutAt>
  );
}
