/*
 * Turns the untyped `ringkas` part of a notice's `meta` into the typed results of a day. Nested
 * objects and lists pass through `partOf` and `listOf`, so a missing one reads as empty instead of
 * throwing. The version, at least one usable balance and both trade figures are required, and
 * without them the whole result is null. The other parts are judged one by one and can be absent
 * on their own.
 */
import { isObject } from '#base/jsonText';
import { parseSummaryTotals, type SummaryTotals, summaryFigure } from '#core/format/dailySummary';
import type { InboxItem } from '#records/notifications';
import type { DayText } from '#records/units';

interface SummaryBalance {
  readonly slot: string;
  readonly usdt: number;
  /** Number of wallets in this balance. */
  readonly n: number | undefined;
  readonly venues: readonly string[];
}

/** Results of a day, as the morning's notice reports them. Incomplete parts are left out. */
export interface DailySummary {
  readonly saldo: readonly SummaryBalance[];
  readonly trade: {
    readonly auto: SummaryTotals | null;
    readonly manual: SummaryTotals | null;
    readonly total_pnl: number;
    readonly total_closed: number;
  };
  readonly hari: DayText | undefined;
  readonly total: { readonly usdt: number; readonly unrealized: number; readonly takTerbaca: number } | null;
  readonly bot: { readonly running: number; readonly margin: number; readonly upnl: number } | null;
}

const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);
const partOf = (value: unknown) => (isObject(value) ? value : {});

/**
 * Returns a list of one or none, so that `flatMap` in `parseDailySummary` drops an entry without a
 * slot or a readable amount.
 */
function parseBalance(entry: unknown): readonly SummaryBalance[] {
  const { slot, usdt, n, venues } = partOf(entry);
  const balance = summaryFigure(usdt);
  if (typeof slot !== 'string' || balance === undefined) return [];
  // Blank names and values that aren't text are dropped: `['bybit', ' ', 5]` leaves `['bybit']`.
  // The names that stay aren't trimmed.
  const names = listOf(venues).filter((venue) => typeof venue === 'string' && venue.trim() !== '');
  return [{ slot, usdt: balance, n: summaryFigure(n), venues: names.map(String) }];
}

/**
 * Both amounts are needed for a total, while a missing `tak_terbaca` counts as 0 and doesn't
 * discard it.
 */
function parseTotal(part: unknown): DailySummary['total'] {
  const { usdt, unrealized, tak_terbaca } = partOf(part);
  const [balance, pnl] = [summaryFigure(usdt), summaryFigure(unrealized)];
  if (balance === undefined || pnl === undefined) return null;
  return { usdt: balance, unrealized: pnl, takTerbaca: summaryFigure(tak_terbaca) ?? 0 };
}

/**
 * All three figures or none: a single unreadable one makes the whole part null.
 */
function parseBots(part: unknown): DailySummary['bot'] {
  const bots = partOf(part);
  const [running, margin, upnl] = [summaryFigure(bots.running), summaryFigure(bots.margin), summaryFigure(bots.upnl)];
  return running === undefined || margin === undefined || upnl === undefined ? null : { running, margin, upnl };
}

/** Null for a notice that is no summary, or has an unknown format. */
export function parseDailySummary(meta: InboxItem['meta']): DailySummary | null {
  const summary = partOf(meta?.ringkas);
  const saldo = listOf(summary.saldo).flatMap(parseBalance);
  const trade = partOf(summary.trade);
  const [total_pnl, total_closed] = [summaryFigure(trade.total_pnl), summaryFigure(trade.total_closed)];
  // Only the number 1 passes as version, not the text "1". The list of balances is also empty if
  // each of its entries was dropped.
  if (summary.v !== 1 || saldo.length === 0 || total_pnl === undefined || total_closed === undefined) return null;
  return {
    saldo,
    trade: { auto: parseSummaryTotals(trade.auto), manual: parseSummaryTotals(trade.manual), total_pnl, total_closed },
    hari: typeof summary.hari === 'string' ? summary.hari : undefined,
    total: parseTotal(summary.total),
    bot: parseBots(summary.bot),
  };
}
