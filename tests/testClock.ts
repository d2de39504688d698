import type { UnixMs } from '#records/units';

/** Start of every test, in the afternoon of a working day. Prices and past trades are therefore always the same. */
export const BEGIN: UnixMs = Date.UTC(2026, 4, 14, 7, 37, 25);

/**
 * Moves the clock forward by `ms`; timers keep their pace. Pages run it too: `page.addInitScript(runAhead, ms)` for
 * those that open from now on.
 */
export function runAhead(ms: number): void {
  const { now } = Date;
  Date.now = () => now() + ms;
  globalThis.Date = new Proxy(Date, {
    construct: (target, args, made) => Reflect.construct(target, args.length > 0 ? args : [Date.now()], made),
    apply: () => new Date().toString(),
  });
}
