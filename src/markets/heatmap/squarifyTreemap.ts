interface Item {
  readonly key: string;
  readonly weight: number;
}

/** In percent of the box. */
export interface Rect {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}

interface Cell {
  readonly key: string;
  readonly area: number;
}

const areaOf = (row: readonly Cell[]) => row.reduce((sum, { area }) => sum + area, 0);

/** Worst aspect ratio among the cells of a row that lies along a side of this length. */
function slimmest(row: readonly Cell[], side: number): number {
  const sum = areaOf(row);
  if (sum <= 0) return Number.POSITIVE_INFINITY;
  const areas = row.map(({ area }) => area);
  return Math.max((side ** 2 * Math.max(...areas)) / sum ** 2, sum ** 2 / (side ** 2 * Math.min(...areas)));
}

/**
 * Squarified treemap: divides a box by weight, in rows of cells that are as square as possible. Expects the heaviest
 * items first.
 */
export function squarifyTreemap(items: readonly Item[]): ReadonlyMap<string, Rect> {
  const places = new Map<string, Rect>();
  const total = items.reduce((sum, { weight }) => sum + weight, 0);
  if (total <= 0) return places;

  let free: Rect = { x: 0, y: 0, w: 100, h: 100 };
  let row: readonly Cell[] = [];

  function layOut(): void {
    const isColumn = free.w >= free.h;
    const thickness = areaOf(row) / (isColumn ? free.h : free.w);
    let offset = 0;
    for (const { key, area } of row) {
      const length = area / thickness;
      places.set(
        key,
        isColumn
          ? { x: free.x, y: free.y + offset, w: thickness, h: length }
          : { x: free.x + offset, y: free.y, w: length, h: thickness },
      );
      offset += length;
    }
    free = isColumn
      ? { ...free, x: free.x + thickness, w: free.w - thickness }
      : { ...free, y: free.y + thickness, h: free.h - thickness };
  }

  for (const { key, weight } of items) {
    const cell = { key, area: (weight / total) * 100 * 100 };
    const side = Math.min(free.w, free.h);
    if (row.length > 0 && slimmest([...row, cell], side) > slimmest(row, side)) {
      layOut();
      row = [];
    }
    row = [...row, cell];
  }
  layOut();
  return places;
}
