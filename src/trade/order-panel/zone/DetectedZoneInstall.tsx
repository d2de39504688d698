/*
 * Turns the chosen detected zone and the form's terms into a planned zone, shows its size and
 * remarks, and installs it on a press of the button. The band and symbol come from the zone; the
 * timeframe, expiry and targets come from the form, where the user can still change them. Without
 * a zone there is no plan, and the button stays disabled with a reason. After an install the panel
 * returns to trade mode and the zone steps start over.
 */
import { WaitingRemarks } from '#blocks/orders/WaitingRemarks';
import { usePlannedZone } from '#core/data/trading/usePlannedZone';
import { detectedZonePrice } from '#core/format/prices';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import type { ChartZone } from '#engines/zones/ChartZone';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { plannedZone } from './plannedZone';
import { showZones } from './showZones';
import { TpPlanPicker } from './TpPlanPicker';
import { ZoneSizeBlock } from './ZoneSizeBlock';
import type { ZoneStepProps } from './ZoneSteps';
import { ZoneTerms } from './ZoneTerms';
import { ZoneTimeframe } from './ZoneTimeframe';

interface DetectedZoneInstallProps extends ZoneStepProps {
  readonly base: string;
  /** Undefined once the service no longer lists the zone. */
  readonly zone: ChartZone | undefined;
}

/** Terms of the chosen zone, and the button that installs it. */
export function DetectedZoneInstall({ panel, form, change, installing, base, zone }: DetectedZoneInstallProps) {
  const t = useTranslate();
  const { desk, pair, dir: direction } = panel;
  // Stays null when the zone is gone, which also leaves the plan empty and turns the button's
  // detail into a dash.
  const band = zone ? { low: zone.zone_low, high: zone.zone_high } : null;
  const symbol = zone?.symbol ?? pair.sym;
  // Hooks must run on each render, so this one is called even without a zone, with a null band and
  // 0 as its price.
  const { order, refusal } = usePlannedZone({ pair: symbol, direction, band }, desk.terms, band?.low ?? 0);
  const planned =
    zone &&
    band &&
    plannedZone(
      { ...band, symbol: zone.symbol, direction: zone.direction, tf: form.zonaRecordTF, leverage: order.leverage },
      form,
    );
  // The button's look follows the panel's direction, while the plan takes the zone's. FoundZones
  // aligns the two when a zone is chosen and stops rendering this part when the panel's direction
  // changes.
  const isDemand = direction === 'long';

  // A vanished zone comes before any refusal, since the refusal would then be about an empty band.
  const reason = planned ? refusal : { key: 'orderPanel.zoneGone' };

  function installDetectedZone(): void {
    // Also narrows the type, so the callback below can use the plan without further checks.
    if (!planned) return;
    installing.install(planned, () => {
      installing.tell(t('orderPanel.zoneInstalledFromAutoDetect', { dir: planned.direction, sym: planned.symbol }));
      showZones({ symbol: planned.symbol, tf: planned.tf }, pair.sym);
      // The draft still names this zone and its step, so it is dropped together with the form's
      // choice below.
      zonaStepDraftStore.getState().clear();
      panel.setMode('trade');
      // Clearing the pair and the zone keeps the next visit from opening on the zone just
      // installed.
      change({ zonaStep: 'add', detectPair: null, detectZoneId: null });
    });
  }
  return (
    <>
      <ZoneTerms wick={form.zonaWick} expire={form.zonaExpire} change={change}>
        <ZoneTimeframe
          label="TF"
          name={t('orderPanel.tfRecordAria')}
          field="zonaRecordTF"
          value={form.zonaRecordTF}
          change={change}
        />
      </ZoneTerms>
      <TpPlanPicker plan={form.zonaTpMode} splitRr={form.zonaSplitRr} fixedRr={form.zonaFixedRr} change={change} />
      <ZoneSizeBlock base={base} choice={desk.risk} order={order} />
      <WaitingRemarks
        reason={reason}
        order={order}
        pair={symbol}
        exchange={desk.exchange}
        direction={direction}
        opensIn={form.zonaWick ? null : band}
      />
      <div className="execute">
        <Button
          look={isDemand ? 'buy' : 'sell'}
          size="xl"
          busy={installing.isInstalling || desk.risk.isSaving}
          disabled={reason !== null}
          title={reason ? t(reason.key, reason.values) : undefined}
          detail={
            band
              ? `${detectedZonePrice(band.low)}–${detectedZonePrice(band.high)} · expire ${t('common.hours', { n: form.zonaExpire })}`
              : '—'
          }
          onClick={installDetectedZone}
        >
          {installing.isInstalling
            ? t('orderPanel.installingZone')
            : t('orderPanel.installZone', { type: isDemand ? 'demand' : 'supply' })}
        </Button>
      </div>
    </>
  );
}
