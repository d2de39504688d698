import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import type { Direction, Fraction, Percent, TimeframeCode, UnixSeconds } from '#records/units';
import type { Pair } from '#service/prices/pairs';
import type { Wallet } from '#service/world/exchange/OpenPosition';

/**
 * The plan of a bot, and its present state. A record never changes: each event makes a new one. Amounts are plain
 * numbers, in dollars unless something else is said; the account's book has the exact ones.
 */
export type Bot = GridBot | DcaBot;

export type BotStatus = 'pending_activation' | 'running' | 'paused' | 'stopped' | 'terminated';

/** Reason for which a bot traded or was stopped. */
export type BotReason =
  /** A regular trade: a level of the grid, or a buy of a deal. */
  | 'plan'
  | 'tp'
  | 'trailing'
  | 'sl'
  | 'cycle_timeout'
  | 'liquidation'
  | 'rcb_max_dd'
  | 'rcb_daily_loss'
  /** The actions of its owner. */
  | 'manual'
  | 'stop_close'
  | 'terminate';

/** Reason for which a bot stops by itself. */
export type EndReason = 'tp' | 'trailing' | 'sl' | 'liquidation' | 'rcb_max_dd' | 'rcb_daily_loss';

/** Limits of a bot. Null switches one off. */
export interface Brakes {
  /** In percent of a grid's capital, or of the margin in a deal. */
  readonly maxDrawdown: Percent | null;
  /** "close" closes the position too; "pause" and "cancel" leave it open. */
  readonly onDrawdown: 'close' | 'pause' | 'cancel';
  /** Highest loss since midnight UTC, open lots included. */
  readonly dailyLoss: number | null;
  /** Highest margin that it may use. */
  readonly capital: number | null;
}

/** Details of a forced stop: by a limit, a stop loss or a liquidation. */
export interface Halt {
  readonly reason: EndReason;
  readonly at: UnixSeconds;
  /** The loss, and the limit that it has reached, both in `unit`. */
  readonly loss: number;
  readonly limit: number;
  readonly unit: 'usd' | 'percent';
}

/** A buy or short sale that is still open. */
export interface Lot {
  /**
   * For a grid, the gap between two levels in which it was opened: 0 for the lowest, below 0 under the range. For a
   * deal, the number of the averaging order, from 1 on; 0 for all other buys.
   */
  readonly level: number;
  readonly direction: Direction;
  readonly price: number;
  readonly quantity: number;
  readonly at: UnixSeconds;
}

interface Settings {
  readonly pair: Pair;
  readonly wallet: Wallet;
  /** At least 1. A change has to wait until all lots are closed. */
  readonly leverage: number;
  readonly brakes: Brakes;
}

interface State {
  readonly id: string;
  readonly status: BotStatus;
  /** Null again once it continues. */
  readonly haltedBy: Halt | null;
  readonly createdAt: UnixSeconds;
  /** Time from which its running time counts: its deployment or, after a reset, its next activation. */
  readonly begunAt: UnixSeconds;
  /** Time of its last activation. A reset keeps it until the next one. */
  readonly activatedAt: UnixSeconds | null;
  /** Oldest first. */
  readonly lots: readonly Lot[];
  /** Leverage of its open lots. */
  readonly activeLeverage: number;
  /** Time at which it last closed all its lots. */
  readonly idleSince: UnixSeconds | null;
  /** Profit of its closed lots after all costs, in whole cents. An activation sets this, `opened` and `closed` to 0. */
  readonly earned: number;
  readonly opened: number;
  readonly closed: number;
  /**
   * Result from which drawdown and take profit count: at the activation, or at the owner's last restart after a stop or
   * a reached limit. Resuming any other pause keeps it. With a drawdown limit, the best result of a DCA deal.
   */
  readonly from: number;
  /**
   * Number of the present day since 1970, and the result from which its loss counts: at midnight, or at a later such
   * restart. Results include open lots at the market price.
   */
  readonly today: { readonly day: number; readonly from: number };
  /** Best price so far, which a trailing stop follows. */
  readonly best: number | null;
  /**
   * Time of its next action by itself: a buy, or another try after a refusal. A grid opens nothing before. A paused bot
   * has one only if it continues by itself: after its daily loss limit, a limit of its owner or a missing exchange key.
   */
  readonly wakesAt: UnixSeconds | null;
}

