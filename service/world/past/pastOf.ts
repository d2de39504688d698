import { setImmediate } from 'node:timers/promises';
import { DAY } from '#base/durations';
import { toMs, type UnixSeconds } from '#records/units';
import { PEOPLE, type Person } from '#service/people/people';
import { createAccount } from '#service/world/exchange/createAccount';
import type { AccountState } from '#service/world/exchange/createExecution';
import { walletKeys } from '#service/world/exchange/walletKeys';
import { createInbox, type Notice, type ToldNotice } from '#service/world/notices/createInbox';
import { tellOfLife } from '#service/world/notices/startingNotices';
import { createDailySummary } from '#service/world/watching/createDailySummary';
import { zoneOffset } from '#service/world/zoneOffset';
import { foresightFrom } from './foresight';
import { firstSteps } from './habits';
import { firstBots, startOfBots } from './ownBots';
import { liveUntil, type Step } from './Step';
import { seededIds } from './seededIds';

/** Past of a ready-made user until a moment, and their decisions still ahead. */
export interface Past {
  readonly account: AccountState;
  readonly notices: readonly ToldNotice[];
  readonly steps: readonly Step[];
}

const STRETCH = 10 * DAY;

/** Cached pasts: the earliest one of each user and day. */
const known = new Map<string, Past>();

/** Start of all pasts: 1 October of the year before, at ten in the morning in Jakarta. */
export const startOfPast = (now: UnixSeconds): UnixSeconds =>
  Date.UTC(new Date(toMs(now)).getUTCFullYear() - 1, 9, 1, 3, 12, 47) / 1000;

const beginningsOf = (now: UnixSeconds) => ({ all: startOfPast(now), bots: startOfBots(now) });

/** Calculates a past in steps, so that the service keeps answering. */
export async function preparePast(user: string, now: UnixSeconds): Promise<void> {
  const begins = beginningsOf(now);
  for (let at = begins.all + STRETCH; at < now; at += STRETCH) {
    pastOf(user, at, begins);
    await setImmediate();
  }
}

/** Past of a ready-made user, the same at every start. Null for users who have none. */
export function pastOf(user: string, now: UnixSeconds, begins = beginningsOf(now)): Past | null {
  const { all: start, bots } = begins;
  const person = PEOPLE.find(({ profile }) => profile.id === user);
  const foresight = foresightFrom(now);
  // Until the bots begin, all pasts of a year are the same.
  const nameOf = (day: number) => `${user} ${start} ${day * DAY >= bots ? bots : ''} ${day}`;
  const today = Math.floor(now / DAY);

  let past: Past | undefined;
  for (let day = today; day * DAY > start && !past; day--) {
    const found = known.get(nameOf(day));
    if (found && found.account.time <= now) past = found;
  }
  const steps = past?.steps ?? firstSteps(user, foresight, start);
  if (!person || !steps) return null;
  const hasBots = user === 'trader' && now > bots && (past?.account.time ?? start) <= bots;
  const ahead = hasBots ? [...steps, ...firstBots(bots, foresight)] : steps;
  const lived = liveOn(person, past, ahead, past?.account ?? start, now);
  // The earliest past of a day is cached, because most later calls can continue from it.
  const first = known.get(nameOf(today));
  if (!first || first.account.time > now) known.set(nameOf(today), lived);
  return lived;
}

function liveOn(
  { profile, credentials, preferences }: Person,
  past: Past | undefined,
  steps: readonly Step[],
  since: UnixSeconds | AccountState,
  to: UnixSeconds,
): Past {
  const { id: user } = profile;
  const inbox = createInbox({
    now: () => toMs(to),
    isWanted: () => true,
    tell: () => {},
    items: past?.notices ?? [],
    newId: seededIds(`${user} notices`),
  });
  const notify = (notice: Notice, at: UnixSeconds) => inbox.add(notice, toMs(at));
  const account = createAccount({
    prices: foresightFrom(to),
    since,
    newId: seededIds(user),
    keys: () => walletKeys(credentials),
    fillSeconds: () => 0,
    checkAllowed: () => {},
    // The limits that the user has now don't apply to their past.
    limits: () => ({ risk: {}, offset: () => 0 }),
    tell: () => {},
    notify,
  });
  const from = account.now();
  const offset = zoneOffset(preferences.timezone, from);
  const summary = createDailySummary({ account, notify, since: from, offset: () => offset });
  const ahead = liveUntil(account, steps, to, { follow: summary.advance });
  tellOfLife(user, from, to, notify);
  return { account: account.state(), notices: inbox.items(), steps: ahead };
}
