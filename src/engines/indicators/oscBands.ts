import { isObject } from '#base/jsonText';
import type { OscBand } from './Indicator';

const FURTHEST = 100_000;

function readLevel(stored: unknown, orElse: number | null): number | null {
  if (stored === undefined) return orElse;
  const level = stored === null || stored === '' ? Number.NaN : Number(stored);
  return Number.isFinite(level) ? Math.min(FURTHEST, Math.max(-FURTHEST, level)) : null;
}

/** A stored band. What is missing in it is as in the default one; what is no number is no level. */
export function normalizeOscBand(stored: unknown, orElse: OscBand): OscBand {
  if (!isObject(stored)) return orElse;
  return {
    on: stored.on === undefined ? orElse.on : Boolean(stored.on),
    atas: readLevel(stored.atas, orElse.atas),
    tengah: readLevel(stored.tengah, orElse.tengah),
    bawah: readLevel(stored.bawah, orElse.bawah),
  };
}

/** The values that are drawn as lines, from high to low. */
export const bandLevels = ({ on, atas, tengah, bawah }: OscBand): readonly number[] =>
  on ? [atas, tengah, bawah].filter((level) => level !== null).sort((one, other) => other - one) : [];

/** Whether what lies between the upper and the lower value is shaded. */
export const hasBandFill = ({ on, atas, bawah }: OscBand): boolean =>
  on && atas !== null && bawah !== null && atas !== bawah;
