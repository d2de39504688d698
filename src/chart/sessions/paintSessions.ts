/*
 * Turns bars into coloured session bands in two steps: sessionBands finds runs of bars in the same
 * session and converts them to pixels, and paintSessions fills these on the canvas. The first step
 * needs no canvas. Bands are clipped to the chart's width and cover its full height.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { UnixSeconds } from '#records/units';
import { type Session, sessionAt } from './tradingSessions';

interface Band {
  readonly session: Session;
  readonly left: number;
  readonly right: number;
}

/** Narrower bands are left out, in pixels. */
const LEAST_WIDTH = 0.5;

/** Horizontal positions of the sessions. Reads no bars outside the view. */
export function sessionBands(
  space: ChartSpace,
  bars: readonly { readonly time: UnixSeconds }[],
  sessions: readonly Session[],
): readonly Band[] {
  const bands: Band[] = [];
  // One bar more than the view on each side, limited to the list. What sticks out is clipped in
  // close(). Without bars this is -1, and the loop doesn't run.
  const last = Math.min(bars.length - 1, space.bar(space.width) + 1);
  let open: Session | undefined;
  let from = 0;
  let to = 0;
  // Ends the current run. With 10 px bars and the first middle at 5, a run from bar 8 to bar 15
  // reaches from 85 - 5 = 80 to 155 + 5 = 160.
  function close() {
    const left = Math.max(0, space.x(from) - space.barWidth / 2);
    const right = Math.min(space.width, space.x(to) + space.barWidth / 2);
    if (open && right - left > LEAST_WIDTH) bands.push({ session: open, left, right });
  }
  for (let index = Math.max(0, space.bar(0) - 1); index <= last; index += 1) {
    const time = bars[index]?.time ?? 0;
    const session = sessionAt(time, sessions);
    // `open` is undefined between shown sessions, so close() adds nothing there. It has to run
    // before `open` and `from` change, as it reads both.
    if (session !== open) {
      close();
      open = session;
      from = time;
    }
    to = time;
  }
  // The last run has no following bar that would end it.
  close();
  return bands;
}

const STRIP_HEIGHT = 2.5;

/** Paints the bands behind the bars, stronger for the session that is running. */
export function paintSessions(
  g: CanvasRenderingContext2D,
  space: ChartSpace,
  bands: readonly Band[],
  running: Session | undefined,
): void {
  for (const { session, left, right } of bands) {
    // Compares objects, not names, so both must come from SESSIONS. While the running session is
    // hidden, no band matches.
    const isRunning = session === running;
    g.fillStyle = session.color;
    g.globalAlpha = isRunning ? 0.17 : 0.09;
    g.fillRect(left, 0, right - left, space.height);
    if (!isRunning) continue;
    g.globalAlpha = 0.85;
    g.fillRect(left, 0, right - left, STRIP_HEIGHT);
  }
  // Later drawing on this context would otherwise be translucent.
  g.globalAlpha = 1;
}
