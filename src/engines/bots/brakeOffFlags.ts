import type { BotCommon } from './BotCommon';

type Braked = Pick<BotCommon, 'maxDdAction' | 'maxDdPct' | 'dailyLossMode' | 'dailyLossPct' | 'dailyLossLimit'>;

/** Which brakes never stop the bot, because they have no limit or no action. */
export const brakeOffFlags = ({ maxDdAction, maxDdPct, dailyLossMode, dailyLossPct, dailyLossLimit }: Braked) => ({
  ddOff: maxDdAction === 'off' || !(maxDdPct > 0),
  dailyOff: !((dailyLossMode === 'pct' ? (dailyLossPct ?? 0) : dailyLossLimit) > 0),
});
