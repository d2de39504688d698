import { randomUUID } from 'node:crypto';
import { riskPctOf } from '#records/risk';
import { toFraction, toMs, type UnixSeconds } from '#records/units';
import type { Detector } from '#service/market/createDetector';
import type { News } from '#service/news/createNews';
import type { People } from '#service/people/createPeople';
import type { Prices } from '#service/prices/createPrices';
import type { SendPush } from '#service/push';
import { createBacktests } from './bots/createBacktests';
import { createBotBuilder } from './bots/createBotBuilder';
import { createBotCare } from './bots/createBotCare';
import { createPaperBots } from './bots/createPaperBots';
import { createPaperLab } from './bots/createPaperLab';
import { createAccount } from './exchange/createAccount';
import { createBotControl } from './exchange/createBotControl';
import { DAY_LIMITS, type OwnLimits } from './exchange/tradingBrake';
import { walletKeys } from './exchange/walletKeys';
import { createJournal } from './journal/createJournal';
import { createInbox } from './notices/createInbox';
import { createNotificationSettings } from './notices/createNotificationSettings';
import { createPushes } from './notices/createPushes';
import { createScanner } from './past/createScanner';
import { paperPast } from './past/paperPast';
import { pastOf, preparePast } from './past/pastOf';
import { seededIds } from './past/seededIds';
import { morningAfter } from './past/wakingHours';
import { createWatching } from './watching/createWatching';
import { zoneOffset } from './zoneOffset';

interface WorldOptions {
  readonly prices: Prices;
  readonly people: People;
  readonly detector: Detector;
  readonly news: News;
  /** Sends an event to a user's open pages. */
  readonly tell: (user: string, event: { readonly type: string }) => void;
  readonly sendPush: SendPush;
  /** Whether the scanner of the ready-made users keeps trading. */
  readonly scans: boolean;
}

/** A part of the service that changes as time passes, without any request. */
export interface Living {
  /** Catches up with the market since the last call, until `to`. */
  advance(to: UnixSeconds): void;
}

export type World = ReturnType<typeof createWorld>;

const TICK_MS = 1000;
/** Market orders are filled in the second after next, so it takes one to two seconds. */
const FILL_SECONDS = 2;

/** Everything that users own. A user's part is created at the first request for it, and then runs by itself. */
export function createWorld({ prices, people, detector, news, tell, sendPush, scans: scansAtStart }: WorldOptions) {
  const owners = new Map<string, ReturnType<typeof begin>>();
  let fillSeconds = FILL_SECONDS;
  let scans = scansAtStart;

  function begin(user: string) {
    const start = prices.now();
    const past = pastOf(user, start);
    let isPast = true;
    const tellUser = (event: { readonly type: string }) => {
      if (!isPast) tell(user, event);
    };
    const pastId = seededIds(`${user} watches`);
    const newId = (at: UnixSeconds) => (isPast ? pastId(at) : randomUUID());
    const notificationSettings = createNotificationSettings(() => people.get(user));
    const pushes = createPushes(() => people.get(user), sendPush);
    const inbox = createInbox({
      now: () => toMs(prices.now()),
      isWanted: notificationSettings.wantsInApp,
      tell: tellUser,
      push: pushes.tell,
      items: past?.notices ?? [],
      newId,
    });
    const botControl = createBotControl();
    const offset = () => zoneOffset(people.get(user).preferences.timezone, prices.now());
    let { risk } = people.get(user);
    const changedAt: NonNullable<OwnLimits['changedAt']> = {};
    function limits(): OwnLimits {
      const before = risk;
      ({ risk } = people.get(user));
      for (const limit of DAY_LIMITS) if (risk[limit] !== before[limit]) changedAt[limit] = prices.now();
      return { risk, offset, changedAt };
    }
    const account = createAccount({
      prices,
      since: past?.account ?? start,
      keys: () => walletKeys(people.get(user).credentials),
      fillSeconds: () => fillSeconds,
      checkAllowed: botControl.checkAllowed,
      limits,
      tell: tellUser,
      notify: (notice, at) => inbox.add(notice, toMs(at)),
    });
    const journal = createJournal({
      trades: account.book.trades,
      now: () => toMs(prices.now()),
      hasPast: past !== null,
    });
    const paper = createPaperBots({ prices, since: paperPast(user, start) ?? start });
    const paperLab = createPaperLab(paper, prices);
    const backtests = createBacktests(prices);
    const botCare = createBotCare(account.bots);
    const ownLeverage = () => people.get(user).risk.safety_max_leverage;
    const botBuilder = createBotBuilder({ account, ownLeverage });
    const ownRisk = () => toFraction(riskPctOf(people.get(user).risk));
    const scanner = createScanner(account, past?.steps ?? [], () => scans, ownRisk);
    const watching = createWatching({
      prices,
      people,
      detector,
      news,
      user,
      account,
      inbox,
      offset,
      limits,
      isPaused: botControl.isPaused,
      tell: tellUser,
      hasPast: user === 'trader',
      newId,
    });
    const { pendings, alerts, zoneWatches, dailySummary, lossNotices } = watching;
    // First the parts that place orders, then the account that fills them. The inbox comes last, because the others add
    // notices to it.
    const living: readonly Living[] = [
      pendings,
      scanner,
      account,
      paper,
      alerts,
      zoneWatches,
      dailySummary,
      lossNotices,
      inbox,
    ];
    for (const part of living) part.advance(start);
    inbox.readSince(morningAfter);
    isPast = false;
    return {
      ...watching,
      inbox,
      pushes,
      notificationSettings,
      account,
      journal,
      botControl,
      botBuilder,
      botCare,
      backtests,
      paperLab,
      living,
    };
  }

  /** Everything that a user owns, caught up with the market. */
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
    /** Calculates the ready-made trader's past, so that the first request doesn't have to. */
    async prepare(): Promise<void> {
      await preparePast('trader', prices.now());
      of('trader');
    },
    /** Sets how long it takes until market orders are filled. */
    setFillSeconds(seconds: number): void {
      fillSeconds = seconds;
    },
    setScans(wanted: boolean): void {
      scans = wanted;
    },
    reset(): void {
      owners.clear();
      fillSeconds = FILL_SECONDS;
      scans = scansAtStart;
    },
    stop: (): void => clearInterval(ticks),
  };
}
