import { useCallback } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { PriceField } from '#blocks/prices/PriceField';
import { useMarketRange } from '#core/data/trading/useMarketRange';
import { entryInBand } from '#engines/orders/entryInBand';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { useTranslate } from '#i18n/useTranslate';
import { toTradeSide } from '#records/units';
import { coinAmount } from '#trade/order-panel/sizing/coinAmount';
import { EntryRisks } from '#trade/order-panel/sizing/EntryRisks';
import { useSizedEntry } from '#trade/order-panel/sizing/useSizedEntry';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { plannedZone } from './plannedZone';
import { TpPlanPicker } from './TpPlanPicker';
import { typedBand } from './typedBand';
import { ZoneSizeBlock } from './ZoneSizeBlock';
import type { ZoneStepProps } from './ZoneSteps';
import { ZoneTerms } from './ZoneTerms';
import { ZoneTimeframe } from './ZoneTimeframe';

/** A zone that the user types for the shown pair. */
export function TypedZone({ panel, form, change, installing }: ZoneStepProps) {
  const t = useTranslate();
  const { pair, dir, desk } = panel;
  const price = numberOrNull(desk.ticker?.last_price) ?? pair.price;
  const changeLow = useCallback((zonaLow: string) => change({ zonaLow }), [change]);
  const changeHigh = useCallback((zonaHigh: string) => change({ zonaHigh }), [change]);
  const band = typedBand(form, price);
  const range = useMarketRange({ pair: pair.sym, exchange: desk.exchange, direction: dir }, price || (band?.low ?? 0));
  const sizing = useSizedEntry(desk, band && entryInBand(pair.sym, dir, band, range));
  const zone =
    band &&
    plannedZone(
      { ...band, symbol: pair.sym, direction: toTradeSide(dir), tf: form.zonaTF, leverage: sizing.leverage },
      form,
    );

  const reason = zone ? desk.waitsFor : 'orderPanel.zoneNeedsBand';
  // Without the range neither its stop is known nor a leverage that is safe for it.
  const isLoading = range === undefined || desk.risk.isSavingRisk;
  const waitsFor = reason ?? (isLoading ? 'orderPanel.valRiskLoading' : undefined);

  function installManualZone(): void {
    if (!zone) return;
    installing.install(zone, () => {
      change({ zonaLow: '', zonaHigh: '' });
      installing.tell(t('orderPanel.zonaSaved', { dir: zone.direction, pair: zone.symbol }));
    });
  }
  const example = (factor: number) =>
    price > 0 ? (price * factor).toFixed(price < 1 ? entryPriceDecimals(price) : 2) : undefined;

  return (
    <>
      <div className="block">
        <ZoneTimeframe label={t('orderPanel.timeframeLabel')} field="zonaTF" value={form.zonaTF} change={change} />
        <div className="zone-band">
          {/* They are emptied once the zone is stored, so the next one can't be typed before. */}
          <PriceField
            label={t('orderPanel.zoneLowLabel')}
            placeholder={example(0.99)}
            value={form.zonaLow}
            disabled={installing.isInstalling}
            market={price}
            onChange={changeLow}
          />
          <PriceField
            label={t('orderPanel.zoneHighLabel')}
            placeholder={example(1.01)}
            value={form.zonaHigh}
            disabled={installing.isInstalling}
            market={price}
            onChange={changeHigh}
          />
        </div>
      </div>
      <ZoneTerms wick={form.zonaWick} expire={form.zonaExpire} change={change} />
      <TpPlanPicker plan={form.zonaTpMode} splitRr={form.zonaSplitRr} fixedRr={form.zonaFixedRr} change={change} />
      <ZoneSizeBlock base={pair.base} risk={desk.risk} sizing={sizing} />
      {reason && (
        <Note role="status" className="reason">
          {t(reason)}
        </Note>
      )}
      <div className="execute">
        <Button
          look={dir === 'long' ? 'buy' : 'sell'}
          size="xl"
          busy={installing.isInstalling}
          disabled={waitsFor !== undefined}
          title={waitsFor && t(waitsFor)}
          detail={t('orderPanel.zonaAddExecMeta', { hours: form.zonaExpire, qty: coinAmount(sizing.qty, pair.base) })}
          onClick={installManualZone}
        >
          {installing.isInstalling
            ? t('orderPanel.installingZone')
            : t('orderPanel.installZone', { type: dir === 'long' ? 'demand' : 'supply' })}
        </Button>
      </div>
      <EntryRisks sizing={sizing} balance={desk.balance} />
    </>
  );
}
