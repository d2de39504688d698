/*
 * Turns the typed fields of the edit dialog into a patch for the service, or names the first field
 * that can't be used. The ratios are only trimmed, not checked.
 */
import type { TypedNumber } from '#base/TypedNumber';
import type { ZonePatch } from '#records/zones';

export interface TypedTuning {
  readonly leverage: TypedNumber;
  readonly hours: TypedNumber;
  /** Targets as multiples of the risk: "1:2+1:3". */
  readonly ratios: string;
  readonly waitsForWick: boolean;
}

type ReadTuning = { readonly wrong: 'leverage' | 'hours' } | { readonly wrong: null; readonly patch: ZonePatch };

/**
 * Cuts off decimals, so 1.9 becomes 1, and 0.9 becomes 0 and then fails the lower limit. Null and
 * 'unclear' pass through.
 */
const whole = (typed: TypedNumber) => (typeof typed === 'number' ? Math.trunc(typed) : typed);

/** The change that the fields ask for. Fields that are left blank change nothing. */
export function readTuning(typed: TypedTuning, most: number): ReadTuning {
  const [leverage, hours, rr] = [whole(typed.leverage), whole(typed.hours), typed.ratios.trim()];
  // Leverage is checked first, so if both fields are wrong only leverage is reported.
  if (leverage === 'unclear' || (leverage !== null && (leverage < 1 || leverage > most))) return { wrong: 'leverage' };
  if (hours === 'unclear' || (hours !== null && hours < 1)) return { wrong: 'hours' };
  return {
    wrong: null,
    patch: {
      ...(leverage !== null && { leverage }),
      ...(hours !== null && { expire_hours: hours }),
      ...(rr && { rr }),
      wick_filter: typed.waitsForWick,
    },
  };
}
