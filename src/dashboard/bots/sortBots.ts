import type { BotResult } from '#core/data/bots/useBotResults';
import type { BotState } from '#engines/bots/botStateOf';
import { isLiveBotStatus } from '#engines/bots/committedCapital';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';

export type Bot = GridBot | DcaBot;

export interface ShownBot {
  readonly bot: Bot;
  readonly state: BotState;
  /** What a grid has brought since its start, or a DCA bot's open deal. */
  readonly pnl: number;
  /** Of the capital that is at work. */
  readonly percent: number;
  readonly price: number | null;
}

/** Bots that are not over: the one that loses most first, of equals the newest. */
export function sortBots(
  bots: readonly Bot[],
  resultOf: (bot: Bot) => BotResult,
  stateOf: (bot: Bot) => BotState,
): readonly ShownBot[] {
  return bots
    .filter(({ status }) => isLiveBotStatus(status))
    .map((bot) => {
      const { total, unrealized, capital, price } = resultOf(bot);
      const pnl = bot.kind === 'grid' ? total : (unrealized ?? 0);
      return { bot, state: stateOf(bot), pnl, percent: capital > 0 ? (pnl / capital) * 100 : 0, price };
    })
    .sort((one, other) => one.pnl - other.pnl || (one.bot.createdAt < other.bot.createdAt ? 1 : -1));
}
