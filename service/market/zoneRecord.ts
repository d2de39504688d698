import type { TimeframeCode, UnixSeconds } from '#records/units';
import type { Zone } from '#records/zones';
import type { Say } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import type { FoundZone } from './findZones';
import { standing } from './standing';

/** Quality of a zone: a point for each criterion that it meets, and two for a very strong move. */
function scoreZone({ strength, width, visits }: FoundZone, tf: TimeframeCode, say: Say) {
  const criteria = [
    { label: { id: 'Dorongan kuat', en: 'Strong move' }, score: strength >= 2.4 ? 2 : Number(strength >= 1.8) },
    { label: { id: 'Belum disentuh', en: 'Untouched' }, score: Number(visits === 0) },
    { label: { id: 'Basis rapat', en: 'Tight base' }, score: Number(width <= 0.6) },
    {
      label: { id: 'Timeframe besar', en: 'Large timeframe' },
      score: Number(!['1', '3', '5', '15', '30'].includes(tf)),
    },
  ];
  const met = criteria.filter(({ score }) => score > 0);
  return { score: met.reduce((sum, { score }) => sum + score, 0), score_breakdown: met.map(({ label }) => say(label)) };
}

/** Record of a zone, with its distance from the price at `at`, or from the current one. */
export function zoneRecord(
  prices: Prices,
  pair: Pair,
  tf: TimeframeCode,
  zone: FoundZone,
  say: Say,
  at?: UnixSeconds,
): Omit<Zone, 'id'> {
  return {
    kind: 'zone',
    symbol: pair.symbol,
    exchange: pair.exchange,
    direction: zone.direction,
    tf,
    zone_low: zone.low,
    zone_high: zone.high,
    status: 'active',
    source: 'detector',
    ...scoreZone(zone, tf, say),
    ...standing(zone, prices.priceOf(pair, at)),
    start_ts: zone.start,
    end_ts: null,
  };
}
