interface Placed {
  readonly percent: number;
  readonly isOutside: boolean;
}

/** Where a value lies on the way from one end to the other, which may run downwards. Beyond an end it stays at it. */
export function placeBetween(left: number, right: number, value: number): Placed {
  const share = left === right ? 0 : (value - left) / (right - left);
  const inside = Math.min(Math.max(share, 0), 1);
  return { percent: Math.round(inside * 1000) / 10, isOutside: share !== inside };
}
