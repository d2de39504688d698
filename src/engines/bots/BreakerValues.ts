import type { BreakerRequest } from '#records/bots';
import { type Percent, toDecimalText } from '#records/units';
import { brakeOffFlags } from './brakeOffFlags';

/** When a bot stops by itself, as its builder has it. */
export interface BreakerValues {
  /** Of the margin, so it comes sooner with leverage. */
  readonly maxDD: Percent;
  /** What happens there: "close", "pause", "cancel" or "off". */
  readonly maxDDAction: string;
  readonly dailyLossMode: 'usd' | 'pct';
  /** In dollars; 0 is no limit. */
  readonly dailyLoss: number;
  /** The same in percent of what the day began with. */
  readonly dailyLossPct: Percent;
  /** The most that the bot may bind, in dollars. */
  readonly capLock: number;
}

/** Which of them would never halt a bot. */
export const brakesOff = ({ maxDD, maxDDAction, dailyLoss, ...daily }: BreakerValues) =>
  brakeOffFlags({ ...daily, maxDdPct: maxDD, maxDdAction: maxDDAction, dailyLossLimit: dailyLoss });

export const breakerRequest = (values: BreakerValues): BreakerRequest => ({
  max_dd_pct: toDecimalText(Number(values.maxDD)),
  daily_loss_limit: toDecimalText(values.dailyLoss),
  daily_loss_mode: values.dailyLossMode,
  daily_loss_pct: values.dailyLossMode === 'pct' ? toDecimalText(Number(values.dailyLossPct)) : null,
  capital_lock: toDecimalText(values.capLock),
  max_dd_action: values.maxDDAction,
});
