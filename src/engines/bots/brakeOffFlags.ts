import type { BotCommon } from './BotCommon';

type Braked = Pick<BotCommon, 'maxDdAction' | 'maxDdPct' | 'dailyLossMode' | 'dailyLossPct' | 'dailyLossLimit'>;

/** Which brakes of a bot never halt it: they have no limit, or nothing happens there. */
export const brakeOffFlags = ({ maxDdAction, maxDdPct, dailyLossMode, dailyLossPct, dailyLossLimit }: Braked) => ({
  ddOff: maxDdAction === 'off' || !(maxDdPct > 0),
  dailyOff: !((dailyLossMode === 'pct' ? (dailyLossPct ?? 0) : dailyLossLimit) > 0),
});
