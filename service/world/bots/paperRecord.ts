/*
 * Builds two records of a paper bot, one of its present state and one for the history. Both take
 * their results from the caller and their status from the same table. The first adds the figures
 * of the open deal, the second the settings and what is known of a deletion.
 */
import type { PaperDcaBot, PaperHistoryItem } from '#records/dcaBots';
import { toFraction } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { BotStatus, DcaBot } from './Bot';
import type { Costs } from './BotDesk';
import { ladderSteps } from './dcaRecord';
import { dealOf } from './dealOf';

/**
 * Three states share STOPPED, so the record alone doesn't tell a bot that awaits activation from a
 * terminated one.
 */
const STATUSES: { readonly [Status in BotStatus]: string } = {
  pending_activation: 'STOPPED',
  running: 'RUNNING',
  paused: 'PAUSED',
  stopped: 'STOPPED',
  terminated: 'STOPPED',
};

/** Results of a paper bot. */
export interface PaperResult {
  readonly startEquity: number;
  readonly openResult: number;
  /**
   * Sent with the sign turned: funding of 3 goes out as -3.
   */
  readonly costs: Costs;
}

/** Record of a paper bot. Unlike that of a live one it has its status in capitals. */
export function paperRecord(bot: DcaBot, { startEquity, openResult, costs }: PaperResult): PaperDcaBot {
  const { id, pair, wallet, sent, plan, status, leverage, earned } = bot;
  const { breaker, ...settings } = sent;
  const { holdings, invested, average, startedAt, nextBuyAt } = dealOf(bot);
  // The settings come first, so the fields after them win where names coincide.
  return {
    ...settings,
    id,
    pair: pair.symbol,
    exchange: wallet.exchange,
    status: STATUSES[status],
    direction: plan.direction,
    leverage,
    total_qty: holdings,
    invested_usd: invested,
    buys_count: bot.lots.length,
    buy_size_usd: plan.amount,
    avg_entry: average,
    deal_start_ts: startedAt,
    unrealized_pnl: openResult,
    realized_pnl: earned,
    next_buy_at: nextBuyAt,
    take_profit_pct: plan.takeProfit && Number(plan.takeProfit),
    filter_on: plan.filters !== null,
    start_equity: startEquity,
    funding_paid: -costs.funding,
    so_ladder_live: ladderSteps(bot),
  };
}

/** Settings of a bot for the history. Exit and limits are fractions there, not percentages. */
function settingsOf(bot: DcaBot): NonNullable<PaperHistoryItem['setelan']> {
  const { sent, plan, brakes } = bot;
  const { breaker, ...settings } = sent;
  // Only one form of the daily limit is filled in: the share in `pct` mode, otherwise the amount,
  // with null for the other.
  const isByShare = breaker.daily_loss_mode === 'pct';
  return {
    ...settings,
    buy_size_usd: sent.amount_per_buy,
    exit_value: plan.takeProfit && toFraction(plan.takeProfit),
    rcb: {
      max_dd_pct: brakes.maxDrawdown && toFraction(brakes.maxDrawdown),
      daily_loss_usd: isByShare ? null : brakes.dailyLoss,
      daily_loss_pct: isByShare ? toFraction(Number(breaker.daily_loss_pct)) : null,
      capital_cap_per_bot: brakes.capital,
    },
  };
}

/** History entry of a paper bot, with its present results or those at the time of its deletion. */
export function paperHistoryItem(
  bot: DcaBot,
  { startEquity, openResult, costs }: PaperResult,
  deletedAt: number | null,
): PaperHistoryItem {
  // `beli` takes the bot's own count `opened`, whereas `buys_count` in the other record is the
  // number of lots held now.
  const { id, pair, wallet, plan, status, leverage, earned, lots, opened, createdAt } = bot;
  const isDeleted = deletedAt !== null;
  // True only for a bot deleted with open lots. One that still exists gets false and no open
  // result here, even while it holds lots.
  const isHolding = isDeleted && lots.length > 0;
  return {
    bot_id: id,
    pair: pair.symbol,
    exchange: wallet.exchange,
    leverage,
    direction: plan.direction,
    status: STATUSES[status],
    sumber: isDeleted ? 'dihapus' : 'aktif',
    punya_posisi: isHolding,
    realized_net: earned,
    start_equity: startEquity,
    beli: opened,
    created_at: isoTime(createdAt),
    ended_at: isDeleted ? isoTime(deletedAt) : null,
    fee_paid: -costs.fee,
    funding_paid: -costs.funding,
    unrealized_saat_hapus: isHolding ? openResult : null,
    take_profit_pct: plan.takeProfit && Number(plan.takeProfit),
    buy_size_usd: plan.amount,
    setelan: settingsOf(bot),
  };
}
