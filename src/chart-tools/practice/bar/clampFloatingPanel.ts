interface Point {
  readonly x: number;
  readonly y: number;
}

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Keeps a floating panel inside the window, or at its upper left if the panel is larger. */
export function clampFloatingPanel({ x, y }: Point, panel: Size, room: Size, margin = 8): Point {
  const within = (at: number, size: number, end: number) =>
    Math.min(Math.max(margin, at), Math.max(margin, end - size - margin));
  return { x: within(x, panel.width, room.width), y: within(y, panel.height, room.height) };
}
