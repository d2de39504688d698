/*
 * Turns the closed trades of an account's bots into a report with one entry per bot, totals, and
 * groups by day, hour and reason. The trades of the span are picked once, and both the bot entries
 * and the overall figures are derived from that same list. Hence the totals still cover units that
 * are cut from a bot's own list. Only the lifetime profit and the number of buys are read from
 * elsewhere, the book and the bot's log.
 */
import type { BotUnit, JournalBot, JournalBotsReport } from '#records/journal';
import { toMs, type UnixSeconds } from '#records/units';
import type { Bot } from '#service/world/bots/Bot';
import type { ClosedTrade, CloseReason } from '#service/world/exchange/ClosedTrade';
import type { Account } from '#service/world/exchange/createAccount';
import type { Span } from './journalPeriod';
import { tradesWithin } from './journalSummary';
import { cents, earned, isLoss, isWin, tellBy } from './tellTrades';

/** Number of the latest units per bot that are sent in full. If there are more, time and result of all are sent too. */
const MOST_UNITS = 500;

/** Reasons for closing, as the units of bots name them. */
const REASONS: { readonly [Reason in CloseReason]: string | null } = {
  BOT_TP: 'tp',
  BOT_TRAILING: 'trailing',
  BOT_TIMEOUT: 'cycle_timeout',
  BOT_SL: 'sl',
  BOT_MANUAL: 'manual',
  BOT_STOP: 'stop_close',
  BOT_MAXDD: 'rcb_max_dd',
  BOT_DAILYLOSS: 'rcb_daily_loss',
  LIQUIDATION: 'liquidation',
  GRID_CLOSE: null,
  TP_HIT: null,
  SL_HIT: null,
  MANUAL: null,
  EMERGENCY_CLOSE: null,
};

/**
 * `pnl` already contains fee and funding, which are negative when paid, so subtracting them gives
 * the gross result: 108.75 - (-1.25) - 0 = 110. The type follows the reason for closing and not
 * the kind of bot, so a grid position closed by a stop is a `cycle_close`.
 */
function unitOf({ closedAt, reason, level, exit, position, quantity, pnl, fee, funding }: ClosedTrade): BotUnit {
  return {
    ts: closedAt,
    type: reason === 'GRID_CLOSE' ? 'grid_close' : 'cycle_close',
    reason: REASONS[reason],
    // Clients count the levels of a grid from 1.
    level: level === null ? null : level + 1,
    price: exit.toNumber(),
    avg_entry: position.entry.toNumber(),
    qty: quantity.toNumber(),
    pnl: pnl.toNumber(),
    gross: pnl.minus(fee).minus(funding).toNumber(),
    fee: fee.toNumber(),
    funding: funding.toNumber(),
  };
}

/**
 * Serves a single bot, a day and the whole period alike. `cents` is applied to the sum, not to
 * each trade.
 */
function countsOf(trades: readonly ClosedTrade[]) {
  const [wins, losses] = [trades.filter(isWin), trades.filter(isLoss)];
  return { pnl: cents(earned(trades)), count: trades.length, wins: wins.length, losses: losses.length };
}

/** Everything that grid and DCA bots closed within a period. */
export function botsReport(account: Account, span: Span, offset: UnixSeconds): JournalBotsReport {
  const { bots, book } = account;
  const units = tradesWithin(account, span).filter(({ position }) => position.bot !== undefined);
  // Half-open, so that a fill at the boundary of two adjoining spans is counted in just one of
  // them.
  const isWithin = (at: UnixSeconds) => span.from <= at && at < span.to;

  // Returns a list so that `flatMap` drops bots without a closed unit in the span, even if they
  // bought something in it.
  function botOf(bot: Bot, isGone: boolean): JournalBot[] {
    const own = units.filter(({ position }) => position.bot === bot.id);
    if (own.length === 0) return [];
    const isCut = own.length > MOST_UNITS;
    const buys = bots.log(bot.id).filter((each) => each.type === 'fill' && each.act === 'open' && isWithin(each.at));
    // The lifetime profit ignores the span, while `window` counts all units within it. With 620
    // units, `items` has the last 500, but `window.count` is 620 and `units_compact` has 620
    // pairs. Taking the latest from the end relies on units being sorted from old to new.
    return [
      {
        bot_id: bot.id,
        kind: bot.kind,
        pair: bot.pair.symbol,
        exchange: bot.wallet.exchange,
        status: bot.status,
        deleted: isGone,
        direction: bot.sent.direction,
        created_at: bot.createdAt,
        lifetime_pnl: cents(earned(book.trades().filter(({ position }) => position.bot === bot.id))),
        window: { ...countsOf(own), buy_fills: buys.length },
        items: own.slice(-MOST_UNITS).map(unitOf),
        items_truncated: isCut,
        ...(isCut && { units_compact: own.map(({ closedAt, pnl }) => [closedAt, pnl.toNumber()] as const) }),
      },
    ];
  }

  // The date is shifted by the offset, so its UTC fields show local time. Read it only through UTC
  // methods, as others would add the server's own time zone. With an offset of 7 hours, 20:30 UTC
  // becomes 03:30 of the next day.
  const local = ({ closedAt }: ClosedTrade) => new Date(toMs(closedAt + offset));
  const ofKind = (source: string) => units.filter(({ position }) => position.source === source);
  const [grids, deals] = [ofKind('GRID'), ofKind('DCA')];
  const { pnl, wins, losses } = countsOf(units);
  // `Math.max` and `Math.min` of nothing are infinite, so best and worst are null for a period
  // without units.
  const results = units.map((unit) => unit.pnl.toNumber());
  return {
    bots: [...bots.all().flatMap((bot) => botOf(bot, false)), ...bots.gone().flatMap((bot) => botOf(bot, true))],
    totals: {
      pnl,
      wins,
      losses,
      gross_win: cents(earned(units.filter(isWin))),
      gross_loss: cents(earned(units.filter(isLoss)).abs()),
      best_unit: units.length > 0 ? Math.max(...results) : null,
      worst_unit: units.length > 0 ? Math.min(...results) : null,
      grid_count: grids.length,
      dca_count: deals.length,
      grid_pnl: cents(earned(grids)),
      dca_pnl: cents(earned(deals)),
    },
    units_by_day: tellBy(units, (unit) => local(unit).toISOString().slice(0, 10), countsOf),
    units_by_hour: tellBy(
      units,
      (unit) => `${local(unit).getUTCHours()}`,
      (lot) => cents(earned(lot)),
    ),
    units_by_reason: tellBy(
      units,
      ({ reason }) => reason,
      (lot) => lot.length,
    ),
    approx: false,
  };
}
