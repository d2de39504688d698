interface Placed {
  readonly percent: number;
  readonly isOutside: boolean;
}

/** Position of a value between two ends, which may also run downwards. A value beyond an end is placed at that end. */
export function placeBetween(left: number, right: number, value: number): Placed {
  const share = left === right ? 0 : (value - left) / (right - left);
  const inside = Math.min(Math.max(share, 0), 1);
  return { percent: Math.round(inside * 1000) / 10, isOutside: share !== inside };
}
