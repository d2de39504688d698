import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import type { Direction, Fraction, Percent, TimeframeCode, UnixSeconds } from '#records/units';
import type { Pair } from '#service/prices/pairs';
import type { Wallet } from '#service/world/exchange/OpenPosition';

/**
 * What a bot is told to do (`plan`), and what has become of it. A bot never changes: whatever happens makes a new
 * record. Amounts are plain numbers here, dollars where nothing else is said; the account's book has the exact ones.
 */
export type Bot = GridBot | DcaBot;

export type BotStatus = 'pending_activation' | 'running' | 'paused' | 'stopped' | 'terminated';

/** Why a bot traded or was stopped, in the words of its events and of the journal. */
export type BotReason =
  /** What it is there for: a level of the grid, a first or further buy of a deal. */
  | 'plan'
  | 'tp'
  | 'trailing'
  | 'sl'
  | 'cycle_timeout'
  | 'liquidation'
  | 'rcb_max_dd'
  | 'rcb_daily_loss'
  /** Its owner's doing. */
  | 'manual'
  | 'stop_close'
  | 'terminate';

/** What makes a bot stop by itself. Without a limit there is none. */
export interface Brakes {
  /** Of the capital of a grid, or of the margin in a deal. */
  readonly maxDrawdown: Percent | null;
  /** "close" ends the position too; "pause" and "cancel" leave it. */
  readonly onDrawdown: 'close' | 'pause' | 'cancel';
  /** Since midnight UTC, open lots included. */
  readonly dailyLoss: number | null;
  /** The most margin that it may bind. */
  readonly capital: number | null;
}

/** What one of the brakes, or a liquidation, has put an end to. */
export interface Halt {
  readonly reason: BotReason;
  readonly at: UnixSeconds;
  /** How much was lost, and where the brake was set, both in this unit. */
  readonly loss: number;
  readonly limit: number;
  readonly unit: 'usd' | 'percent';
}

/** What it bought, or sold short, and still holds. */
export interface Lot {
  /**
   * Of a grid: the gap that it was bought in, 0 for the lowest, below 0 where the grid has followed the price down. Of a
   * deal: the averaging order, from 1 on; 0 for all other buys.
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
  /** At least 1. While it holds something a change waits for the next deal. */
  readonly leverage: number;
  readonly brakes: Brakes;
}

interface State {
  readonly id: string;
  readonly status: BotStatus;
  /** Null again as soon as it goes on. */
  readonly haltedBy: Halt | null;
  readonly createdAt: UnixSeconds;
  readonly activatedAt: UnixSeconds | null;
  /** Oldest first. */
  readonly lots: readonly Lot[];
  /** What its open lots were bought with. */
  readonly activeLeverage: number;
  /** When it last sold all that it held. */
  readonly idleSince: UnixSeconds | null;
  /** What its closed lots earned after all costs, to the cent. This and the next two begin anew with `reset`. */
  readonly earned: number;
  readonly opened: number;
  readonly closed: number;
  /** What its brakes count from: its result when it was started last, or when its deal began. */
  readonly from: number;
  /** The day, counted from 1970, and its result when that began. Results count open lots at the market's price. */
  readonly today: { readonly day: number; readonly result: number };
  /** What a trailing stop follows: the best price since then. */
  readonly best: number | null;
  /**
   * Acts by itself then, and opens nothing before: the first or next buy, or another try after a refusal. A paused bot
   * has it only while a limit of its owner keeps it from buying.
   */
  readonly wakesAt: UnixSeconds | null;
}

export interface GridPlan {
  readonly direction: Direction | 'neutral';
  readonly low: number;
  readonly high: number;
  /** Of the gaps between levels. */
  readonly count: number;
  readonly spacing: 'geometric' | 'arithmetic';
  readonly capital: number;
  /** How much more each level buys than the one above it; 1 for equal shares. */
  readonly growth: number;
  /** Beyond the range. */
  readonly stopLoss: Fraction | null;
  readonly takeProfit: Fraction | null;
  readonly trailingStop: Fraction | null;
  /** Begins when the price comes there. */
  readonly entryPrice: number | null;
  readonly trailingUp: number;
  readonly trailingDown: number;
  readonly stopFollows: boolean;
  readonly floor: number | null;
}

export interface GridSettings extends Settings {
  readonly kind: 'grid';
  readonly plan: GridPlan;
  /** As it was deployed, and edited since. The engine never reads it. */
  readonly sent: GridDeployRequest;
}

export interface GridBot extends GridSettings, State {
  /** Of a neutral one: the level at which its longs end and its shorts begin. */
  readonly split: number | null;
  /** How many levels it has followed the price up. */
  readonly raised: number;
  /** Waits for the price to fall or rise to where it begins. */
  readonly armed: 'fall' | 'rise' | null;
}

export interface Ladder {
  readonly count: number;
  /** Margin of the first further buy. */
  readonly size: number;
  readonly deviation: Percent;
  readonly step: number;
  readonly volume: number;
  /** Distances in multiples of the pair's usual move instead. */
  readonly deviationAtr: number | null;
  readonly stepAtr: number | null;
  readonly atrTimeframe: TimeframeCode;
}

/** Signs that must speak for a buy. */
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
  /** Buys up to so many times as much when it is cheap. */
  readonly dynamic: number | null;
  readonly schedule: 'interval' | 'hybrid' | 'signal' | 'continuous' | 'manual';
  /** From one buy by the clock to the next. */
  readonly every: UnixSeconds | null;
  /** That is how long it rests after a deal, and nothing else. */
  readonly pausesAfterDeal: boolean;
  /** Seconds after midnight UTC. */
  readonly buyTime: UnixSeconds | null;
  /** Buys as soon as it is activated. */
  readonly isInstant: boolean;
  readonly filters: SignalFilters | null;
  readonly ladder: Ladder | null;
  /** Of the average price; null holds on. */
  readonly takeProfit: Percent | null;
  /** Lets the profit run, and sells when the price has turned that far back from its best. */
  readonly isTrailing: boolean;
  readonly stopLoss: Percent | null;
  /** Begins another deal after each. */
  readonly cycles: boolean;
  readonly longestDeal: UnixSeconds | null;
}

export interface DcaSettings extends Settings {
  readonly kind: 'dca';
  readonly plan: DcaPlan;
  /** As it was deployed, and edited since. The engine never reads it. */
  readonly sent: DcaDeployRequest;
}

export interface DcaBot extends DcaSettings, State {
  readonly boughtAt: UnixSeconds | null;
  /** How far the pair usually moved when the deal began, as a share of its price. */
  readonly usualMove: number;
}
