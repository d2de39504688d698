import { classes } from './classes';
import { smoothLine } from './smoothLine';
import { TONE_CLASSES, type Tone } from './tone';
import './sparkline.css';

interface SparklineProps {
  /** Oldest first. Fewer than two values are shown as a dash. */
  readonly values: readonly number[];
  /** By default red after a fall, otherwise green. */
  readonly tone?: Tone;
}

const WIDTH = 48;
const HEIGHT = 18;
const EDGE = 2;

/** Recent course of a value, beside its figure in a table. Where it has more room, use `Curve`. */
export function Sparkline({ values, tone }: SparklineProps) {
  const [first = 0] = values;
  const last = values.at(-1) ?? 0;
  if (values.length < 2) return <span className="mu">—</span>;

  const lowest = Math.min(...values);
  const range = Math.max(...values) - lowest || 1;
  const line = smoothLine(
    values.map((value, index) => ({
      x: (index / (values.length - 1)) * WIDTH,
      y: HEIGHT - EDGE - ((value - lowest) / range) * (HEIGHT - 2 * EDGE),
    })),
  );
  return (
    <svg
      className={classes('sparkline', TONE_CLASSES[tone ?? (last >= first ? 'bull' : 'bear')])}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      aria-hidden="true"
    >
      <path d={`${line}V${HEIGHT}H0Z`} />
      <path className="line" d={line} />
    </svg>
  );
}
