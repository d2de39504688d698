import type { Mark } from '#charting/Marks';

/** A green arrow up below the bar, or a red one down above it. */
export const markOf = (isUp: boolean, time: Mark['time'], text: string): Mark => ({
  time: Math.floor(time),
  isAbove: !isUp,
  shape: 'arrow',
  color: isUp ? '#22c55e' : '#ef4444',
  text,
});
