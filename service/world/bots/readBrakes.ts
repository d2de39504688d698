/*
 * Turns the limits sent with a bot into checked figures, where null switches a limit off. A grid
 * hands in its capital, a DCA bot none, so there a daily loss in percent is taken from
 * `capital_lock`.
 */
import { isObject } from '#base/jsonText';
import type { BreakerRequest } from '#records/bots';
import { invalidField } from '#service/invalidValue';
import { readChoice } from '#service/readText';
import type { Brakes } from './Bot';
import { readFigure } from './readFigure';

/** Reads the limits of a bot. A daily loss in percent refers to the bot's own capital. */
export function readBrakes(sent: BreakerRequest, capital?: number): Brakes {
  if (!isObject(sent)) throw invalidField('breaker', 'Must be an object');
  const action = readChoice('max_dd_action', sent.max_dd_action, ['close', 'pause', 'cancel', 'off']);
  const drawdown = readFigure('max_dd_pct', sent.max_dd_pct);
  const lock = readFigure('capital_lock', sent.capital_lock);
  const dailyPct = readFigure('daily_loss_pct', sent.daily_loss_pct) ?? 0;
  const dailyLoss = readFigure('daily_loss_limit', sent.daily_loss_limit);
  // With a capital of 1000 and 5 percent, `dailyLoss` is 50. A product of 0 becomes null, so it
  // means no limit.
  return {
    maxDrawdown: action === 'off' ? null : drawdown,
    onDrawdown: action === 'off' ? 'close' : action,
    dailyLoss: sent.daily_loss_mode === 'pct' ? ((capital ?? lock ?? 0) * dailyPct) / 100 || null : dailyLoss,
    capital: lock,
  };
}
