import { toMs, type UnixSeconds } from '#records/units';
import type { Detector } from '#service/market/createDetector';
import type { News } from '#service/news/createNews';
import type { People } from '#service/people/createPeople';
import type { Prices } from '#service/prices/createPrices';
import { DAY } from '#service/prices/timeframes';
import { createAccount } from './exchange/createAccount';
import { createBotControl } from './exchange/createBotControl';
import { PAST_DAYS, tradeUntilNow } from './exchange/startingPast';
import { walletKeys } from './exchange/walletKeys';
import { createInbox } from './notices/createInbox';
import { createNotificationSettings } from './notices/createNotificationSettings';
import { createWatching } from './watching/createWatching';
import { zoneOffset } from './zoneOffset';

interface WorldOptions {
  readonly prices: Prices;
  readonly people: People;
  readonly detector: Detector;
  readonly news: News;
  /** Sends an event to a user's open pages. */
  readonly tell: (user: string, event: { readonly type: string }) => void;
}

/** What goes on by itself while time passes. */
export interface Living {
  /** Lets everything happen that the market brought since the last call, up to this moment. */
  advance(to: UnixSeconds): void;
}

export type World = ReturnType<typeof createWorld>;

const TICK_MS = 1000;
/** How long the exchange takes for a market order, so that it is in the list one to two seconds later. */
const FILL_SECONDS = 2;
/** What is older is not told any more, and what is older than the unread days was read. */
const NEWS_DAYS = 14;
const UNREAD_DAYS = 1.5;

/** What the users own and run. It begins for each of them when somebody first looks, and then goes on by itself. */
export function createWorld({ prices, people, detector, news, tell }: WorldOptions) {
  const owners = new Map<string, ReturnType<typeof begin>>();
  let fillSeconds = FILL_SECONDS;

  function begin(user: string) {
    const start = prices.now();
    const pastDays = PAST_DAYS[user] ?? 0;
    let isPast = true;
    const tellUser = (event: { readonly type: string }) => {
      if (!isPast) tell(user, event);
    };
    const notificationSettings = createNotificationSettings(() => people.get(user));
    const inbox = createInbox({
      now: () => toMs(prices.now()),
      isWanted: notificationSettings.wantsInApp,
      tell: tellUser,
    });
    const botControl = createBotControl();
    const account = createAccount({
      prices,
      since: start - pastDays * DAY,
      keys: () => walletKeys(people.get(user).credentials),
      fillSeconds: () => (isPast ? 0 : fillSeconds),
      checkAllowed: botControl.checkAllowed,
      limits: () => ({
        // What somebody allows themselves now says nothing of what they did before.
        risk: isPast ? {} : people.get(user).risk,
        offset: () => zoneOffset(people.get(user).preferences.timezone, prices.now()),
      }),
      tell: tellUser,
      notify: (notice, at) => {
        if (at > start - NEWS_DAYS * DAY) inbox.add(notice, toMs(at));
      },
    });
    if (pastDays > 0) tradeUntilNow(account, prices, pastDays);
    const hasPast = user === 'trader';
    const watching = createWatching({ prices, people, detector, news, user, account, inbox, tell: tellUser, hasPast });
    const { pendings, alerts, zoneWatches, dailySummary } = watching;
    // What waits for the market places its orders before the account goes on, and the inbox tells of all that came.
    const living: readonly Living[] = [pendings, account, alerts, zoneWatches, dailySummary, inbox];
    for (const part of living) part.advance(start);
    inbox.readUntil(toMs(start - UNREAD_DAYS * DAY));
    isPast = false;
    return { ...watching, inbox, notificationSettings, account, botControl, living };
  }

  /** Everything of a user as it is now. */
  function of(user: string) {
    const owned = owners.get(user) ?? begin(user);
    owners.set(user, owned);
    for (const part of owned.living) part.advance(prices.now());
    return owned;
  }

  const ticks = setInterval(() => {
    for (const user of owners.keys()) of(user);
  }, TICK_MS);
  ticks.unref();

  return {
    of,
    /** Sets how long market orders take from now on. */
    setFillSeconds(seconds: number): void {
      fillSeconds = seconds;
    },
    reset(): void {
      owners.clear();
      fillSeconds = FILL_SECONDS;
    },
    stop: (): void => clearInterval(ticks),
  };
}