export interface GridPlan {
  readonly direction: Direction | 'neutral';
  readonly low: number;
  readonly high: number;
  /** Number of gaps between levels. */
  readonly count: number;
  readonly spacing: 'geometric' | 'arithmetic';
  readonly capital: number;
  /** Factor by which each level buys more coins than the one that the price reaches before it. 1 for equal margins. */
  readonly growth: number;
  /** Distance beyond the range. */
  readonly stopLoss: Fraction | null;
  readonly takeProfit: Fraction | null;
  readonly trailingStop: Fraction | null;
  /** Price at which the grid starts; null to start at once. */
  readonly entryPrice: number | null;
  readonly trailingUp: number;
  readonly trailingDown: number;
  readonly stopFollows: boolean;
  readonly floor: number | null;
}

export interface GridSettings extends Settings {
  readonly kind: 'grid';
  readonly plan: GridPlan;
  /** The settings as they were sent, with later changes. The engine never reads them. */
  readonly sent: GridDeployRequest;
}

export interface GridBot extends GridSettings, State {
  /** For a neutral grid, the level at which longs end and shorts begin. */
  readonly split: number | null;
  /** Number of levels by which it has followed the price up. */
  readonly raised: number;
  /** Direction in which the price has to move to the entry price. Null unless the grid waits for it. */
  readonly armed: 'fall' | 'rise' | null;
}

export interface Ladder {
  readonly count: number;
  /** Margin of the first averaging order. */
  readonly size: number;
  readonly deviation: Percent;
  readonly step: number;
  readonly volume: number;
  /** Distances as multiples of the pair's usual move. They replace the percentages. */
  readonly deviationAtr: number | null;
  readonly stepAtr: number | null;
  readonly atrTimeframe: TimeframeCode;
}

/** Signals that have to confirm a buy. */
export interface SignalFilters {
  readonly ids: readonly string[];
  readonly params: { readonly [filter: string]: unknown };
  readonly timeframe: TimeframeCode;
  readonly needsAll: boolean;
}

export interface DcaPlan {
  readonly direction: Direction;
  /** Margin of each buy. */
  readonly amount: number;
  /** Factor by which it buys more while the price is favourable. */
  readonly dynamic: number | null;
  readonly schedule: 'interval' | 'hybrid' | 'signal' | 'continuous' | 'manual';
  /** Time from one scheduled buy to the next. */
  readonly every: UnixSeconds | null;
  /** Whether `every` is only the pause after a deal. */
  readonly pausesAfterDeal: boolean;
  /** Time of day of a scheduled buy, in seconds after midnight UTC. */
  readonly buyTime: UnixSeconds | null;
  /** Whether it buys as soon as it is activated. */
  readonly isInstant: boolean;
  readonly filters: SignalFilters | null;
  readonly ladder: Ladder | null;
  /** In percent of the average entry. Null if it never takes profit. */
  readonly takeProfit: Percent | null;
  /** Whether the take profit trails: it closes once the price has turned back from its best by `takeProfit`. */
  readonly isTrailing: boolean;
  readonly stopLoss: Percent | null;
  /** Whether a new deal begins after each one. */
  readonly cycles: boolean;
  readonly longestDeal: UnixSeconds | null;
}

export interface DcaSettings extends Settings {
  readonly kind: 'dca';
  readonly plan: DcaPlan;
  /** The settings as they were sent, with later changes. The engine never reads them. */
  readonly sent: DcaDeployRequest;
}

export interface DcaBot extends DcaSettings, State {
  readonly boughtAt: UnixSeconds | null;
  /** Usual move of the pair when the deal began, as a fraction of its price. */
  readonly usualMove: number;
}
