import type { ExchangeBlock } from '#records/bots';
import type { LadderStep, WireDcaBot } from '#records/dcaBots';
import { toDecimalText } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { DcaBot } from './Bot';
import type { BotDesk } from './BotDesk';
import { botRecord } from './botRecord';
import { averagingOrder, ladderOf } from './dcaRules';
import { dealOf } from './dealOf';

/** Settings that a request may lack; the record has null for them then. */
const UNSENT = {
  signal_filter_tf: null,
  so_dev_initial_mode: null,
  so_dev_step_mode: null,
  so_atr_initial_mult: null,
  so_atr_step_mult: null,
  so_atr_tf: null,
};

/** Averaging orders of a deal with this first price. */
function ladderFrom(bot: DcaBot, first: number) {
  const bought = new Set(bot.lots.map(({ level }) => level));
  return ladderOf(bot).map((row) => ({ ...averagingOrder(bot, row, first), row, isBought: bought.has(row.idx) }));
}

/** Averaging orders of an open deal for its records; null without one. */
export function ladderSteps(bot: DcaBot): readonly LadderStep[] | null {
  const [first] = bot.lots;
  if (!first) return null;
  return ladderFrom(bot, first.price).map(({ row, price, isBought }) => ({
    so_index: row.idx,
    trigger_price: price,
    margin_usd: toDecimalText(row.margin, 2),
    placed: isBought,
  }));
}

/** Reports an averaging order that is too small for the exchange. */
function blockOf(bot: DcaBot, ladder: ReturnType<typeof ladderFrom>): ExchangeBlock | null {
  const isBlocked = ladder.some(({ quantity, isBought }) => quantity === 0 && !isBought);
  return isBlocked ? { kind: 'so_below_min', leverage: bot.activeLeverage, exchange: bot.wallet.exchange } : null;
}

/** Record of a DCA bot for its owner, at this market price. */
export function dcaRecord(bot: DcaBot, desk: Pick<BotDesk, 'openResult'>, price: number): WireDcaBot {
  const { plan, sent, lots, status } = bot;
  const { breaker, ...settings } = sent;
  const [first] = lots;
  const ladder = ladderFrom(bot, first?.price ?? price);
  const { holdings, invested, average, startedAt, nextBuyAt } = dealOf(bot);
  const isIdle = status === 'running' && !first;
  const idleSince = isIdle ? (bot.idleSince ?? bot.activatedAt) : null;
  return {
    ...UNSENT,
    ...settings,
    ...botRecord(bot, desk.openResult(bot)),
    // The client shows this as the target, so it has to be the one at which the bot really closes.
    take_profit_pct: plan.takeProfit && toDecimalText(Number(plan.takeProfit)),
    so_ladder_live: ladderSteps(bot),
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
