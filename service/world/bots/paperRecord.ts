import type { PaperDcaBot, PaperHistoryItem } from '#records/dcaBots';
import { toFraction } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { BotStatus, DcaBot } from './Bot';
import type { Costs } from './BotDesk';
import { ladderSent } from './dcaRecord';
import { dealOf } from './dealOf';

const STATUSES: { readonly [Status in BotStatus]: string } = {
  pending_activation: 'STOPPED',
  running: 'RUNNING',
  paused: 'PAUSED',
  stopped: 'STOPPED',
  terminated: 'STOPPED',
};

/** What the desk and the lab know of a paper bot. */
export interface PaperResult {
  readonly startEquity: number;
  readonly openResult: number;
  readonly costs: Costs;
}

/** A paper bot as the lab lists it. Unlike live ones it shouts its status. */
export function paperRecord(bot: DcaBot, { startEquity, openResult, costs }: PaperResult): PaperDcaBot {
  const { id, pair, wallet, sent, plan, status, leverage, earned } = bot;
  const { holdings, invested, average, startedAt, nextBuyAt } = dealOf(bot);
  return {
    id,
    pair: pair.symbol,
    exchange: wallet.exchange,
    preset: sent.preset,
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
    schedule_mode: sent.schedule_mode,
    interval_hours: sent.interval_hours,
    interval_minutes: sent.interval_minutes,
    filter_on: plan.filters !== null,
    start_equity: startEquity,
    funding_paid: -costs.funding,
    ...ladderSent(bot),
  };
}

/** Its settings as the history keeps them: exit and brakes are parts of one there, and not percents. */
function settingsOf(bot: DcaBot): NonNullable<PaperHistoryItem['setelan']> {
  const { sent, plan, brakes } = bot;
  const { daily_loss_mode, daily_loss_pct } = sent.breaker;
  const isByShare = daily_loss_mode === 'pct';
  return {
    schedule_mode: sent.schedule_mode,
    interval_minutes: sent.interval_minutes,
    interval_hours: sent.interval_hours,
    buy_size_usd: sent.amount_per_buy,
    buy_size_mode: sent.buy_size_mode,
    dynamic_multiplier: sent.dynamic_multiplier,
    direction: sent.direction,
    leverage: sent.leverage,
    take_profit_pct: sent.take_profit_pct,
    exit_mode: sent.exit_mode,
    exit_value: plan.takeProfit && toFraction(plan.takeProfit),
    stop_loss_pct: sent.stop_loss_pct,
    ...ladderSent(bot),
    so_dev_initial_mode: sent.so_dev_initial_mode,
    so_dev_step_mode: sent.so_dev_step_mode,
    so_atr_initial_mult: sent.so_atr_initial_mult,
    so_atr_step_mult: sent.so_atr_step_mult,
    so_atr_tf: sent.so_atr_tf,
    cycle_mode: sent.cycle_mode,
    max_deal_hours: sent.max_deal_hours,
    signal_filters: sent.signal_filters,
    signal_filter_tf: sent.signal_filter_tf,
    signal_filter_params: sent.signal_filter_params,
    combine_logic: sent.combine_logic,
    preset: sent.preset,
    rcb: {
      max_dd_pct: brakes.maxDrawdown && toFraction(brakes.maxDrawdown),
      daily_loss_usd: isByShare ? null : brakes.dailyLoss,
      daily_loss_pct: isByShare ? toFraction(Number(daily_loss_pct)) : null,
      capital_cap_per_bot: brakes.capital,
    },
  };
}

/** What a paper bot has come to, while it is there or at the moment when it was deleted. */
export function paperHistoryItem(
  bot: DcaBot,
  { startEquity, openResult, costs }: PaperResult,
  deletedAt: number | null,
): PaperHistoryItem {
  const { id, pair, wallet, plan, status, leverage, earned, lots, opened, createdAt } = bot;
  const isDeleted = deletedAt !== null;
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
