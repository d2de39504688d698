const MAX_ZOOM = 24;

/** Visible part of the map: its zoom, and the position of its top left corner, in percent of the box. */
export interface MapView {
  readonly zoom: number;
  readonly x: number;
  readonly y: number;
}

export const WHOLE_MAP: MapView = { zoom: 1, x: 0, y: 0 };

interface Point {
  readonly x: number;
  readonly y: number;
}

const CENTRE: Point = { x: 50, y: 50 };

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

/** Moves the map, but never so far that a part of its box is empty. */
export function moveMap({ zoom }: MapView, { x, y }: Point): MapView {
  const least = 100 * (1 - zoom);
  return { zoom, x: clamp(x, least, 0), y: clamp(y, least, 0) };
}

/** Zooms the map around `anchor`, a point in percent of the box. */
export function zoomMap(view: MapView, factor: number, anchor = CENTRE): MapView {
  const zoom = clamp(view.zoom * factor, 1, MAX_ZOOM);
  const begin = (from: number, at: number) => at - ((at - from) / view.zoom) * zoom;
  return moveMap({ ...view, zoom }, { x: begin(view.x, anchor.x), y: begin(view.y, anchor.y) });
}

interface Place extends Point {
  readonly w: number;
  readonly h: number;
}

/** Moves the map only as far as needed to show a place on it. */
export function bringIntoSight(view: MapView, { x, y, w, h }: Place): MapView {
  const begin = (from: number, start: number, length: number) =>
    clamp(from, -start * view.zoom, 100 - (start + length) * view.zoom);
  return moveMap(view, { x: begin(view.x, x, w), y: begin(view.y, y, h) });
}
