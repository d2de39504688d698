/*
 * Turns zones found by the detector into announcements: records, feed items and pictures. The list
 * isn't stored here but worked out again by `announced` on each call, and the three returned
 * functions start from it. An id therefore leads back to its zone only while the detector still
 * finds that zone.
 */
import type { TimeframeCode, UnixSeconds } from '#records/units';
import type { ChannelFeedItem, Zone } from '#records/zones';
import type { Say } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { PAIRS, type Pair } from '#service/prices/pairs';
import { type Detector, knownSince } from './createDetector';
import { drawZones } from './drawZones';
import type { FoundZone } from './findZones';
import { zoneRecord } from './zoneRecord';

export type Broadcast = ReturnType<typeof createBroadcast>;

interface Announced {
  readonly id: string;
  readonly pair: Pair;
  readonly tf: TimeframeCode;
  readonly zone: FoundZone;
  /**
   * When the zone became known, which decides its place in the list. `zone.start` is used for the
   * id and the picture instead.
   */
  readonly since: UnixSeconds;
}

/**
 * Depends on the order of `PAIRS`: moving a pair there can change what is announced.
 */
const WATCHED_PAIRS = PAIRS.slice(0, 10);
const WATCHED_TIMEFRAMES = ['60', '240'] as const;

/** Zones that the service announces to all users: those of ten large pairs on two timeframes. */
export function createBroadcast(prices: Prices, detector: Detector) {
  const announced = (): readonly Announced[] =>
    WATCHED_PAIRS.flatMap((pair) =>
      WATCHED_TIMEFRAMES.flatMap((tf) =>
        detector.zones(pair, tf).map((zone) => ({
          id: `${pair.symbol}-${tf}-${zone.start}-${zone.direction}`,
          pair,
          tf,
          zone,
          since: knownSince(zone, tf),
        })),
      ),
    ).sort((a, b) => b.since - a.since);

  // The id and source must follow the spread to replace those of the record. `picture` expects the
  // id without `sys_`.
  const toZone = ({ id, pair, tf, zone }: Announced, say: Say): Zone => ({
    ...zoneRecord(prices, pair, tf, zone, say),
    id: `sys_${id}`,
    source: 'channel_auto',
  });

  function toFeedItem({ id, pair, tf, zone, since }: Announced, say: Say): ChannelFeedItem {
    const { exchange, score } = zoneRecord(prices, pair, tf, zone, say);
    const side = zone.direction === 'BUY' ? 'demand' : 'supply';
    const band = `${zone.low} – ${zone.high}`;
    return {
      id,
      ts: since,
      symbol: pair.symbol,
      exchange,
      direction: zone.direction,
      interval: tf,
      score: score ?? null,
      zone_low: zone.low,
      zone_high: zone.high,
      caption: say({
        id: `<b>${pair.symbol}</b>: zona ${side} baru ${band}. Harga meninggalkannya dengan cepat.`,
        en: `<b>${pair.symbol}</b>: new ${side} zone ${band}. The price left it quickly.`,
      }),
      has_image: true,
      zones: detector
        .zones(pair, tf)
        .map(({ low, high, direction }) => ({ zone_low: low, zone_high: high, direction })),
    };
  }

  return {
    zones: (say: Say): readonly Zone[] => announced().map((each) => toZone(each, say)),
    // Cuts the list, newest first, before building items, so that only those returned cost work.
    feed: (limit: number, say: Say): readonly ChannelFeedItem[] =>
      announced()
        .slice(0, limit)
        .map((each) => toFeedItem(each, say)),

    /** Chart of an announced zone as PNG; null if the zone no longer exists. */
    picture(id: string): Buffer | null {
      const found = announced().find((each) => each.id === id);
      if (!found) return null;
      const { pair, tf, zone } = found;
      const bars = prices.candles(pair, tf, 300);
      const age = bars.filter(({ time }) => time >= zone.start).length;
      // Shows at least 90 bars, or 15 more than the zone's age: an age of 20 gives 90 bars, an age
      // of 200 gives 215. The 300 loaded bars are the limit.
      return drawZones(bars.slice(-Math.max(90, age + 15)), zone, detector.zones(pair, tf));
    },
  };
}
