interface Point {
  readonly x: number;
  readonly y: number;
}

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Keeps what floats within the window; at its upper left where it is larger than that. */
export function clampFloatingPanel({ x, y }: Point, panel: Size, room: Size, margin = 8): Point {
  const within = (at: number, size: number, end: number) =>
    Math.min(Math.max(margin, at), Math.max(margin, end - size - margin));
  return { x: within(x, panel.width, room.width), y: within(y, panel.height, room.height) };
}
