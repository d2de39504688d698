import type { Mark } from '#charting/Marks';

/** An arrow up below the bar in green, or down above it in red. */
export const markOf = (isUp: boolean, time: Mark['time'], text: string): Mark => ({
  time: Math.floor(time),
  isAbove: !isUp,
  shape: 'arrow',
  color: isUp ? '#22c55e' : '#ef4444',
  text,
});
