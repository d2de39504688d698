import { numberOrNull } from '#base/numberOrNull';
import type { Percent } from '#records/units';

export const HEATMAP_PERIODS = ['1h', '24h', '7d', '30d'] as const;
/** Only the largest coins are shown, since smaller tiles could not be read. */
export const HEATMAP_MAX_TILES = 160;

/** From this change on, colours have their full strength. */
const FULL_CHANGE = 8;

const tint = (color: string, strength: number) => `color-mix(in oklab, var(${color}) ${strength}%, var(--bg-2))`;

/** Share of the colour in a tile, in percent. */
const strengthOf = (percent: Percent) => Math.round(14 + 66 * Math.min(Math.abs(percent) / FULL_CHANGE, 1));

/** Background of a coin's tile. */
export function heatChangeColor(change: Percent | null | undefined): string {
  const percent = numberOrNull(change);
  if (percent === null) return tint('--fg-3', 18);
  return tint(percent >= 0 ? '--bull' : '--bear', strengthOf(percent));
}

/** Whether a tile is too bright for white text in the dark theme. */
export const isBrightChange = (change: Percent | null): boolean =>
  change !== null && strengthOf(change) >= (change >= 0 ? 66 : 78);
