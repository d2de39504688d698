/*
 * Describes the trading journal: reports over a period, the trades and bot closes behind them, and
 * what the user writes about both. The summary, log, bot report and export share a query of
 * period, day and time zone, so their figures belong together only if asked for with the same
 * values. Notes, reviews and playbooks are patched in part: a request contains just the fields
 * that change. Pictures hang on a playbook or a trade review and are sent as form data, not JSON.
 */
import type { Empty, Unread } from './operation';
import type { BalanceSlot, DayText, IsoTime, Numeric, Percent, TradeSide, UnixSeconds } from './units';

/** A closed trade, or an open one: `outcome` tells. */
export interface JournalTrade extends TargetResults {
  readonly id: string;
  /** Text to show: "14:05" in the log of a day, "03-01 14:05" in longer ones. */
  readonly time: string;
  readonly pair: string;
  readonly base: string;
  readonly side: TradeSide;
  readonly source: string | null;
  readonly entry_method: string | null;
  readonly setup: string | null;
  readonly tf: string | null;
  readonly entry: number;
  /**
   * Null while there is no exit, as in a trade that is still open; check before calculating with
   * it.
   */
  readonly exit: number | null;
  readonly fill_entry: number | null;
  readonly fill_exit: number | null;
  /** Net of fees and funding. */
  readonly pnl: number;
  /**
   * The two parts below are already contained in `pnl`, so take them out to get the result before
   * costs: a `pnl` of 10 with a fee of -1 and funding of -0.5 comes to 10 + 1 + 0.5 = 11.5. With
   * null in either part it can't be worked out.
   */
  readonly pnl_pct: Percent | null;
  /** Part of `pnl` that fees for opening and closing made up: negative, or null if unknown. */
  readonly pnl_fee: number | null;
  /** Part of `pnl` that funding made up: negative if paid, null if unknown. */
  readonly pnl_funding: number | null;
  /**
   * By the usual definition the result divided by the amount risked: a profit of 30 on a risk of
   * 10 is 3, a full loss is -1.
   */
  readonly r_multiple: number | null;
  readonly rr: number | null;
  readonly rr_net: number | null;
  readonly outcome: string;
  readonly qty: number;
  readonly sl: number | null;
  readonly close_reason: string | null;
  readonly be_moved: boolean;
  readonly duration_min: number;
  readonly risk_pct_equity: Percent | null;
  readonly risk_usdt: number | null;
  readonly equity_at_entry: number | null;
  readonly trend: string | null;
  readonly confluence: Numeric | string | null;
  readonly atr: number | null;
  readonly exchange: string;
  readonly playbook_id: string | null;
  readonly playbook_name: string | null;
  readonly custom_tags: readonly string[];
}

/** The three take profits and their results: `tp1`, `tp1_closed`, `tp1_close_price` … */
type TargetResults = { readonly [Level in 'tp1' | 'tp2' | 'tp3']: number | null } & {
  /**
   * The `as` clause builds new names from the level, so 'tp1' yields `tp1_closed`. Adding a level
   * means adding it in all three parts of this type, or the fields no longer match up.
   */
  readonly [Level in 'tp1' | 'tp2' | 'tp3' as `${Level}_closed`]: boolean;
} & { readonly [Level in 'tp1' | 'tp2' | 'tp3' as `${Level}_close_price`]: number | null };

type PnlByKey = { readonly [key: string]: number };

export interface JournalGroup {
  readonly pnl_usd: number;
  readonly count: number;
  readonly wins: number;
  readonly losses: number;
  /** Months with trades, 1 to 12. */
  readonly months?: readonly number[];
}

/** Results of one trade source; `wr` is the win rate. */
export interface SourceStats extends JournalGroup {
  /**
   * Null means no rate, which isn't 0: a group with losses only has a rate of 0, while 3 wins and
   * 1 loss make 75 %.
   */
  readonly wr: Percent | null;
}

/**
 * Much like `JournalGroup` under other names, `pnl` for `pnl_usd` and `trades` for `count`, so one
 * can't stand in for the other.
 */
export interface DayFigures {
  readonly pnl: number;
  readonly trades: number;
  readonly wins: number;
  readonly losses: number;
}

export interface PlaybookGroup extends JournalGroup {
  readonly name: string;
  readonly target_r: number | null;
  readonly avg_r: number | null;
}

export interface CapitalTotals {
  readonly modal?: number | null;
  readonly equity_now?: number | null;
  readonly real_pnl?: number | null;
  readonly roi_pct?: Percent | null;
  readonly net_deposit?: number | null;
}

