import type { BotResult } from '#core/data/bots/useBotResults';
import type { Bot } from '#engines/bots/Bot';
import type { BotState } from '#engines/bots/botStateOf';
import { isLiveBotStatus } from '#engines/bots/committedCapital';

export interface ShownBot {
  readonly bot: Bot;
  readonly state: BotState;
  /** Profit since the start for grid bots, profit of the open deal for DCA bots. */
  readonly pnl: number;
  /** `pnl` in percent of the capital in use. */
  readonly percent: number;
  readonly price: number | null;
  /** Whether the price is no longer current. */
  readonly isOld: boolean;
}

/** Live bots, the largest loss first. Of equal ones the newest comes first. */
export function sortBots(
  bots: readonly Bot[],
  resultOf: (bot: Bot) => BotResult,
  stateOf: (bot: Bot) => BotState,
): readonly ShownBot[] {
  return bots
    .filter(({ status }) => isLiveBotStatus(status))
    .map((bot) => {
      const { total, unrealized, capital, price, isOld } = resultOf(bot);
      const pnl = bot.kind === 'grid' ? total : (unrealized ?? 0);
      return { bot, state: stateOf(bot), pnl, percent: capital > 0 ? (pnl / capital) * 100 : 0, price, isOld };
    })
    .sort((one, other) => one.pnl - other.pnl || (one.bot.createdAt < other.bot.createdAt ? 1 : -1));
}
