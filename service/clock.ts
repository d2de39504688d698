import type { UnixMs } from '#records/units';

export type Clock = ReturnType<typeof createClock>;

/** The clock of the whole service. Tests can move it. */
export function createClock() {
  let ahead = 0;
  return {
    now: (): UnixMs => Date.now() + ahead,
    move: (ms: number): void => {
      ahead += ms;
    },
    /** Sets the clock to `at`, or back to the real time. It runs on from there. */
    reset: (at: UnixMs = Date.now()): void => {
      ahead = at - Date.now();
    },
  };
}
