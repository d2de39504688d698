/*
 * Converts a DCA bot from the service's record into the object that screens read. `toDcaBot`
 * starts with the shared fields from `toBotCommon`, then adds the schedule, signal filters,
 * averaging orders and the state of the current deal. Optional settings get a default where one
 * exists and null otherwise. Ages are texts fixed at the `now` that was passed in, so they advance
 * only when the record is converted again.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { LadderStep, SignalFilterParams, WireDcaBot } from '#records/dcaBots';
import type { IsoTime, UnixMs } from '#records/units';
import { ageOrNull, type BotCommon, numberOrNaN, toBotCommon } from './BotCommon';

/** A DCA bot in the form that screens use. */
export interface DcaBot extends BotCommon {
  readonly kind: 'dca';
  readonly builderKind: string | null;
  readonly interval: string;
  /**
   * Taken as sent, without parsing; null if missing. The same goes for `intervalMinutes`,
   * `maxDealHours` and `soCount`.
   */
  readonly intervalHours: number | null;
  readonly intervalMinutes: number | null;
  readonly scheduleMode: string;
  readonly firstBuyMode: string;
  readonly buyTimeUtc: string | null;
  /**
   * Empty rather than null when the service sends none, so it can be looped over directly.
   */
  readonly signalFilters: readonly string[];
  readonly signalFilterParams: SignalFilterParams;
  readonly signalFilterTf: string;
  readonly combineLogic: string;
  readonly trendFilterEnabled: boolean;
  readonly buySizeMode: string;
  readonly dynamicMultiplier: number | null;
  /**
   * NaN if missing or unreadable, unlike the nullable figures around it: a bot should always have
   * this one.
   */
  readonly amountPerBuy: number;
  readonly exitMode: string;
  readonly exitValue: number | null;
  readonly cycleMode: boolean;
  readonly maxDealHours: number | null;
  readonly soEnabled: boolean;
  readonly soCount: number | null;
  readonly soSizeUsd: number | null;
  readonly priceDeviationPct: number | null;
  readonly stepScale: number | null;
  readonly volumeScale: number | null;
  /**
   * Defaults to "pct" independently of `soDevStepMode`, so the first distance and the later steps
   * can be in different units.
   */
  readonly soDevInitialMode: string;
  readonly soDevStepMode: string;
  readonly soAtrInitialMult: number | null;
  readonly soAtrStepMult: number | null;
  /**
   * Null unless the service sends an array; an empty array stays empty. The steps themselves are
   * passed on unchanged.
   */
  readonly soLadderLive: readonly LadderStep[] | null;
  readonly buysCount: number;
  readonly avgEntry: number | null;
  readonly holdings: number | null;
  readonly investedUsd: number | null;
  readonly leverageActive: number | null;
  readonly nextBuyAt: IsoTime | null;
  /**
   * The raw time behind `dealAge`. When it is missing, both are null.
   */
  readonly dealStartAt: IsoTime | null;
  readonly dealAge: string | null;
  /**
   * Measured from `idle_since_at`, which is not kept as a field of its own.
   */
  readonly idleAge: string | null;
}

/**
 * The service may send decimals as text, so prices, sizes and factors go through `numberOrNull` or
 * `numberOrNaN`. With `??`, a false or 0 that was sent survives: `max_deal_hours` of 0 stays 0 and
 * doesn't become null.
 */
export const toDcaBot = (wire: WireDcaBot, now: UnixMs): DcaBot => ({
  ...toBotCommon(wire, now),
  kind: 'dca',
  builderKind: wire.builder_kind ?? null,
  interval: wire.interval,
  intervalHours: wire.interval_hours ?? null,
  intervalMinutes: wire.interval_minutes ?? null,
  scheduleMode: wire.schedule_mode ?? 'hybrid',
  firstBuyMode: wire.first_buy_mode ?? 'scheduled',
  buyTimeUtc: wire.buy_time_utc ?? null,
  signalFilters: wire.signal_filters ?? [],
  signalFilterParams: wire.signal_filter_params ?? {},
  signalFilterTf: wire.signal_filter_tf ?? '240',
  combineLogic: wire.combine_logic ?? 'AND',
  trendFilterEnabled: wire.trend_filter_enabled,
  buySizeMode: wire.buy_size_mode ?? 'fixed_usd',
  dynamicMultiplier: numberOrNull(wire.dynamic_multiplier),
  amountPerBuy: numberOrNaN(wire.amount_per_buy),
  exitMode: wire.exit_mode ?? 'hold',
  exitValue: numberOrNull(wire.exit_value),
  cycleMode: wire.cycle_mode ?? false,
  maxDealHours: wire.max_deal_hours ?? null,
  soEnabled: wire.so_enabled ?? false,
  soCount: wire.so_count ?? null,
  soSizeUsd: numberOrNull(wire.so_size_usd),
  priceDeviationPct: numberOrNull(wire.price_deviation_pct),
  stepScale: numberOrNull(wire.step_scale),
  volumeScale: numberOrNull(wire.volume_scale),
  soDevInitialMode: wire.so_dev_initial_mode ?? 'pct',
  soDevStepMode: wire.so_dev_step_mode ?? 'pct',
  soAtrInitialMult: numberOrNull(wire.so_atr_initial_mult),
  soAtrStepMult: numberOrNull(wire.so_atr_step_mult),
  soLadderLive: Array.isArray(wire.so_ladder_live) ? wire.so_ladder_live : null,
  buysCount: wire.buys_count,
  avgEntry: numberOrNull(wire.avg_entry_usd),
  // These may come as text, but are calculated with.
  holdings: numberOrNull(wire.holdings),
  investedUsd: numberOrNull(wire.invested_usd),
  leverageActive: numberOrNull(wire.leverage_active),
  nextBuyAt: wire.next_buy_at,
  dealStartAt: wire.deal_start_at ?? null,
  dealAge: ageOrNull(wire.deal_start_at, now),
  idleAge: ageOrNull(wire.idle_since_at, now),
});
