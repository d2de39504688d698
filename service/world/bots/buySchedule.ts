import type { UnixSeconds } from '#records/units';
import { DAY } from '#service/prices/timeframes';
import type { DcaBot } from './Bot';

/**
 * When the clock wants the next buy: at the multiples of the interval, and none that comes soon after another one. Due
 * ones are told as now.
 */
function nextSlot({ plan, createdAt, boughtAt }: DcaBot, every: number, now: UnixSeconds): UnixSeconds {
  const hasTime = plan.buyTime !== null && every >= DAY;
  const begin = hasTime ? createdAt - (createdAt % DAY) + Number(plan.buyTime) : createdAt;
  if (boughtAt === null) return Math.max(begin, now);
  let slot = begin + Math.max(Math.floor((boughtAt - begin) / every) + 1, 0) * every;
  while (slot <= boughtAt || slot - boughtAt < every / 2) slot += every;
  return Math.max(slot, now);
}

/** When a DCA bot looks whether to buy next; null while it waits for its deal, or for its owner. */
export function nextLook(bot: DcaBot, now: UnixSeconds): UnixSeconds | null {
  const { schedule, every, isInstant, cycles } = bot.plan;
  const holds = bot.lots.length > 0;
  if (isInstant && bot.boughtAt === null) return now;
  switch (schedule) {
    case 'manual':
      return null;
    case 'continuous':
      return holds ? null : now;
    case 'signal':
      return holds && cycles ? null : now;
    default:
      return (holds && cycles) || !every ? null : nextSlot(bot, Number(every), now);
  }
}
