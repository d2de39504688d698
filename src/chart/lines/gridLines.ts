import type { PriceLine } from '#charting/PriceLines';

const GRID_COLOR = '#8b7cf6';
const INNER_COLOR = '#8b7cf680';
/** Smallest distance of the two boundaries, as a part of the price. */
const CLOSEST = 0.001;

export type GridBoundary = 'low' | 'high';

/** Lines for the levels of a grid bot. With `drop` the outer two can be dragged. */
export function gridLines(
  levels: readonly number[],
  drop?: (which: GridBoundary, price: number) => void,
): readonly PriceLine[] {
  const last = levels.length - 1;
  const low = levels[0] ?? 0;
  const high = levels[last] ?? 0;

  function boundary(which: GridBoundary): Partial<PriceLine> {
    const look = { color: GRID_COLOR, width: 2, hasLabel: true, title: `GRID ${which.toUpperCase()}` } as const;
    if (!drop || last < 1) return look;
    return {
      ...look,
      isForMouse: true,
      allow: (price) =>
        which === 'low' ? Math.min(price, high * (1 - CLOSEST)) : Math.max(price, low * (1 + CLOSEST)),
      drop(price) {
        drop(which, price);
        return true;
      },
    };
  }

  return levels
    .map((price, index): PriceLine => {
      const line: PriceLine = { key: `grid${index}`, price, color: INNER_COLOR, dash: 'dashed' };
      if (index === 0) return { ...line, dash: 'solid', ...boundary('low') };
      return index === last ? { ...line, dash: 'solid', ...boundary('high') } : line;
    })
    .filter(({ price }) => Number.isFinite(price));
}
