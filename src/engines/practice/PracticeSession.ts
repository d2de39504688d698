import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import { barEnd, barInterval, lastClosedBar } from './barTimes';
import { type FinishedLeg, firstPracticeLeg, legCandles, nextPracticeLeg, type PracticeLeg } from './PracticeLeg';
import type { PracticeAccount } from './practiceAccount';
import { type PracticeCommand, rebuildPracticeAccount } from './practiceCommands';
import { processPracticeBars } from './processPracticeBar';

type Candles = readonly Candle[];

/** A practice account that trades along with a replay. */
export interface PracticeSession {
  readonly account: PracticeAccount;
  /** Commands given in the current leg. */
  readonly commands: readonly PracticeCommand[];
  /** Last bar that the account has seen. */
  readonly seenBar: number;
  /** Candles of the current leg; empty until the first are shown. */
  readonly candles: Candles;
  readonly leg: PracticeLeg;
  /** Oldest first. */
  readonly finishedLegs: readonly FinishedLeg[];
}

export const newPracticeSession = (account: PracticeAccount, bar: number): PracticeSession => ({
  account,
  commands: [],
  seenBar: bar,
  candles: [],
  leg: firstPracticeLeg(structuredClone(account)),
  finishedLegs: [],
});

/** Whether both lists number their bars alike. They do after a reload, and when new bars were added. */
const countSameBars = (one: Candles, other: Candles, seen: number) =>
  [0, 1, seen].every((bar) => one[bar]?.time === other[bar]?.time);

/** Plays a leg again up to a bar. Later commands are dropped for good. */
function playAgain(leg: PracticeLeg, commands: readonly PracticeCommand[], candles: Candles, bar: number) {
  const due = commands.filter((command) => command.bar <= bar);
  return { account: rebuildPracticeAccount(leg, due, legCandles(leg, candles), bar), commands: due };
}

function enterLeg(leg: PracticeLeg, candles: Candles, finishedLegs: readonly FinishedLeg[]): PracticeSession {
  return { account: structuredClone(leg.account), commands: [], seenBar: leg.bar, candles, leg, finishedLegs };
}

/**
 * Last bar to play before the session changes to other candles. `to` shows its bar at the cursor whole, and finer bars
 * tell best what happened until that bar's end. Only the old candles cover the time before `to` begins.
 */
function lastBarBefore(candles: Candles, to: Candles, cursor: number): number {
  const isFiner = barInterval(candles) < barInterval(to);
  const shown = isFiner ? lastClosedBar(candles, barEnd(to, cursor)) : -1;
  return Math.max(shown, lastBarAt(candles, (to[0]?.time ?? 0) - 1));
}

function changeCandles(session: PracticeSession, to: Candles, cursor: number): PracticeSession {
  const { account, commands, leg, candles, finishedLegs, seenBar } = session;
  const seen = Math.max(seenBar, lastBarBefore(candles, to, cursor));
  processPracticeBars(account, legCandles(leg, candles), seenBar, seen);
  const next = nextPracticeLeg(account, leg, candles, seen, to, cursor);
  return enterLeg(next, to, [...finishedLegs, { ...leg, candles, commands }]);
}

/** Goes back to a time before the current leg. The earlier leg is played again on its own candles. */
function returnToEarlierLeg(session: PracticeSession, cursor: number): PracticeSession {
  const { candles, finishedLegs } = session;
  const time = barEnd(candles, cursor);
  const earlier = finishedLegs.filter((leg) => leg.time <= time);
  const leg = earlier.pop();
  if (!leg) return session;
  const seen = lastClosedBar(leg.candles, time);
  const { account, commands } = playAgain(leg, leg.commands, leg.candles, seen);
  const next = nextPracticeLeg(account, leg, leg.candles, seen, candles, cursor);
  return enterLeg(next, candles, [...earlier, { ...leg, commands }]);
}

function goTo(session: PracticeSession, bar: number): PracticeSession {
  const { account, commands, leg, candles, seenBar } = session;
  if (bar === seenBar) return session;
  if (bar < seenBar) return { ...session, ...playAgain(leg, commands, candles, bar), seenBar: bar };
  processPracticeBars(account, legCandles(leg, candles), seenBar, bar);
  return { ...session, account: { ...account }, seenBar: bar };
}

/**
 * Brings the account to the cursor. Forwards it sees all of the market once, even when the candles have changed.
 * Backwards, everything that came later is undone for good.
 */
export function syncPracticeSession(session: PracticeSession, cursor: number, candles: Candles): PracticeSession {
  const isSameList = session.candles.length === 0 || countSameBars(session.candles, candles, session.seenBar);
  let here = isSameList ? { ...session, candles } : changeCandles(session, candles, cursor);
  if (cursor < here.leg.cursor) here = returnToEarlierLeg(here, cursor);
  return goTo(here, Math.max(cursor, here.leg.bar));
}

/**
 * Whether the account has seen more than the chart shows at the cursor, which is possible after a change of candles.
 */
export const isAheadOf = ({ leg, candles }: PracticeSession, cursor: number) =>
  cursor <= leg.bar && barEnd(candles, cursor) < leg.time;
