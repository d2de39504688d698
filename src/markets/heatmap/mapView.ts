const MAX_ZOOM = 24;

/** What of the map is in sight: how much larger it is than its box, and where it begins, in percent of the box. */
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

/** The map covers its whole box, wherever it is moved to. */
export function moveMap({ zoom }: MapView, { x, y }: Point): MapView {
  const least = 100 * (1 - zoom);
  return { zoom, x: clamp(x, least, 0), y: clamp(y, least, 0) };
}

/** What lies under the anchor stays there. */
export function zoomMap(view: MapView, factor: number, anchor = CENTRE): MapView {
  const zoom = clamp(view.zoom * factor, 1, MAX_ZOOM);
  const begin = (from: number, at: number) => at - ((at - from) / view.zoom) * zoom;
  return moveMap({ ...view, zoom }, { x: begin(view.x, anchor.x), y: begin(view.y, anchor.y) });
}

interface Place extends Point {
  readonly w: number;
  readonly h: number;
}

/** Moves the map just so far that a place on it is in sight. */
export function bringIntoSight(view: MapView, { x, y, w, h }: Place): MapView {
  const begin = (from: number, start: number, length: number) =>
    clamp(from, -start * view.zoom, 100 - (start + length) * view.zoom);
  return moveMap(view, { x: begin(view.x, x, w), y: begin(view.y, y, h) });
}
