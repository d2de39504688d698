import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import { barEnd, barStart } from '#service/prices/timeframes';
import type { DcaBot } from './Bot';

/**
 * Time of the next scheduled buy: a multiple of the interval, at least half an interval after the last buy, and never
 * before `now`. The first buy is due at the next `buyTime`, or at once without one.
 */
function nextSlot({ plan, createdAt, boughtAt }: DcaBot, every: number, now: UnixSeconds): UnixSeconds {
  const hasTime = plan.buyTime !== null && every >= DAY;
  const begin = hasTime ? createdAt - (createdAt % DAY) + Number(plan.buyTime) : createdAt;
  if (boughtAt === null) return hasTime ? begin + Math.max(0, Math.ceil((now - begin) / DAY)) * DAY : now;
  let slot = begin + Math.max(Math.floor((boughtAt - begin) / every) + 1, 0) * every;
  while (slot <= boughtAt || slot - boughtAt < every / 2) slot += every;
  return Math.max(slot, now);
}

/** Closing time of the bar that contains `time`. Signals are read then. */
export function nextClose({ plan }: DcaBot, time: UnixSeconds): UnixSeconds {
  const tf = plan.filters?.timeframe ?? '60';
  return barEnd(tf, barStart(tf, time));
}

/** Time at which a DCA bot next checks whether to buy. Null while it waits for the end of its deal or for its owner. */
export function nextLook(bot: DcaBot, now: UnixSeconds): UnixSeconds | null {
  const { boughtAt, idleSince } = bot;
  const { schedule, every, isInstant, cycles, pausesAfterDeal, filters } = bot.plan;
  const holds = bot.lots.length > 0;
  if (isInstant && boughtAt === null) return now;
  switch (schedule) {
    case 'manual':
      return null;
    case 'continuous':
      return holds ? null : now;
    case 'signal':
      return !filters || (holds && cycles) ? null : Math.max(now, boughtAt === null ? 0 : nextClose(bot, boughtAt));
    default:
      if ((holds && cycles) || !every) return null;
      if (pausesAfterDeal && idleSince !== null) return Math.max(idleSince + Number(every), now);
      return nextSlot(bot, Number(every), now);
  }
}

/**
 * Time of the next scheduled buy. It is in the past while a buy that is due waits for a signal, or for another try after
 * a refusal.
 */
export function nextBuy(bot: DcaBot): UnixSeconds | null {
  const { wakesAt, activatedAt, createdAt } = bot;
  if (wakesAt === null) return null;
  const isDue = Number(nextLook(bot, wakesAt - 1)) < wakesAt;
  return isDue ? nextLook(bot, activatedAt ?? createdAt) : wakesAt;
}
