/*
 * Sums up a DCA bot's open lots as quantity, cost and average entry, with the time of the first
 * lot and of the next scheduled buy.
 */
import { roundDecimal } from '#base/roundDecimal';
import type { IsoTime } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { DcaBot } from './Bot';
import { averageEntry } from './botRecord';
import { nextBuy } from './buySchedule';

/** Figures of a DCA bot's open deal for its records. */
export function dealOf(bot: DcaBot) {
  const { lots, plan, status } = bot;
  // Without lots `first` is undefined, so the start is null and both sums stay at 0.
  const [first] = lots;
  const isTimed = plan.schedule === 'interval' || plan.schedule === 'hybrid';
  const next = isTimed && status === 'running' ? nextBuy(bot) : null;
  const nextBuyAt: IsoTime | null = next && isoTime(next);
  return {
    holdings: roundDecimal(
      lots.reduce((sum, { quantity }) => sum + quantity, 0),
      8,
    ),
    invested: roundDecimal(
      lots.reduce((sum, { price, quantity }) => sum + price * quantity, 0),
      8,
    ),
    average: averageEntry(lots),
    startedAt: first ? isoTime(first.at) : null,
    nextBuyAt,
  };
}
