import type { ExchangeCapital } from './capitalByExchange';
import { isFlat } from './committedCapital';
import type { DcaBot } from './DcaBot';
import type { GridBot } from './GridBot';
import { marginBlockedPairs } from './marginBlockedPairs';

/** What a bot is doing, or waits for: the chips by which lists are narrowed. */
export type BotState = 'pending' | 'active' | 'armed' | 'filter' | 'margin' | 'paused';

/** What a bot is doing. `capital` tells whether other bots hold the money that it would buy with. */
export function botStateOf(bot: GridBot | DcaBot, capital: readonly ExchangeCapital[]): BotState {
  if (bot.status === 'pending_activation') return 'pending';
  if (bot.status !== 'running') return 'paused';
  if (bot.kind === 'grid') return bot.entryArmed ? 'armed' : 'active';
  if (!isFlat(bot)) return 'active';
  if (marginBlockedPairs(bot, capital)) return 'margin';
  return bot.signalFilters.length > 0 ? 'filter' : 'active';
}
