import type { Bot } from './Bot';
import type { ExchangeCapital } from './capitalByExchange';
import { isFlat } from './committedCapital';
import { marginBlockedPairs } from './marginBlockedPairs';

/** Present activity of a bot. Lists of bots can be narrowed by it. */
export type BotState = 'pending' | 'active' | 'armed' | 'filter' | 'margin' | 'paused';

/** State of a bot. `capital` shows whether other bots hold the money that it would need to buy. */
export function botStateOf(bot: Bot, capital: readonly ExchangeCapital[]): BotState {
  if (bot.status === 'pending_activation') return 'pending';
  if (bot.status !== 'running') return 'paused';
  if (bot.kind === 'grid') return bot.entryArmed ? 'armed' : 'active';
  if (!isFlat(bot)) return 'active';
  if (marginBlockedPairs(bot, capital)) return 'margin';
  return bot.signalFilters.length > 0 ? 'filter' : 'active';
}