/**
 * Exchange and slot together tell rows apart; `POST /journal/capital/reset` needs both, so a row
 * without a slot can't be passed on as it is.
 */
export interface CapitalRow extends CapitalTotals {
  readonly exchange: string;
  readonly slot?: BalanceSlot;
  readonly baseline_date?: IsoTime | null;
  /** False when the exchange doesn't report deposits and withdrawals. */
  readonly flows_supported?: boolean | null;
}

/**
 * Holds no wording: the text of an item has to be looked up by its `id`.
 */
export interface ChecklistItem {
  readonly id: string;
  readonly checked: boolean;
  readonly checked_at: IsoTime | null;
}

/** The report of a period. Figures that the service can't work out are missing. */
export interface JournalSummary {
  readonly account: 'all' | 'bot' | 'manual';
  readonly pnl_usd: number;
  readonly pnl_pct?: Percent | null;
  readonly pct_tracked_from?: DayText | null;
  readonly bot_pnl_approx?: boolean;
  readonly wins: number;
  readonly losses: number;
  readonly trades_total: number;
  readonly win_rate?: Percent | null;
  readonly best_trade?: number | null;
  readonly worst_trade?: number | null;
  readonly avg_rr?: number | null;
  /**
   * By the usual definition, gross wins of 300 against gross losses of 100 give a factor of 3.
   * Without losses there is nothing to divide by, so be ready for a null or missing value.
   */
  readonly profit_factor?: number | null;
  readonly gross_win?: number | null;
  readonly gross_loss?: number | null;
  /**
   * Usually the average result per trade: with 40 % wins averaging 50 and 60 % losses averaging
   * 20, it is 0.4 × 50 - 0.6 × 20 = 8.
   */
  readonly expectancy?: number | null;
  readonly avg_win?: number | null;
  readonly avg_loss?: number | null;
  readonly max_dd_intraday?: Percent | null;
  readonly max_drawdown_pct?: Percent | null;
  readonly max_dd_since?: DayText | null;
  readonly longest_winning_streak?: number | null;
  readonly longest_losing_streak?: number | null;
  readonly months?: readonly { readonly month: string; readonly pnl: number | null }[];
  readonly by_source?: PnlByKey;
  readonly by_source_stats?: { readonly [source: string]: SourceStats };
  readonly by_entry_method?: PnlByKey;
  readonly by_setup?: PnlByKey;
  readonly by_close_reason?: { readonly [code: string]: number };
  readonly by_custom_tag?: { readonly [tag: string]: JournalGroup };
  readonly by_playbook?: { readonly [id: string]: PlaybookGroup };
  readonly by_day?: { readonly [day: DayText]: DayFigures };
  /**
   * Keys of an object are text, so a loop gets each hour as a string and has to convert it before
   * calculating with it.
   */
  readonly by_hour?: PnlByKey;
  readonly best_day?: DayText | null;
  readonly best_day_pnl?: number | null;
  readonly worst_day?: DayText | null;
  readonly worst_day_pnl?: number | null;
  readonly pretrading_checklist?: readonly ChecklistItem[];
  readonly capital_rows?: readonly CapitalRow[];
  readonly capital_total?: CapitalTotals;
  readonly capital_total_all?: CapitalTotals;
  /**
   * The fields ending in `_period` mirror the ones above for the period asked for; don't mix rows
   * of one set with totals of the other.
   */
  readonly capital_rows_period?: readonly CapitalRow[];
  readonly capital_total_period?: CapitalTotals;
  readonly capital_total_all_period?: CapitalTotals;
  readonly capital_registered_at?: IsoTime | null;
  readonly capital_period_partial_since?: DayText | null;
  readonly trailing_bot_balances?: { readonly [exchange: string]: Numeric };
}

/** One close by a bot, with its result. */
export interface BotUnit {
  /**
   * Seconds, whereas `Date` takes milliseconds: 1700000000 becomes `new Date(1700000000 * 1000)`.
   */
  readonly ts: UnixSeconds;
  readonly type: string;
  readonly reason: string | null;
  readonly level?: number | null;
  readonly price?: number | null;
  readonly avg_entry?: number | null;
  readonly qty?: number | null;
  readonly pnl: number;
  readonly gross?: number | null;
  readonly fee?: number | null;
  readonly funding?: number | null;
}

