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
  readonly akun: PracticeAccount;
  /** Commands given in the current leg. */
  readonly perintah: readonly PracticeCommand[];
  /** Last bar that the account has seen. */
  readonly barTerproses: number;
  /** Candles of the current leg; empty until the first are shown. */
  readonly candles: Candles;
  readonly leg: PracticeLeg;
  /** Oldest first. */
  readonly finishedLegs: readonly FinishedLeg[];
}

export const newPracticeSession = (akun: PracticeAccount, bar: number): PracticeSession => ({
  akun,
  perintah: [],
  barTerproses: bar,
  candles: [],
  leg: firstPracticeLeg(structuredClone(akun)),
  finishedLegs: [],
});

/** Whether both lists number their bars alike. They do after a reload, and when new bars were added. */
const countSameBars = (one: Candles, other: Candles, seen: number) =>
  [0, 1, seen].every((bar) => one[bar]?.time === other[bar]?.time);

/** Plays a leg again up to a bar. Later commands are dropped for good. */
function playAgain(leg: PracticeLeg, perintah: readonly PracticeCommand[], candles: Candles, bar: number) {
  const due = perintah.filter((command) => command.bar <= bar);
  return { akun: rebuildPracticeAccount(leg, due, legCandles(leg, candles), bar), perintah: due };
}

function enterLeg(leg: PracticeLeg, candles: Candles, finishedLegs: readonly FinishedLeg[]): PracticeSession {
  return { akun: structuredClone(leg.akun), perintah: [], barTerproses: leg.bar, candles, leg, finishedLegs };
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
  const { akun, perintah, leg, candles, finishedLegs, barTerproses } = session;
  const seen = Math.max(barTerproses, lastBarBefore(candles, to, cursor));
  processPracticeBars(akun, legCandles(leg, candles), barTerproses, seen);
  const next = nextPracticeLeg(akun, leg, candles, seen, to, cursor);
  return enterLeg(next, to, [...finishedLegs, { ...leg, candles, perintah }]);
}

/** Goes back to a time before the current leg. The earlier leg is played again on its own candles. */
function returnToEarlierLeg(session: PracticeSession, cursor: number): PracticeSession {
  const { candles, finishedLegs } = session;
  const time = barEnd(candles, cursor);
  const earlier = finishedLegs.filter((leg) => leg.time <= time);
  const leg = earlier.pop();
  if (!leg) return session;
  const seen = lastClosedBar(leg.candles, time);
  const { akun, perintah } = playAgain(leg, leg.perintah, leg.candles, seen);
  const next = nextPracticeLeg(akun, leg, leg.candles, seen, candles, cursor);
  return enterLeg(next, candles, [...earlier, { ...leg, perintah }]);
}

function goTo(session: PracticeSession, bar: number): PracticeSession {
  const { akun, perintah, leg, candles, barTerproses } = session;
  if (bar === barTerproses) return session;
  if (bar < barTerproses) return { ...session, ...playAgain(leg, perintah, candles, bar), barTerproses: bar };
  processPracticeBars(akun, legCandles(leg, candles), barTerproses, bar);
  return { ...session, akun: { ...akun }, barTerproses: bar };
}

/**
 * Brings the account to the cursor. Forwards it sees all of the market once, even when the candles have changed.
 * Backwards, everything that came later is undone for good.
 */
export function syncPracticeSession(session: PracticeSession, cursor: number, candles: Candles): PracticeSession {
  const isSameList = session.candles.length === 0 || countSameBars(session.candles, candles, session.barTerproses);
  let here = isSameList ? { ...session, candles } : changeCandles(session, candles, cursor);
  if (cursor < here.leg.cursor) here = returnToEarlierLeg(here, cursor);
  return goTo(here, Math.max(cursor, here.leg.bar));
}

/**
 * Whether the account has seen more than the chart shows at the cursor, which is possible after a change of candles.
 */
export const isAheadOf = ({ leg, candles }: PracticeSession, cursor: number) =>
  cursor <= leg.bar && barEnd(candles, cursor) < leg.time;
