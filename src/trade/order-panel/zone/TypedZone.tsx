/*
 * Lets the user type the low and high of a zone for the panel's pair, set its terms and install
 * it. The typed text stays in the form; on each render it becomes a band, which goes to
 * usePlannedZone for the order and then, with the order's leverage, into the planned zone. Without
 * a band there is no zone to install, and the button stays disabled with a reason. Unlike an
 * installed detected zone, a typed one leaves the user on this step, with the two price fields
 * emptied for the next.
 */
import { useCallback } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { WaitingRemarks } from '#blocks/orders/WaitingRemarks';
import { PriceField } from '#blocks/prices/PriceField';
import { usePlannedZone } from '#core/data/trading/usePlannedZone';
import { coinAmount } from '#core/format/coinAmount';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { useTranslate } from '#i18n/useTranslate';
import { toTradeSide } from '#records/units';
import { EntryRisks } from '#trade/order-panel/sizing/EntryRisks';
import { Button } from '#ui/Button';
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
  // The ticker's last price comes first; the pair's own price fills in while there is no ticker or
  // no number in it.
  const price = numberOrNull(desk.ticker?.last_price) ?? pair.price;
  // Keeps the same handler from render to render for as long as change itself stays the same.
  const changeLow = useCallback((zonaLow: string) => change({ zonaLow }), [change]);
  const changeHigh = useCallback((zonaHigh: string) => change({ zonaHigh }), [change]);
  const band = typedBand(form, price);
  // Called even with a null band, as a hook may not be skipped. It has to come before the zone
  // below, which takes its leverage from this order.
  const { order, refusal } = usePlannedZone({ pair: pair.sym, direction: dir, band }, desk.terms, price);
  // The panel speaks of long and short, while a zone has a trade side, hence the conversion.
  const zone =
    band &&
    plannedZone(
      { ...band, symbol: pair.sym, direction: toTradeSide(dir), tf: form.zonaTF, leverage: order.leverage },
      form,
    );

  // A refusal is shown first, as it is more specific; the missing band is named only when nothing
  // else stands in the way. Null is what enables the button.
  const reason = refusal ?? (zone ? null : { key: 'orderPanel.zoneNeedsBand' });

  function installManualZone(): void {
    if (!zone) return;
    installing.install(zone, () => {
      // Emptied in the callback and not right after the call, so the typed prices stay visible
      // while the install runs.
      change({ zonaLow: '', zonaHigh: '' });
      installing.tell(t('orderPanel.zonaSaved', { dir: zone.direction, pair: zone.symbol }));
    });
  }
  // Placeholders 1% below and above the price: 200 gives 198.00 and 202.00. Below 1, two decimals
  // would be too coarse, so the price itself determines how many are shown. Without a positive
  // price there is no placeholder.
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
      <ZoneSizeBlock base={pair.base} choice={desk.risk} order={order} />
      <WaitingRemarks
        reason={reason}
        order={order}
        pair={pair.sym}
        exchange={desk.exchange}
        direction={dir}
        opensIn={form.zonaWick ? null : band}
        known={price}
      />
      <div className="execute">
        <Button
          look={dir === 'long' ? 'buy' : 'sell'}
          size="xl"
          busy={installing.isInstalling || desk.risk.isSaving}
          disabled={reason !== null}
          title={reason ? t(reason.key, reason.values) : undefined}
          detail={t('orderPanel.zonaAddExecMeta', {
            hours: form.zonaExpire,
            qty: coinAmount(order.roundedQty, pair.base),
          })}
          onClick={installManualZone}
        >
          {installing.isInstalling
            ? t('orderPanel.installingZone')
            : t('orderPanel.installZone', { type: dir === 'long' ? 'demand' : 'supply' })}
        </Button>
      </div>
      <EntryRisks order={order} balance={desk.terms.balance} />
    </>
  );
}
