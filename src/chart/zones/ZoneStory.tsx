/*
 * Shows the facts of one zone and offers two actions: saving it as an order draft and watching its
 * price band. The caller supplies the tag and the narrative, so recorded and detected zones share
 * this view. `ZoneFacts` follows the current chart price, while `WatchButton` asks the watch
 * actions whether the band is already covered. Saving closes the details, watching leaves them
 * open.
 */
import { Star } from 'lucide-react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useChartPrice } from '#chart/useChartPrice';
import { tfOfCode } from '#charting/chartTimeframes';
import { useZoneWatchActions } from '#core/data/useZoneWatchActions';
import { fixed2 } from '#core/format/decimals';
import { zonePriceText } from '#core/format/prices';
import { replayStore } from '#core/stores/replayStore';
import { zoneOrderDraftStore } from '#core/stores/zoneOrderDraftStore';
import type { ChartZone } from '#engines/zones/ChartZone';
import { zoneDistance } from '#engines/zones/zoneDistance';
import { useTranslate } from '#i18n/useTranslate';
import { toSignalTimeframe } from '#records/signalTimeframes';
import { toDecimalText, toDirection } from '#records/units';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { KeyValue } from '#ui/KeyValue';
import { Tag } from '#ui/Tag';

interface ZoneStoryProps {
  readonly zone: ChartZone;
  /** Status or origin of the zone. */
  readonly tag: string | null;
  /**
   * Empty when there is nothing to tell; the paragraph is then left out.
   */
  readonly narrative: string;
  /** The service already notifies the user about the zone. */
  readonly isFollowed?: boolean;
  readonly onClose: () => void;
}

export function ZoneStory({ zone, tag, narrative, isFollowed, onClose }: ZoneStoryProps) {
  const t = useTranslate();
  const isDemand = zone.direction === 'BUY';
  const isReplaying = useStore(replayStore, ({ active }) => active);

  function saveToZoneForm(): void {
    // `getState` reads the store at the click, so the component doesn't subscribe to the draft.
    // Prices are converted to decimal text, and `source` keeps the id of the zone: `zone_0` gives
    // `chart_zone_detail:zone_0`.
    zoneOrderDraftStore.getState().save({
      pair: zone.symbol,
      direction: toDirection(zone.direction),
      tf: toSignalTimeframe(String(zone.tf)),
      zoneLow: toDecimalText(zone.zone_low),
      zoneHigh: toDecimalText(zone.zone_high),
      source: `chart_zone_detail:${zone.id}`,
    });
    onClose();
  }
  return (
    <>
      <p className="row">
        <b>{zone.symbol}</b>
        <Tag>{t('zoneDetail.tfLabel', { tf: tfOfCode(zone.tf) ?? zone.tf })}</Tag>
        {tag && <Tag tone="brand">{tag}</Tag>}
      </p>
      <p className={isDemand ? 'up' : 'dn'}>
        <span className="vh">{isDemand ? '🟢 ' : '🔴 '}</span>
        {t(isDemand ? 'zoneDetail.dirDemand' : 'zoneDetail.dirSupply')}
      </p>
      <ZoneFacts zone={zone} />
      {narrative && (
        <p className="narrative">
          <span className="vh">━━━ </span>
          {narrative}
        </p>
      )}
      {isFollowed && (
        <p>
          <Tag tone="brand" outlined>
            {t('zoneDetail.subActive')}
          </Tag>
        </p>
      )}
      <footer>
        <WatchButton zone={zone} />
        <Button
          look="primary"
          // A real order must not get a price from the past.
          disabled={isReplaying}
          title={t(isReplaying ? 'drawingTools.offInReplay' : 'zoneDetail.titleSaveToZona')}
          onClick={saveToZoneForm}
        >
          {t('zoneDetail.btnSaveToZona')}
        </Button>
        <Button look="quiet" onClick={onClose}>
          {t('ui.close')}
        </Button>
      </footer>
    </>
  );
}

function ZoneFacts({ zone }: { readonly zone: ChartZone }) {
  const t = useTranslate();
  // May be empty, so every use below has a fallback: the price is read with `?.` and the distance
  // becomes a dash.
  const at = zoneDistance(zone, useChartPrice(useChartScene()));
  // The sign moves into the arrow and the number loses it: a distance of -1.5 gives `↓` and the
  // text for 1.5. Zero counts as up.
  const far = at && { arrow: at.distance >= 0 ? '↑' : '↓', pct: fixed2(Math.abs(Number(at.distance))) };
  // Undefined without a breakdown and empty for an empty one. Both are falsy, so the dash before
  // the reasons disappears with them.
  const reasons = zone.score_breakdown?.join(' · ');
  // Being inside the zone takes precedence over the distance. The score is compared with null and
  // not tested for truth, so a score of 0 still gets its row.
  return (
    <dl>
      <KeyValue label={t('zoneDetail.metaZone')}>
        <span className="n">
          {zonePriceText(zone.zone_low)} – {zonePriceText(zone.zone_high)}
        </span>
      </KeyValue>
      <KeyValue label={t('zoneDetail.metaNow')}>
        <span className="n">{zonePriceText(at?.now)}</span>
      </KeyValue>
      <KeyValue label={t('zoneDetail.metaDistance')}>
        {at?.inside ? (
          <b>{t('zoneDetail.inside')}</b>
        ) : (
          <span className="n">{far ? t('zoneDetail.distanceAway', far) : '—'}</span>
        )}
      </KeyValue>
      {zone.score !== null && (
        <KeyValue label={t('zoneDetail.metaScore')}>
          <span className="n">
            {zone.score}/5 <span className="vh">⭐</span>
            <Icon of={Star} size="s" />
          </span>
          {reasons && ` — ${reasons}`}
        </KeyValue>
      )}
    </dl>
  );
}

function WatchButton({ zone }: { readonly zone: ChartZone }) {
  const t = useTranslate();
  const { create, isPending, sudahDipantau } = useZoneWatchActions();
  // The same four values serve the check and the request, so the button judges exactly the band
  // that it would create.
  const band = { pair: zone.symbol, exchange: zone.exchange, low: zone.zone_low, high: zone.zone_high };
  // A watched band disables the button and changes both its title and its label, so a second click
  // can't create the same watch again.
  const isWatched = sudahDipantau(band);
  return (
    <Button
      busy={isPending}
      disabled={isWatched}
      title={t(isWatched ? 'zoneDetail.btnWatchZoneAlready' : 'zoneDetail.titleWatchZone')}
      onClick={() =>
        create({ ...band, source: zone.source === 'channel_auto' ? 'broadcast' : 'detected', sourceRef: zone.id })
      }
    >
      {t(isWatched ? 'zoneDetail.btnWatchZoneAlready' : 'zoneDetail.btnWatchZone')}
    </Button>
  );
}
