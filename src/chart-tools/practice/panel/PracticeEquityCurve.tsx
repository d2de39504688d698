/*
 * Draws a series of balances as a small line, stretched so that the lowest value lies on the
 * bottom edge and the highest on the top.
 */
import { classes } from '#ui/classes';

const WIDTH = 240;
const HEIGHT = 34;

/** Balance at the start and after each trade, with the first one as a level line. */
export function PracticeEquityCurve({ points }: { readonly points: readonly number[] }) {
  const [first = 0] = points;
  // A single point makes no line, and the steps across would be divided by 0.
  if (points.length < 2) return null;
  const lowest = Math.min(...points);
  // Equal balances have a range of 0; with 1 instead, the line lies at the bottom rather than at
  // NaN.
  const range = Math.max(...points) - lowest || 1;
  // SVG counts y downwards, hence the subtraction. For 100, 110 and 105 the heights are 34.0, 0.0
  // and 17.0, at 0.0, 120.0 and 240.0 across.
  const heightOf = (value: number) => (HEIGHT - ((value - lowest) / range) * HEIGHT).toFixed(1);
  const path = points.map((value, index) => `${((index / (points.length - 1)) * WIDTH).toFixed(1)} ${heightOf(value)}`);
  return (
    <svg
      className={classes('equity-curve', (points.at(-1) ?? 0) >= first ? 'up' : 'dn')}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      preserveAspectRatio="none"
      aria-hidden="true"
    >
      <path className="level" d={`M0 ${heightOf(first)}H${WIDTH}`} />
      <path d={`M${path.join('L')}`} />
    </svg>
  );
}
