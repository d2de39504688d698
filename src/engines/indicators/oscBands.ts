import { isObject } from '#base/jsonText';
import type { OscBand } from './Indicator';

const FURTHEST = 100_000;

function readLevel(stored: unknown, orElse: number | null): number | null {
  if (stored === undefined) return orElse;
  const level = stored === null || stored === '' ? Number.NaN : Number(stored);
  return Number.isFinite(level) ? Math.min(FURTHEST, Math.max(-FURTHEST, level)) : null;
}

/** Reads a stored band. Missing levels get their default, and levels that are not numbers are left out. */
export function normalizeOscBand(stored: unknown, orElse: OscBand): OscBand {
  if (!isObject(stored)) return orElse;
  return {
    on: stored.on === undefined ? orElse.on : Boolean(stored.on),
    atas: readLevel(stored.atas, orElse.atas),
    tengah: readLevel(stored.tengah, orElse.tengah),
    bawah: readLevel(stored.bawah, orElse.bawah),
  };
}

/** Levels to draw as lines, from high to low. */
export const bandLevels = ({ on, atas, tengah, bawah }: OscBand): readonly number[] =>
  on ? [atas, tengah, bawah].filter((level) => level !== null).sort((one, other) => other - one) : [];

/** Whether the area between the upper and the lower level is shaded. */
export const hasBandFill = ({ on, atas, bawah }: OscBand): boolean =>
  on && atas !== null && bawah !== null && atas !== bawah;
