import { useMarketRange } from '#core/data/trading/useMarketRange';
import { detectedZonePrice } from '#core/format/prices';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { entryInBand } from '#engines/orders/entryInBand';
import type { ChartZone } from '#engines/zones/ChartZone';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import { useSizedEntry } from '#trade/order-panel/sizing/useSizedEntry';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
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
  const { desk, pair } = panel;
  const band = zone && { low: zone.zone_low, high: zone.zone_high };
  const direction = toDirection(zone?.direction ?? 'BUY');
  const range = useMarketRange(
    { pair: zone?.symbol ?? pair.sym, exchange: desk.exchange, direction },
    band ? (band.low + band.high) / 2 : 0,
  );
  const sizing = useSizedEntry(desk, zone && band ? entryInBand(zone.symbol, direction, band, range) : null);
  const planned =
    zone &&
    band &&
    plannedZone(
      { ...band, symbol: zone.symbol, direction: zone.direction, tf: form.zonaRecordTF, leverage: sizing.leverage },
      form,
    );
  const isDemand = zone?.direction === 'BUY';

  const reason = planned ? desk.waitsFor : 'orderPanel.zoneGone';
  // Without the range neither its stop is known nor a leverage that is safe for it.
  const isLoading = range === undefined || desk.risk.isSavingRisk;
  const waitsFor = reason ?? (isLoading ? 'orderPanel.valRiskLoading' : undefined);

  function installDetectedZone(): void {
    if (!planned) return;
    installing.install(planned, () => {
      installing.tell(t('orderPanel.zoneInstalledFromAutoDetect', { dir: planned.direction, sym: planned.symbol }));
      showZones({ symbol: planned.symbol, tf: planned.tf }, pair.sym);
      zonaStepDraftStore.getState().clear();
      panel.setMode('trade');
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
      <ZoneSizeBlock base={base} risk={desk.risk} sizing={sizing} />
      {reason && (
        <Note role="status" className="reason">
          {t(reason)}
        </Note>
      )}
      <div className="execute">
        <Button
          look={isDemand ? 'buy' : 'sell'}
          size="xl"
          busy={installing.isInstalling}
          disabled={waitsFor !== undefined}
          title={waitsFor && t(waitsFor)}
          detail={
            band ? `${detectedZonePrice(band.low)}–${detectedZonePrice(band.high)} · expire ${form.zonaExpire}h` : '—'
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
