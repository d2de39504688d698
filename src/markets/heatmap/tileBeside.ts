/*
 * Picks the tile that an arrow key leads to. Each tile ahead is scored by its gap along the arrow,
 * plus how far the middle of the current tile lies outside its extent across the arrow; the lowest
 * score wins.
 */
import type { Rect } from './squarifyTreemap';

/**
 * Slack for rounding: a neighbour that overlaps by less than this still counts as ahead.
 */
const TOUCHING = 0.01;

/** Distance of a value from a range; 0 inside. */
const outside = (value: number, from: number, length: number) => Math.max(from - value, value - from - length, 0);

/** Closest tile in the direction of an arrow key. */
export function tileBeside<Tile extends Rect>(tiles: readonly Tile[], from: Rect, key: string): Tile | undefined {
  const middle = { x: from.x + from.w / 2, y: from.y + from.h / 2 };
  const gaps: Readonly<Record<string, (tile: Rect) => number>> = {
    ArrowLeft: (tile) => from.x - tile.x - tile.w,
    ArrowRight: (tile) => tile.x - from.x - from.w,
    ArrowUp: (tile) => from.y - tile.y - tile.h,
    ArrowDown: (tile) => tile.y - from.y - from.h,
  };
  const gapTo = gaps[key];
  if (!gapTo) return undefined;
  const isSideways = key === 'ArrowLeft' || key === 'ArrowRight';
  const wayTo = (tile: Rect) =>
    gapTo(tile) + (isSideways ? outside(middle.y, tile.y, tile.h) : outside(middle.x, tile.x, tile.w));
  // The current tile has a gap of minus its own size, which drops it unless it is thinner than the
  // slack. On a tie the earlier tile stays.
  return tiles
    .filter((tile) => gapTo(tile) > -TOUCHING)
    .reduce<Tile | undefined>((best, tile) => (best && wayTo(best) <= wayTo(tile) ? best : tile), undefined);
}
