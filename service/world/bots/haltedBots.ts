import type { HaltedStrategy } from '#records/botControl';
import { toDecimalText } from '#records/units';
import type { Bot, BotReason, Halt } from './Bot';

const TRIGGERS: { readonly [Reason in BotReason]?: string } = {
  rcb_max_dd: 'max_dd',
  rcb_daily_loss: 'daily_loss',
  sl: 'soft_sl',
};

function haltedBot(bot: Bot, { reason, at, loss, limit, unit }: Halt): HaltedStrategy {
  const { id, kind, pair, wallet, status } = bot;
  const isUsd = unit === 'usd';
  return {
    bot_id: id,
    kind,
    pair: pair.symbol,
    exchange: wallet.exchange,
    status,
    trigger: TRIGGERS[reason] ?? reason,
    next_action: status === 'terminated' ? 'none' : status === 'pending_activation' ? 'activate' : 'resume',
    modal_usd: bot.kind === 'grid' ? bot.plan.capital : bot.plan.amount,
    leverage: bot.leverage,
    // Losses in dollars are sent as negative results, those in percent as positive figures.
    nilai: isUsd ? -loss : loss,
    ambang: limit,
    satuan: isUsd ? 'usd' : 'persen',
    pnl_usd: toDecimalText(bot.earned, 2),
    halted_at: at,
  };
}

/** Whether its owner has paused or stopped a bot after its daily loss limit, so that it doesn't continue by itself. */
const isKeptOff = ({ haltedBy, wakesAt }: Bot) => haltedBy?.reason === 'rcb_daily_loss' && wakesAt === null;

/** Bots that were stopped by a limit and have not continued since, latest first. */
export const haltedBots = (bots: readonly Bot[]): HaltedStrategy[] =>
  bots
    .flatMap((bot) => (bot.haltedBy && !isKeptOff(bot) ? haltedBot(bot, bot.haltedBy) : []))
    .sort((a, b) => Number(b.halted_at) - Number(a.halted_at));
