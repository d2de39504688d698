import { HOUR } from '#base/durations';
import { entryInBand } from '#engines/orders/entryInBand';
import type { ManualSignalRequest, SignalPreviewRequest } from '#records/signals';
import { SIGNAL_TF_MINUTES, SIGNAL_TIMEFRAMES } from '#records/signalTimeframes';
import { type Direction, signOf, type TimeframeCode, toDirection, type UnixSeconds } from '#records/units';
import type { Zone, ZoneRequest } from '#records/zones';
import { refuse } from '#service/http';
import { invalidField } from '#service/invalidValue';
import { stopRange } from '#service/market/stopRange';
import type { Band, Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { isTimeframe } from '#service/prices/timeframes';
import { readAmount } from '#service/readAmount';
import { readChoice } from '#service/readText';

/** An order that is placed once the price enters its band: a zone that the user has installed, or a signal. */
export interface Pending {
  readonly id: string;
  readonly kind: Zone['kind'];
  readonly pair: Pair;
  readonly exchange: string;
  readonly direction: Direction;
  readonly tf: TimeframeCode;
  readonly band: Band;
  readonly bandMode: string | null;
  readonly entry: number;
  readonly stop: number;
  readonly targets: readonly number[];
  /** Time at which the targets were last changed, if that was after the zone or signal was made. */
  readonly targetsSince?: UnixSeconds;
  readonly leverage: number;
  /** Whether the price has to enter the band and leave it again on the order's side within one bar. */
  readonly waitsForWick: boolean;
  /** Loss at the stop, in percent of the free balance, as it was set when the order was made. */
  readonly riskPct: number;
  readonly madeAt: UnixSeconds;
  readonly expiresAt: UnixSeconds;
}

/** Values that a new order gets besides its request. */
export interface Making {
  readonly id: string;
  readonly at: UnixSeconds;
  /** Loss at the stop, in percent of the free balance. */
  readonly riskPct: number;
}

export const isPendingId = (id: string): boolean => /^(zone|sig)_/.test(id);

const SIDES = ['BUY', 'SELL'] as const;
const MOST_LEVERAGE = 125;
const MOST_TARGETS = 3;
const MOST_ENTRIES = 2;
/** Default distance around a signal's entry at which it is due, in percent. */
const USUAL_TOLERANCE = 0.5;

const readPrice = (name: string, value: unknown): number => readAmount(name, value).toNumber();

/** Reads a timeframe by either of its names, like "H1" or "60". */
export function readTimeframe(value: unknown): TimeframeCode {
  const signalTimeframe = SIGNAL_TIMEFRAMES.find((each) => each === value);
  const code = signalTimeframe ? SIGNAL_TF_MINUTES[signalTimeframe] : String(value);
  if (!isTimeframe(code)) throw invalidField('tf', 'No such timeframe');
  return code;
}

export function readLeverage(value: unknown = 10): number {
  const leverage = Math.floor(readPrice('leverage', value));
  if (leverage < 1 || leverage > MOST_LEVERAGE) throw invalidField('leverage', `Must be 1 to ${MOST_LEVERAGE}`);
  return leverage;
}

export const readHours = (value: unknown, usual: number): number => readPrice('expire_hours', value ?? usual) * HOUR;

export function readTargets(value: unknown): readonly number[] {
  const targets = Array.isArray(value) ? value.map((each) => readPrice('tps', each)) : [];
  if (targets.length < 1 || targets.length > MOST_TARGETS) throw invalidField('tps', `Must hold 1 to ${MOST_TARGETS}`);
  return targets;
}

/** Targets of a plan like "1:2+1:3", which has them as multiples of the risk. */
export function targetsOf(ratios: unknown, { direction, entry, stop }: Pick<Pending, 'direction' | 'entry' | 'stop'>) {
  const parts = String(ratios).split('+');
  const multiples = parts.map((part) => Number(/^1:(\d+(?:\.\d+)?)$/.exec(part.trim())?.[1]));
  if (!multiples.every((multiple) => multiple > 0) || parts.length > MOST_TARGETS)
    throw invalidField('rr', 'Must be like 1:2+1:3');
  const targets = multiples.map((multiple) => entry + signOf(direction) * multiple * Math.abs(entry - stop));
  if (![stop, ...targets].every((price) => price > 0))
    throw refuse(400, 'ZONE_INVALID', {
      id: 'Stop atau target zona ini jatuh di bawah nol.',
      en: 'The stop or a target of this zone falls below zero.',
    });
  return targets;
}

/** Reads a zone that the user installs. Its stop is behind the band, by half the average range of an hour. */
export function readZone(prices: Prices, exchange: string, request: ZoneRequest, { id, at, riskPct }: Making): Pending {
  const pair = pairNamed(String(request.symbol), exchange);
  const direction = toDirection(readChoice('direction', request.direction, SIDES));
  const band = { low: readPrice('zone_low', request.zone_low), high: readPrice('zone_high', request.zone_high) };
  if (band.low >= band.high)
    throw refuse(400, 'ZONE_INVALID', { id: 'Batas zona tidak valid.', en: 'The bounds of the zone are not valid.' });
  const { entry, stop } = entryInBand(direction, band, stopRange(prices, pair, at));
  return {
    id: `zone_${id}`,
    kind: 'zone',
    pair,
    exchange,
    direction,
    tf: readTimeframe(request.tf),
    band,
    bandMode: null,
    entry,
    stop,
    targets: targetsOf(request.rr, { direction, entry, stop }),
    leverage: readLeverage(request.leverage),
    waitsForWick: request.wick_filter === true,
    riskPct,
    madeAt: at,
    expiresAt: at + readHours(request.expire_hours, 48),
  };
}

/** Reads a signal, whether it is sent or only previewed. Refuses levels on the wrong side of the entry. */
export function readSignal(exchange: string, request: SignalPreviewRequest) {
  const pair = pairNamed(String(request.symbol), exchange);
  const direction = toDirection(readChoice('direction', request.direction, SIDES));
  const [entry, stop] = [readPrice('entry', request.entry), readPrice('sl', request.sl)];
  const targets = readTargets(request.tps);
  const side = signOf(direction);
  if ((entry - stop) * side <= 0)
    throw refuse(400, 'SIGNAL_INVALID', {
      id: 'Stop loss ada di sisi yang salah dari entry.',
      en: 'The stop loss is on the wrong side of the entry.',
    });
  if (targets.some((target) => (target - entry) * side <= 0))
    throw refuse(400, 'SIGNAL_INVALID', {
      id: 'Take profit ada di sisi yang salah dari entry.',
      en: 'A take profit is on the wrong side of the entry.',
    });
  return { pair, direction, entry, stop, targets, band: signalBand(request, direction, entry, stop) };
}

/**
 * Price band in which a signal is due: the one that was sent, one around the entry, or one from the entry a quarter of
 * the way to the stop.
 */
function signalBand(request: SignalPreviewRequest, direction: Direction, entry: number, stop: number): Band {
  const { zone_low_override: low, zone_high_override: high } = request;
  if (low !== undefined && high !== undefined) {
    const band = { low: readPrice('zone_low_override', low), high: readPrice('zone_high_override', high) };
    if (band.low >= band.high)
      throw refuse(400, 'ZONE_INVALID', { id: 'Batas zona tidak valid.', en: 'The bounds of the zone are not valid.' });
    return band;
  }
  if (request.band_mode === 'symmetric') {
    const width = (entry * readPrice('tolerance_pct', request.tolerance_pct ?? USUAL_TOLERANCE)) / 100;
    return { low: entry - width, high: entry + width };
  }
  const inner = entry + (stop - entry) / 4;
  return direction === 'long' ? { low: inner, high: entry } : { low: entry, high: inner };
}

/** Reads the orders of a pending signal: one for each entry. */
export function readPendingSignal(
  exchange: string,
  request: ManualSignalRequest,
  make: () => Making,
): readonly Pending[] {
  const entries: unknown = request.split_entries ?? [request.entry];
  if (!Array.isArray(entries) || entries.length < 1 || entries.length > MOST_ENTRIES)
    throw invalidField('split_entries', `Must hold 1 to ${MOST_ENTRIES} prices`);
  const signals = entries.map((entry) => readSignal(exchange, { ...request, entry }));
  const wayOf = ({ entry, stop }: Pick<Pending, 'entry' | 'stop'>) => Math.abs(entry - stop);
  const ways = signals.reduce((sum, each) => sum + wayOf(each), 0);
  return signals.map((signal) => {
    const { id, at, riskPct } = make();
    return {
      ...signal,
      id: `sig_${id}`,
      kind: 'signal',
      exchange,
      tf: readTimeframe(request.tf ?? 'H1'),
      bandMode: request.band_mode ?? 'limit_zone',
      leverage: readLeverage(request.leverage),
      waitsForWick: request.wick_filter === true,
      // The entries share the risk so that each buys the same number of coins, and all together as many as one order in
      // their middle.
      riskPct: (riskPct * wayOf(signal)) / ways,
      madeAt: at,
      expiresAt: at + readHours(request.expire_hours, 8),
    };
  });
}
