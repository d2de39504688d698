import type { UnixMs } from '#records/units';

export type Clock = ReturnType<typeof createClock>;

/** The service's one clock. Tests can set it forward or back. */
export function createClock() {
  let ahead = 0;
  return {
    now: (): UnixMs => Date.now() + ahead,
    move: (ms: number): void => {
      ahead += ms;
    },
    /** Back to the real time, or to another moment, from which it goes on. */
    reset: (at: UnixMs = Date.now()): void => {
      ahead = at - Date.now();
    },
  };
}
