import type { ExchangeBlock } from '#records/bots';
import type { LadderStep, WireDcaBot } from '#records/dcaBots';
import { toDecimalText } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { DcaBot } from './Bot';
import type { BotDesk } from './BotDesk';
import { botRecord } from './botRecord';
import { averagingOrder, ladderOf } from './dcaRules';
import { dealOf } from './dealOf';

/** When and how much it buys again, as it was deployed. */
export const ladderSent = ({ sent }: DcaBot) => ({
  so_enabled: sent.so_enabled,
  so_count: sent.so_count,
  so_size_usd: sent.so_size_usd,
  price_deviation_pct: sent.price_deviation_pct,
  step_scale: sent.step_scale,
  volume_scale: sent.volume_scale,
});

/** The averaging orders of a deal that begins, or has begun, at this price. */
function ladderFrom(bot: DcaBot, first: number) {
  const bought = new Set(bot.lots.map(({ level }) => level));
  return ladderOf(bot).map((row) => ({ ...averagingOrder(bot, row, first), row, isBought: bought.has(row.idx) }));
}

/** An averaging order that is too small for the exchange holds up the rest of the deal. */
function blockOf(bot: DcaBot, ladder: ReturnType<typeof ladderFrom>): ExchangeBlock | null {
  const isBlocked = ladder.some(({ quantity, isBought }) => quantity === 0 && !isBought);
  return isBlocked ? { kind: 'so_below_min', leverage: bot.activeLeverage, exchange: bot.wallet.exchange } : null;
}

/** A DCA bot as its owner sees it while the market stands at this price. */
export function dcaRecord(bot: DcaBot, desk: Pick<BotDesk, 'openResult'>, price: number): WireDcaBot {
  const { plan, sent, lots, status } = bot;
  const [first] = lots;
  const ladder = ladderFrom(bot, first?.price ?? price);
  const { holdings, invested, average, startedAt, nextBuyAt } = dealOf(bot);
  const isIdle = status === 'running' && !first;
  const idleSince = isIdle ? (bot.idleSince ?? bot.activatedAt) : null;
  return {
    ...botRecord(bot, desk.openResult(bot)),
    interval: sent.interval,
    interval_hours: sent.interval_hours,
    interval_minutes: sent.interval_minutes,
    builder_kind: sent.builder_kind,
    schedule_mode: sent.schedule_mode,
    first_buy_mode: sent.first_buy_mode,
    buy_time_utc: sent.buy_time_utc,
    custom_cron: null,
    signal_filters: sent.signal_filters,
    signal_filter_params: { ...sent.signal_filter_params },
    signal_filter_tf: sent.signal_filter_tf ?? null,
    combine_logic: sent.combine_logic,
    buy_size_mode: sent.buy_size_mode,
    dynamic_multiplier: sent.dynamic_multiplier,
    exit_mode: sent.exit_mode,
    exit_value: sent.exit_value,
    // What is shown as its target is where it sells.
    take_profit_pct: plan.takeProfit && toDecimalText(Number(plan.takeProfit)),
    cycle_mode: sent.cycle_mode,
    max_deal_hours: sent.max_deal_hours,
    ...ladderSent(bot),
    so_dev_initial_mode: sent.so_dev_initial_mode ?? null,
    so_dev_step_mode: sent.so_dev_step_mode ?? null,
    so_atr_initial_mult: sent.so_atr_initial_mult ?? null,
    so_atr_step_mult: sent.so_atr_step_mult ?? null,
    so_atr_tf: sent.so_atr_tf ?? null,
    so_ladder_live: first
      ? ladder.map(
          ({ row, price: trigger_price, isBought }): LadderStep => ({
            so_index: row.idx,
            trigger_price,
            margin_usd: toDecimalText(row.margin, 2),
            placed: isBought,
          }),
        )
      : null,
    amount_per_buy: sent.amount_per_buy,
    trend_filter_enabled: sent.trend_filter_enabled,
    trend_filter_rules: sent.trend_filter_rules,
    buys_count: lots.length,
    avg_entry_usd: average,
    holdings: toDecimalText(holdings),
    invested_usd: toDecimalText(invested),
    leverage_active: first ? bot.activeLeverage : null,
    next_buy_at: nextBuyAt,
    deal_start_at: startedAt,
    idle_since_at: idleSince && isoTime(idleSince),
    exchange_block: status === 'running' ? blockOf(bot, ladder) : null,
  };
}