export interface JournalBot {
  readonly bot_id: string;
  readonly kind: 'grid' | 'dca';
  readonly pair: string;
  readonly exchange: string;
  readonly status: string;
  readonly deleted: boolean;
  readonly direction: string | null;
  readonly created_at: UnixSeconds;
  readonly lifetime_pnl: number | null;
  /**
   * Figures for the period asked for, in contrast to `lifetime_pnl`; they can be read without
   * adding up `items`.
   */
  readonly window: {
    readonly count: number;
    readonly wins: number;
    readonly losses: number;
    readonly pnl: number;
    readonly buy_fills: number;
  };
  /**
   * May be cut short, which `items_truncated` reports; sums over this list are then incomplete,
   * and `units_compact` has what they need.
   */
  readonly items: readonly BotUnit[];
  /** Time and PnL of every unit, present when `items` is truncated. */
  readonly units_compact?: readonly (readonly [UnixSeconds, number])[];
  readonly items_truncated?: boolean;
}

type DayUnits = {
  readonly pnl: number;
  readonly count: number;
  readonly wins: number;
  readonly losses: number;
};

export interface JournalBotsReport {
  readonly bots: readonly JournalBot[];
  readonly totals: {
    readonly pnl: number;
    readonly wins: number;
    readonly losses: number;
    readonly gross_win: number;
    readonly gross_loss: number;
    readonly best_unit: number | null;
    readonly worst_unit: number | null;
    readonly grid_count: number;
    readonly dca_count: number;
    readonly grid_pnl: number;
    readonly dca_pnl: number;
  };
  /** By day in the user's time zone, units missing in `items` included. Older services don't send it. */
  readonly units_by_day?: { readonly [day: DayText]: DayUnits };
  readonly units_by_hour?: PnlByKey;
  readonly units_by_reason?: { readonly [reason: string]: number };
  readonly approx: boolean;
}

export interface JournalHeatmap {
  /** January to December; `wr` is the win rate. */
  readonly months: readonly {
    readonly month: string;
    /**
     * Null is not the same as a month that ended at 0, so keep the two apart when drawing or
     * adding up.
     */
    readonly pnl: number | null;
    readonly trades: number;
    readonly wr: Percent | null;
  }[];
  readonly pnl_usd: number;
  readonly pnl_pct?: Percent | null;
  readonly wins: number;
  readonly losses: number;
  readonly win_rate?: Percent | null;
  readonly max_drawdown_pct?: Percent | null;
  readonly longest_winning_streak?: number | null;
  readonly longest_losing_streak?: number | null;
  readonly best_month?: string | null;
  readonly worst_month?: string | null;
  readonly bot_pnl_approx?: boolean;
  readonly pct_tracked_from?: DayText | null;
}

export interface Reflection {
  readonly mood_pre?: string | null;
  readonly mood_intra?: string | null;
  readonly mood_post?: string | null;
  readonly what_worked?: string | null;
  readonly what_didnt?: string | null;
  readonly lesson?: string | null;
  readonly tomorrow_plan?: string | null;
  readonly pretrading_checklist?: readonly ChecklistItem[];
}

export interface JournalNote {
  readonly text: string;
  /**
   * Null when there is no reflection, so read its fields with `?.`.
   */
  readonly structured: Reflection | null;
  readonly updated_at: IsoTime | null;
}

/** Contains only what is being saved; the other field stays as it is. */
export type JournalNotePatch = Partial<Pick<JournalNote, 'text' | 'structured'>>;

export interface TradeReview {
  /**
   * Null means that the question has no answer yet, which isn't the same as 'no'.
   */
  readonly plan_followed: 'yes' | 'partial' | 'no' | null;
  readonly mistake_tags: readonly string[];
  readonly custom_tags: readonly string[];
  readonly playbook_id: string | null;
  readonly lesson: string;
  readonly updated_at: IsoTime | null;
}

export interface JournalTag {
  readonly id: string;
  readonly name: string;
}

export interface Playbook {
  readonly id: string;
  readonly name: string;
  readonly thesis: string;
  readonly criteria: readonly { readonly key: string; readonly label: string }[];
  readonly target_r: number | null;
  readonly target_win_rate: Percent | null;
  /**
   * The DELETE call leads to 'archived' and doesn't remove the playbook, so a list can still
   * contain such entries.
   */
  readonly status: 'draft' | 'active' | 'archived';
}

/**
 * A new playbook has no id before the service answers, and a change names it in the path; the
 * PATCH body makes the remaining fields optional.
 */
export type PlaybookRequest = Omit<Playbook, 'id'>;

export type CaptureMoment = 'entry' | 'exit' | 'mid' | 'other';

/** A picture attached to a playbook or a trade review. */
export interface JournalAttachment {
  readonly id: string;
  /** Path on the service. */
  readonly url: string;
  readonly original_filename: string;
  readonly caption?: string | null;
  /** Only for pictures of a trade review. */
  readonly capture_moment?: CaptureMoment | null;
}

