/*
 * Condenses a backtest into the figures and series of a job's result. The fills are picked from
 * the log first, because the capital of a DCA bot depends on them. That capital then underlies the
 * percentages, the drawdown and the equity series, while the profit joins what closed lots earned
 * with the result of open ones.
 */
import { DAY } from '#base/durations';
import { roundDecimal } from '#base/roundDecimal';
import type { BacktestJob } from '#records/bots';
import type { Bot, BotReason } from './Bot';
import type { BotFill } from './BotDesk';
import type { Backtest } from './backtest';
import { averageEntry } from './botRecord';
import { mostMargin } from './createBotRunner';

/**
 * A reason without an entry here, such as `trailing`, is reported under its own name.
 */
const STOPS: { readonly [Reason in BotReason]?: string } = {
  sl: 'stop_loss',
  tp: 'take_profit',
  rcb_max_dd: 'max_dd',
  rcb_daily_loss: 'daily_loss',
  liquidation: 'liquidation',
};

const cents = (amount: number) => roundDecimal(amount, 2);

/** Largest drawdown from the highest equity so far, as a fraction. */
function deepestFall(course: Backtest['course'], capital: number): number {
  // The best result starts at 0, so an early loss counts against the bare capital: 100 lost of
  // 1000 gives 0.1.
  let [best, deepest] = [0, 0];
  for (const { result } of course) {
    best = Math.max(best, result);
    deepest = Math.max(deepest, (best - result) / (capital + best));
  }
  return deepest;
}

/** Highest margin that a bot can need or has used. Scheduled buys go on after the last averaging order. */
function capitalOf(bot: Bot, fills: readonly BotFill[]): number {
  if (bot.kind === 'grid') return bot.plan.capital;
  let [bound, most] = [0, mostMargin(bot)];
  for (const { act, price, quantity } of fills) {
    // A sale counts as freeing all margin. At leverage 2, buys worth 1000 and 600 bind 500 and
    // then 800; after a sale the next buy starts from 0, while `most` keeps the 800.
    bound = act === 'open' ? bound + (price * quantity) / bot.leverage : 0;
    most = Math.max(most, bound);
  }
  return most;
}

/** Figures that only one kind of bot has. */
function ownFigures(bot: Bot, buys: readonly BotFill[], sales: readonly BotFill[], capital: number, pnl: number) {
  if (bot.kind === 'dca') {
    return {
      total_buys: buys.length,
      cycles: sales.length,
      notional_invested: cents(buys.reduce((sum, { price, quantity }) => sum + price * quantity, 0)),
      amount_invested: cents(capital),
      estimated_value: cents(capital + pnl),
      avg_entry_usd: averageEntry(bot.lots),
      schedule_mode: bot.plan.schedule,
      buy_size_mode: bot.sent.buy_size_mode,
    };
  }
  const { low, high, count } = bot.plan;
  // The spacing is the even ratio between levels: 100 to 121 in 2 gaps gives 10 percent. The
  // reason for silence is left out while the grid still waits for its entry price.
  return {
    total_fills: buys.length + sales.length,
    grid_cycles: sales.filter(({ reason }) => reason === 'plan').length,
    grid_spacing_pct: roundDecimal(((high / low) ** (1 / count) - 1) * 100, 2),
    allocation_mode: bot.sent.allocation_mode,
    ...(bot.split !== null && { neutral_level_sisi_beli: bot.split, neutral_level_sisi_jual: count - bot.split }),
    ...(buys.length === 0 && !bot.armed && { alasan_diam: 'harga_tidak_pernah_masuk_range' }),
  };
}

/** Figures and series of a backtest, as the builders show them. */
export function backtestResult(
  { bot, log, openResult, costs, course, from, to }: Backtest,
  days: number,
): NonNullable<BacktestJob['result']> {
  const fills = log.filter((entry) => entry.type === 'fill');
  // Split by act and not by side, so the sale that opens a short is among the buys.
  const [buys, sales] = [fills.filter(({ act }) => act === 'open'), fills.filter(({ act }) => act === 'close')];
  const capital = capitalOf(bot, fills);
  const pnl = cents(bot.earned + openResult);
  const end = log.findLast(({ type }) => type === 'halted' || type === 'stopped');
  // A paused bot counts as stopped too. The reason is added only if the log also has a stop or
  // halt.
  const isStopped = bot.status !== 'running';
  // Costs are negative when paid, so subtracting them gives the gross profit: 50 with a fee of -3
  // and funding of -1 makes 54.
  return {
    estimated_pnl_usd: pnl,
    estimated_pnl_pct: cents((pnl / capital) * 100),
    realized_pnl_usd: bot.earned,
    unrealized_end_usd: openResult,
    estimated_pnl_gross_usd: cents(pnl - costs.fee - costs.funding),
    estimated_fee_usd: -costs.fee,
    estimated_funding_usd: -costs.funding,
    max_drawdown_pct: cents(deepestFall(course, capital) * 100),
    ...ownFigures(bot, buys, sales, capital, pnl),
    open_lots_end: bot.lots.length,
    open_notional_end_usd: cents(bot.lots.reduce((sum, { price, quantity }) => sum + price * quantity, 0)),
    leverage_applied: bot.leverage,
    liquidations: log.filter(({ type, reason }) => type === 'halted' && reason === 'liquidation').length,
    direction: bot.plan.direction,
    stopped_out: isStopped,
    ...(isStopped && end && { stopped_reason: STOPS[end.reason] ?? end.reason }),
    strategy_type: bot.kind,
    pair: bot.pair.symbol,
    exchange: bot.pair.exchange,
    period_days: days,
    period_days_efektif: roundDecimal((to - from) / DAY, 2),
    catatan_metode: ['likuidasi_pakai_tabel_mmr', 'kurva_dirangkum'],
    price_series: course.map(({ time, price }) => ({ time, value: price })),
    buys: fills.map(({ at, act, direction, price, quantity }) => ({
      time: at,
      side: (act === 'open') === (direction === 'long') ? 'BUY' : 'SELL',
      price,
      qty: quantity,
    })),
    equity_series: course.map(({ time, result }) => ({ time, value: cents(capital + result) })),
  };
}
