import type { BreakerRequest } from '#records/bots';
import { type Percent, toDecimalText } from '#records/units';
import { brakeOffFlags } from './brakeOffFlags';

/** Brakes of a bot: the limits at which it stops by itself, as its builder holds them. */
export interface BreakerValues {
  /** Drawdown in percent of the margin, so leverage makes it come sooner. */
  readonly maxDD: Percent;
  /** Action at that drawdown: "close", "pause", "cancel" or "off". */
  readonly maxDDAction: string;
  readonly dailyLossMode: 'usd' | 'pct';
  /** Daily loss limit in dollars; 0 for none. */
  readonly dailyLoss: number;
  /** Daily loss limit in percent of the bot's capital, for the mode "pct". */
  readonly dailyLossPct: Percent;
  /** Capital lock: the most that the bot may use, in dollars. */
  readonly capLock: number;
}

/** Which brakes are set so that they never stop a bot. */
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