/**
 * Allows a check before uploading: one more picture fits if `count` is below `max_count` and
 * `total_bytes` plus the file's size stays within `max_bytes`. With 9 of 10 pictures and 48 of 50
 * MB used, a file of 3 MB is too large.
 */
export interface AttachmentUsage {
  readonly count: number;
  readonly max_count: number;
  readonly total_bytes: number;
  readonly max_bytes: number;
}

/** A message from the service's operators to every user. */
export interface Broadcast {
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly level: string;
  readonly dismissible: boolean;
}

/** `date` is a day in the user's time zone; `tz_offset_min` is that zone, in minutes east of UTC. */
interface PeriodQuery {
  readonly period: string;
  readonly date?: DayText;
  /**
   * UTC+7 is 420. `Date.prototype.getTimezoneOffset()` has the opposite sign and returns -420
   * there, so negate it; otherwise trades can land on the wrong day.
   */
  readonly tz_offset_min: number;
}

type Attachments = { readonly attachments: readonly JournalAttachment[] };

export interface JournalOperations {
  'GET /journal/summary': { answer: JournalSummary; query: PeriodQuery & { readonly account?: string } };
  'GET /journal/log': { answer: { readonly entries: readonly JournalTrade[] }; query: PeriodQuery };
  'GET /journal/bots': { answer: JournalBotsReport; query: PeriodQuery };
  'GET /journal/heatmap': {
    answer: JournalHeatmap;
    /**
     * A year instead of a period, yet the offset is still needed: a trade at 20:00 UTC on 31
     * December belongs to the next year at UTC+7.
     */
    query: { readonly year: number; readonly tz_offset_min: number };
  };
  /** A CSV file. */
  'GET /journal/export': { answer: Empty; query: PeriodQuery };
  'POST /journal/capital/reset': {
    answer: Unread;
    body: { readonly exchange: string; readonly slot: BalanceSlot };
  };
  'GET /journal/notes/{date}': { answer: JournalNote };
  'PATCH /journal/notes/{date}': { answer: JournalNote; body: JournalNotePatch };
  'GET /journal/trade-review/{id}': { answer: TradeReview };
  'PATCH /journal/trade-review/{id}': { answer: Unread; body: Partial<Omit<TradeReview, 'updated_at'>> };
  'GET /journal/tags': {
    answer: { readonly tags: readonly JournalTag[] };
    query: { readonly include_archived: boolean };
  };
  'POST /journal/tags': { answer: JournalTag; body: { readonly name: string } };
  'GET /journal/playbooks': {
    answer: { readonly playbooks: readonly Playbook[] };
    query: { readonly status?: string };
  };
  'GET /journal/playbooks/picker': {
    answer: { readonly items: readonly Pick<Playbook, 'id' | 'name' | 'target_r'>[] };
  };
  'POST /journal/playbooks': { answer: Playbook; body: PlaybookRequest };
  'PATCH /journal/playbooks/{id}': { answer: Unread; body: Partial<PlaybookRequest> };
  /** Archives the playbook. */
  'DELETE /journal/playbooks/{id}': { answer: Unread };
  'GET /journal/attachments/usage': { answer: AttachmentUsage };
  /** The image file. */
  'GET /journal/attachments/{id}': { answer: Empty };
  'GET /journal/playbooks/{id}/attachments': { answer: Attachments };
  'POST /journal/playbooks/{id}/attachments': {
    answer: Unread;
    form: { readonly file: File; readonly caption?: string };
  };
  'PATCH /journal/playbooks/{id}/attachments/{attachmentId}': {
    answer: Unread;
    /**
     * Null and missing differ: JSON carries a null caption to the service, while a missing one
     * isn't sent.
     */
    body: { readonly caption?: string | null };
  };
  'DELETE /journal/playbooks/{id}/attachments/{attachmentId}': { answer: Unread };
  'GET /journal/trade-reviews/{id}/attachments': { answer: Attachments };
  'POST /journal/trade-reviews/{id}/attachments': {
    answer: Unread;
    form: { readonly file: File; readonly caption?: string; readonly capture_moment?: CaptureMoment };
  };
  'PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}': {
    answer: Unread;
    body: { readonly caption?: string | null; readonly capture_moment?: CaptureMoment | null };
  };
  'DELETE /journal/trade-reviews/{id}/attachments/{attachmentId}': { answer: Unread };
  'GET /journal/broadcast-banner/active': { answer: Broadcast | null };
}
