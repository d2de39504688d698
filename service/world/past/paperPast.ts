import { HOUR } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import { createPaperBots } from '#service/world/bots/createPaperBots';
import { createPaperLab } from '#service/world/bots/createPaperLab';
import type { AccountState } from '#service/world/exchange/createExecution';
import { foresightFrom } from './foresight';
import { CYCLING, startOfBots } from './ownBots';
import { seededIds } from './seededIds';

/** Cached accounts, by the time at which they began. */
const known = new Map<UnixSeconds, AccountState>();

/** Account with the paper bot of the trader, deployed on the day of their first bots. Null for all other users. */
export function paperPast(user: string, now: UnixSeconds): AccountState | null {
  if (user !== 'trader') return null;
  const begin = startOfBots(now) + 8 * HOUR;
  const before = known.get(begin);
  const isFresh = !before || before.time > now;
  const prices = foresightFrom(now);
  const paper = createPaperBots({ prices, since: isFresh ? begin : before, newId: seededIds(`${user} paper`) });
  if (isFresh) createPaperLab(paper, prices).deploy({ ...CYCLING, pair: 'SOLUSDT', paper_start_equity: 1000 });
  paper.advance(now);
  const state = paper.state();
  known.set(begin, state);
  return state;
}
