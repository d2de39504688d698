/*
 * Turns alerts and zone watches into rows of one shape, so that a single list can show and sort
 * both. Each record is joined with the ticker of its pair, from which its distance and stage
 * follow. The rows are then filtered and sorted, and each keeps its source record for code that
 * needs the details. For a watch row, eventsNow later combines that record with the price and
 * distance already worked out.
 */
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import { type AlertDistance, alertDistance } from '#engines/alerts/alertDistance';
import { type AlertStage, alertStage } from '#engines/alerts/alertStage';
import { bandDistance } from '#engines/alerts/bandDistance';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import type { Alert, AlertType, ZoneWatch } from '#records/alerts';
import type { Ticker } from '#records/market';
import type { Percent, UnixSeconds } from '#records/units';

/** An alert or a watched zone, with the current market data of its pair. */
interface Watched {
  readonly id: string;
  readonly type: AlertType;
  readonly pair: string;
  /** As the service writes it. */
  readonly exchange: string | null;
  readonly isEnabled: boolean;
  /**
   * Null when the ticker is missing or its price is not positive.
   */
  readonly price: number | null;
  readonly change: Percent | null;
  readonly distance: AlertDistance;
  readonly stage: AlertStage;
  /** Number of times it has triggered. */
  readonly fired: number;
  /**
   * Null for an alert without a recorded hit, and for watches in every case. A disabled row is
   * listed only when this is set.
   */
  readonly hitAt: UnixSeconds | null;
}

export interface WatchRow extends Watched {
  readonly watch: ZoneWatch;
}
export interface RuleRow extends Watched {
  readonly alert: Alert;
}
export type FeedRow = WatchRow | RuleRow;

/**
 * The presence of the watch property decides, not the type field, so a RuleRow must not get a
 * property of that name.
 */
export const isWatch = (row: FeedRow): row is WatchRow => 'watch' in row;

export type TickerOf = (pair: string, exchange: string) => Pick<Ticker, 'last_price' | 'price_24h_pct'> | null;

/**
 * The exchange may be null in the record, so exchangeOf settles which one to ask for. A missing
 * ticker yields null for both the price and the change.
 */
function now(pair: string, exchange: string | null, tickerOf: TickerOf) {
  const ticker = tickerOf(pair, exchangeOf({ exchange }));
  return { price: positiveOrNull(ticker?.last_price), change: numberOrNull(ticker?.price_24h_pct) };
}

function rowOfAlert(alert: Alert, tickerOf: TickerOf): RuleRow {
  // Alerts without a pair, such as one on news, still get a row. They are looked up under an empty
  // pair.
  const pair = alert.pair ?? '';
  const { price, change } = now(pair, alert.exchange, tickerOf);
  const distance = alertDistance(alert, price);
  return {
    id: alert.id,
    type: alert.type,
    pair,
    exchange: alert.exchange,
    isEnabled: alert.enabled,
    price,
    change,
    distance,
    stage: alertStage(distance),
    fired: alert.fired_count ?? 0,
    hitAt: alert.hit_at ?? null,
    alert,
  };
}

/**
 * The time of a hit is fixed at null, so a disabled watch is removed by the filter in feedRows,
 * whereas a disabled alert with a hit stays.
 */
function rowOfWatch(watch: ZoneWatch, tickerOf: TickerOf): WatchRow {
  const { price, change } = now(watch.pair, watch.exchange, tickerOf);
  const distance = bandDistance(watch.zone_low, watch.zone_high, price);
  return {
    id: watch.id,
    type: 'zone',
    pair: watch.pair,
    exchange: watch.exchange,
    isEnabled: watch.enabled,
    price,
    change,
    distance,
    stage: alertStage(distance),
    fired: watch.fire_count ?? 0,
    hitAt: null,
    watch,
  };
}

/** Sorts rows with an unknown distance after all others. */
const UNKNOWN = Number.MAX_VALUE;

/**
 * Smaller sorts first. A price inside the zone gives -1, ahead of even a distance of 0. The sign
 * is dropped, so 2 percent above and 2 percent below rank the same. The finite UNKNOWN matters:
 * two unknown rows subtract to 0 and tie, while two infinities would give NaN.
 */
function closeness({ distance: { signedPct, inBand } }: FeedRow): number {
  if (inBand) return -1;
  return signedPct === null ? UNKNOWN : Math.abs(Number(signedPct));
}

/** Sorts active rows by the distance to their trigger, and triggered ones after them, newest first. */
function inOrder(one: FeedRow, other: FeedRow): number {
  // Settles mixed pairs first, so the two comparisons below always deal with rows of the same
  // kind.
  if (one.isEnabled !== other.isEnabled) return one.isEnabled ? -1 : 1;
  if (one.isEnabled) return closeness(one) - closeness(other);
  // The operands are swapped to put the newest first: a hit at 200 comes before one at 100.
  return Number(other.hitAt ?? 0) - Number(one.hitAt ?? 0);
}

/** Rows for active alerts and watched zones, and for those that switched themselves off when they triggered. */
export const feedRows = (
  alerts: readonly Alert[],
  watches: readonly ZoneWatch[],
  tickerOf: TickerOf,
): readonly FeedRow[] =>
  [...alerts.map((alert) => rowOfAlert(alert, tickerOf)), ...watches.map((watch) => rowOfWatch(watch, tickerOf))]
    .filter(({ isEnabled, hitAt }) => isEnabled || hitAt !== null)
    .sort(inOrder);

/** Tells which events of a watched zone apply now. */
export function eventsNow({ watch, price, distance: { signedPct, inBand } }: WatchRow) {
  const { zone_low, zone_high, armed_from: side, buffer_effective_pct, buffer_pct } = watch;
  // Taking the maximum and minimum below makes the result independent of which bound is stored as
  // the higher one.
  const bounds = [Number(zone_low), Number(zone_high)];
  const isAbove = price !== null && price > Math.max(...bounds);
  const isBelow = price !== null && price < Math.min(...bounds);
  // Broken means that the price is now past the side opposite to where the watch was armed. Armed
  // from above with a zone of 95 to 97, a price of 94 is broken and 98 is not. With no side
  // recorded, nothing counts as broken.
  const isBroken = (side === 'below' && isAbove) || (side === 'above' && isBelow);
  // The effective buffer wins over the configured one when it is set. If neither gives a number,
  // the approach event can't apply.
  const buffer = numberOrNull(buffer_effective_pct ?? buffer_pct);
  const isClose = buffer !== null && signedPct !== null && Math.abs(Number(signedPct)) <= buffer;
  // Approach excludes the other two events. A broken zone also counts as touched, because the
  // price may have crossed it without being seen inside.
  return { approach: isClose && !inBand && !isBroken, touch_near: inBand || isBroken, touch_far: isBroken };
}
