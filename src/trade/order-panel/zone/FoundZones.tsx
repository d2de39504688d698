/*
 * Lists the zones detected for a pair on the form's timeframe and, once one is chosen, shows the
 * part that installs it below the list. Choosing a zone sets the chart's timeframe and the panel's
 * direction, copies the zone's terms into the form and saves the step as a draft. The form holds
 * only the zone's id, and the zone itself is looked up in the latest list, so it may be missing
 * after a refetch.
 */
import { positiveOrNull } from '#base/positiveOrNull';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { ChartZone } from '#engines/zones/ChartZone';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import { useLivePrice } from '#trade/order-panel/useLivePrice';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { DetectedZoneCard } from './DetectedZoneCard';
import { DetectedZoneInstall } from './DetectedZoneInstall';
import type { DetectPair } from './detectPairs';
import { StepHead } from './StepHead';
import { showZones } from './showZones';
import { termsOfZone } from './termsOfZone';
import { useFoundZones } from './useFoundZones';
import type { ZoneStepProps } from './ZoneSteps';

/** The detected zones of a pair, of which the chosen one can be installed. */
export function FoundZones(props: ZoneStepProps & { readonly detectPair: DetectPair }) {
  const { panel, form, change, installing, detectPair } = props;
  const t = useTranslate();
  const { sym } = detectPair;
  const { request, zones } = useFoundZones(sym, form.zonaTF);
  // This is the price of the panel's pair, which may not be the scanned one. A card gets it only
  // if the symbols match; otherwise it would measure the distance with another coin's price.
  const { price } = useLivePrice(panel.pair, panel.desk.exchange);
  // Choosing the other direction deselects the zone.
  const chosenId = form.detectDir === panel.dir ? form.detectZoneId : null;

  /** Takes over the zone's terms once. Later changes by the user stay, even if the zones are refetched. */
  function choose(zone: ChartZone): void {
    // This and the direction are set before the early return below, so pressing the chosen card
    // again brings both back without touching the terms.
    zoneAutoDetectStore.getState().setChartTfTarget(zone.tf ?? null);
    // Stored next to the id, because the choice counts only while the panel has the same
    // direction. A zone chosen as long is no longer chosen when the panel turns short.
    const detectDir = toDirection(zone.direction);
    panel.setDir(detectDir);
    if (zone.id === chosenId) return;
    const chosen = { detectZoneId: zone.id, detectDir, ...termsOfZone(zone) };
    // The form doesn't have the new terms yet, as change comes last. Merging them over the form
    // gives the draft and the chart the values that are about to apply.
    const { zonaTF, zonaWick, zonaExpire, zonaTpMode } = { ...form, ...chosen };
    // The const assertion keeps 'zone' a literal type instead of a plain string.
    const step = { zonaStep: 'zone', detectPair, detectZoneId: zone.id, detectDir } as const;
    zonaStepDraftStore.getState().save({ ...step, zonaTF, zonaWick, zonaExpire, zonaTpMode });
    showZones({ symbol: zone.symbol, tf: zonaTF }, panel.pair.sym);
    change(chosen);
  }

  return (
    <>
      <StepHead title={`${sym} · zone detail`} onBack={() => change({ zonaStep: 'pair' })} />
      <div className="block">
        <span className="hint">{t('orderPanel.zoneDetailHint')}</span>
        <ListStates
          items={zones}
          request={request}
          loading="Scanning…"
          failed={t('orderPanel.scanFailed')}
          empty={<EmptyState title={t('orderPanel.zoneNoneDetected', { sym })} />}
        >
          {(found) => (
            <div className="found-zones scroll">
              {found.map((zone) => (
                <DetectedZoneCard
                  key={zone.id}
                  zone={zone}
                  price={sym === panel.pair.sym ? positiveOrNull(price) : null}
                  isChosen={zone.id === chosenId}
                  onChoose={() => choose(zone)}
                />
              ))}
            </div>
          )}
        </ListStates>
      </div>
      {chosenId && (
        <DetectedZoneInstall
          panel={panel}
          form={form}
          change={change}
          installing={installing}
          base={detectPair.base}
          zone={zones?.find(({ id }) => id === chosenId)}
        />
      )}
    </>
  );
}
