import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import { barEnd, barInterval, lastClosedBar } from './barTimes';
import { type FinishedLeg, firstPaperLeg, legCandles, nextPaperLeg, type PaperLeg } from './PaperLeg';
import type { PaperAccount } from './paperAccount';
import { type PaperCommand, rebuildPaperAccount } from './paperCommands';
import { processPaperBars } from './processPaperBar';

type Candles = readonly Candle[];

/** An account that trades along with a replay. */
export interface PaperSession {
  readonly akun: PaperAccount;
  /** What the user did in the present leg. */
  readonly perintah: readonly PaperCommand[];
  /** The last bar that the account has seen. */
  readonly barTerproses: number;
  /** Those of the present leg; none until the first are shown. */
  readonly candles: Candles;
  readonly leg: PaperLeg;
  /** Oldest first. */
  readonly finishedLegs: readonly FinishedLeg[];
}

export const newPaperSession = (akun: PaperAccount, bar: number): PaperSession => ({
  akun,
  perintah: [],
  barTerproses: bar,
  candles: [],
  leg: firstPaperLeg(structuredClone(akun)),
  finishedLegs: [],
});

/** A list that was loaded anew, or has grown, still counts its bars the same way. */
const countSameBars = (one: Candles, other: Candles, seen: number) =>
  [0, 1, seen].every((bar) => one[bar]?.time === other[bar]?.time);

/** The account again as it was by a bar of the leg. What was done later is undone for good. */
function playAgain(leg: PaperLeg, perintah: readonly PaperCommand[], candles: Candles, bar: number) {
  const due = perintah.filter((command) => command.bar <= bar);
  return { akun: rebuildPaperAccount(leg, due, legCandles(leg, candles), bar), perintah: due };
}

function enterLeg(leg: PaperLeg, candles: Candles, finishedLegs: readonly FinishedLeg[]): PaperSession {
  return { akun: structuredClone(leg.akun), perintah: [], barTerproses: leg.bar, candles, leg, finishedLegs };
}

/**
 * The last bar to play before the replay goes on with other candles. Finer bars tell most of what happens until the end
 * of the other list's bar at the cursor, which is now shown whole; and nothing else tells of the time before that list.
 */
function lastBarBefore(candles: Candles, to: Candles, cursor: number): number {
  const isFiner = barInterval(candles) < barInterval(to);
  const shown = isFiner ? lastClosedBar(candles, barEnd(to, cursor)) : -1;
  return Math.max(shown, lastBarAt(candles, (to[0]?.time ?? 0) - 1));
}

function changeCandles(session: PaperSession, to: Candles, cursor: number): PaperSession {
  const { akun, perintah, leg, candles, finishedLegs, barTerproses } = session;
  const seen = Math.max(barTerproses, lastBarBefore(candles, to, cursor));
  processPaperBars(akun, legCandles(leg, candles), barTerproses, seen);
  const next = nextPaperLeg(akun, leg, candles, seen, to, cursor);
  return enterLeg(next, to, [...finishedLegs, { ...leg, candles, perintah }]);
}

/** Back to a time before the present leg, which is played again on the candles that it was lived on. */
function returnToEarlierLeg(session: PaperSession, cursor: number): PaperSession {
  const { candles, finishedLegs } = session;
  const time = barEnd(candles, cursor);
  const earlier = finishedLegs.filter((leg) => leg.time <= time);
  const leg = earlier.pop();
  if (!leg) return session;
  const seen = lastClosedBar(leg.candles, time);
  const { akun, perintah } = playAgain(leg, leg.perintah, leg.candles, seen);
  const next = nextPaperLeg(akun, leg, leg.candles, seen, candles, cursor);
  return enterLeg(next, candles, [...earlier, { ...leg, perintah }]);
}

function goTo(session: PaperSession, bar: number): PaperSession {
  const { akun, perintah, leg, candles, barTerproses } = session;
  if (bar === barTerproses) return session;
  if (bar < barTerproses) return { ...session, ...playAgain(leg, perintah, candles, bar), barTerproses: bar };
  processPaperBars(akun, legCandles(leg, candles), barTerproses, bar);
  return { ...session, akun: { ...akun }, barTerproses: bar };
}

/**
 * Brings the account to the cursor. Forward it sees every bar on the way once, also when the candles are others than
 * before; on the way back, what came later is undone for good.
 */
export function syncPaperSession(session: PaperSession, cursor: number, candles: Candles): PaperSession {
  const isSameList = session.candles.length === 0 || countSameBars(session.candles, candles, session.barTerproses);
  let here = isSameList ? { ...session, candles } : changeCandles(session, candles, cursor);
  if (cursor < here.leg.cursor) here = returnToEarlierLeg(here, cursor);
  return goTo(here, Math.max(cursor, here.leg.bar));
}

/** Whether the cursor shows a time that the account has already seen on coarser candles. */
export const isAheadOf = ({ leg, candles }: PaperSession, cursor: number) =>
  cursor <= leg.bar && barEnd(candles, cursor) < leg.time;
