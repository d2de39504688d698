import type { ZonePatch } from '#records/zones';

export interface TypedTuning {
  readonly leverage: string;
  readonly hours: string;
  /** Targets as multiples of the risk: "1:2+1:3". */
  readonly ratios: string;
  readonly waitsForWick: boolean;
}

type ReadTuning = { readonly wrong: 'leverage' | 'hours' } | { readonly wrong: null; readonly patch: ZonePatch };

const MOST_LEVERAGE = 125;

/** The whole number that a text begins with. "1,000" and "1.000" could be a thousand or one, so they are neither. */
function leadingWhole(text: string): number | null {
  if (/^\d{1,3}[.,]\d{3}(?!\d)/.test(text)) return null;
  const digits = /^\d+/.exec(text)?.[0];
  return digits === undefined ? null : Number(digits);
}

/** What the fields ask to change of a waiting zone or signal. Whatever is left blank stays as it is. */
export function readTuning(typed: TypedTuning): ReadTuning {
  const [leverageText, hoursText, rr] = [typed.leverage.trim(), typed.hours.trim(), typed.ratios.trim()];
  const [leverage, hours] = [leadingWhole(leverageText), leadingWhole(hoursText)];
  if (leverageText && (leverage === null || leverage < 1 || leverage > MOST_LEVERAGE)) return { wrong: 'leverage' };
  if (hoursText && (hours === null || hours < 1)) return { wrong: 'hours' };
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
