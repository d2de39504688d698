/*
 * Turns the fields that grid and DCA bots share from the service's form into the one that screens
 * use. `toGridBot` and `toDcaBot` spread the result of `toBotCommon` into their own objects and
 * read their remaining figures with the same helpers. The current time is passed in, so all ages
 * of one bot are measured from the same moment.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { ExchangeBlock, WireBot } from '#records/bots';
import type { IsoTime, KeySlot, UnixMs } from '#records/units';
import { formatRuntime } from './formatRuntime';
import { pairToBase } from './pairToBase';

/** Fields that all bots have. A missing figure is NaN if the service should always send it, otherwise null. */
export interface BotCommon {
  /**
   * Null also for a slot name other than the two known ones.
   */
  readonly accountSlot: KeySlot | null;
  readonly id: string;
  readonly pair: string;
  /** The pair's coin: BTC. */
  readonly base: string;
  readonly exchange: string;
  readonly preset: string;
  readonly status: string;
  readonly direction: string;
  readonly leverage: number | null;
  /**
   * NaN keeps a missing figure apart from a real 0. It spreads through sums and makes comparisons
   * false, so check for it before calculating.
   */
  readonly pnlReal: number;
  readonly pnlUnreal: number;
  readonly stopLossPct: number | null;
  readonly takeProfitPct: number | null;
  readonly maxDdPct: number;
  readonly maxDdAction: string;
  readonly dailyLossLimit: number;
  readonly dailyLossMode: string;
  readonly dailyLossPct: number | null;
  readonly capitalLock: number;
  readonly exchangeBlock: ExchangeBlock | null;
  readonly createdAt: IsoTime;
  /** Age of the bot as text: "1d 2h". */
  readonly runtime: string;
}

/** Reads a figure that the service should always send. */
export const numberOrNaN = (value: unknown): number => numberOrNull(value) ?? Number.NaN;

/**
 * Null for a missing or empty time, so `formatRuntime` is called only when there is one.
 */
export const ageOrNull = (time: IsoTime | null | undefined, now: UnixMs): string | null =>
  time ? formatRuntime(time, now) : null;

const slotOf = (slot: string | null | undefined): KeySlot | null =>
  slot === 'bot' || slot === 'single_or_manual' ? slot : null;

/**
 * The defaults replace null and undefined only; an empty text or a 0 from the service is kept.
 */
export const toBotCommon = (wire: WireBot, now: UnixMs): BotCommon => ({
  accountSlot: slotOf(wire.account_slot),
  id: wire.id,
  pair: wire.pair,
  base: pairToBase(wire.pair ?? ''),
  exchange: wire.exchange,
  preset: wire.preset,
  status: wire.status,
  direction: wire.direction ?? 'long',
  leverage: wire.leverage ?? null,
  pnlReal: numberOrNaN(wire.realized_pnl_usd),
  pnlUnreal: numberOrNaN(wire.unrealized_pnl_usd),
  stopLossPct: numberOrNull(wire.stop_loss_pct),
  takeProfitPct: numberOrNull(wire.take_profit_pct),
  maxDdPct: numberOrNaN(wire.max_dd_pct),
  maxDdAction: wire.max_dd_action ?? 'close',
  dailyLossLimit: numberOrNaN(wire.daily_loss_limit),
  dailyLossMode: wire.daily_loss_mode ?? 'usd',
  dailyLossPct: numberOrNull(wire.daily_loss_pct),
  capitalLock: numberOrNaN(wire.capital_lock),
  exchangeBlock: wire.exchange_block ?? null,
  createdAt: wire.created_at,
  runtime: formatRuntime(wire.created_at, now),
});
