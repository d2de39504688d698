/*
 * Converts a grid bot from the service's record into the object that screens read. `toGridBot`
 * takes the shared fields from `toBotCommon` and adds the range, the orders and lots, and the
 * trailing and entry settings. Figures that should always be there become NaN when missing, the
 * others null.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { OpenLot, RestingOrder, WireGridBot } from '#records/gridBots';
import type { TimeframeCode, UnixMs } from '#records/units';
import { ageOrNull, type BotCommon, numberOrNaN, toBotCommon } from './BotCommon';

/** A grid bot in the form that screens use. */
export interface GridBot extends BotCommon {
  readonly kind: 'grid';
  /**
   * Both ends of the range are NaN if missing or unreadable, so a comparison with a price is then
   * false.
   */
  readonly lowRange: number;
  readonly highRange: number;
  readonly gridCount: number;
  readonly capital: number;
  /**
   * Null means that the service sent no list; an empty list means that it sent one without lots.
   */
  readonly openLots: readonly OpenLot[] | null;
  readonly trades: number;
  /**
   * Counted from `activated_at`, whereas `runtime` counts from the bot's creation. Null without an
   * activation time.
   */
  readonly activeAge: string | null;
  readonly ddPct: number | null;
  readonly dailyLossNow: number | null;
  /**
   * Comes from its own field and isn't counted from `restingOrders`, so one can be null while the
   * other is known.
   */
  readonly restingCount: number | null;
  readonly restingOrders: readonly RestingOrder[] | null;
  readonly avgEntryUsd: number | null;
  readonly avgEntryShortUsd: number | null;
  readonly entryArmed: boolean;
  readonly entryTriggerPrice: number | null;
  readonly tf: TimeframeCode;
  readonly allocationMode: string;
  readonly allocationMultiplier: number | null;
  readonly gridSpacingMode: string;
  readonly trailingStopPct: number | null;
  readonly trailingUpLevels: number | null;
  readonly trailingDownLevels: number | null;
  readonly trailingDownSlMode: string | null;
  readonly trailingDownFloorPrice: number | null;
  readonly neutralSplitIdx: number | null;
  /**
   * Typed by the service's record, so it follows changes there; a missing value becomes null.
   */
  readonly slFollowCurrent: WireGridBot['sl_follow_current'] | null;
}

export const toGridBot = (wire: WireGridBot, now: UnixMs): GridBot => ({
  ...toBotCommon(wire, now),
  kind: 'grid',
  lowRange: numberOrNaN(wire.range_low),
  highRange: numberOrNaN(wire.range_high),
  gridCount: wire.grid_count,
  capital: numberOrNaN(wire.capital_usd),
  openLots: wire.open_lots ?? null,
  trades: wire.fills_count,
  activeAge: ageOrNull(wire.activated_at, now),
  ddPct: numberOrNull(wire.dd_pct),
  dailyLossNow: numberOrNull(wire.daily_loss_now),
  restingCount: wire.resting_count ?? null,
  restingOrders: Array.isArray(wire.resting_orders) ? wire.resting_orders : null,
  avgEntryUsd: numberOrNull(wire.avg_entry_usd),
  avgEntryShortUsd: numberOrNull(wire.avg_entry_short_usd),
  entryArmed: wire.entry_armed ?? false,
  entryTriggerPrice: numberOrNull(wire.entry_trigger_price),
  tf: wire.tf ?? '60',
  allocationMode: wire.allocation_mode ?? 'equal',
  allocationMultiplier: numberOrNull(wire.allocation_multiplier),
  gridSpacingMode: wire.grid_spacing_mode ?? 'geometric',
  trailingStopPct: numberOrNull(wire.trailing_stop_pct),
  trailingUpLevels: numberOrNull(wire.trailing_up_levels),
  trailingDownLevels: numberOrNull(wire.trailing_down_levels),
  trailingDownSlMode: wire.trailing_down_sl_mode ?? null,
  trailingDownFloorPrice: numberOrNull(wire.trailing_down_floor_price),
  neutralSplitIdx: wire.neutral_split_idx ?? null,
  slFollowCurrent: wire.sl_follow_current ?? null,
});
