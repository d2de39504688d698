import { useId } from 'react';
import { classes } from './classes';
import { smoothLine } from './smoothLine';
import { TONE_CLASSES, type Tone } from './tone';
import './sparkline.css';

interface SparklineProps {
  /** Oldest first. Fewer than two are drawn as a dash. */
  readonly values: readonly number[];
  /** What it shows, in words, for those who can't see it. Without this it only decorates the figure beside it. */
  readonly label?: string;
  /** By itself green for a rise and red for a fall. */
  readonly tone?: Tone;
  /** `l` fills the width of its place and marks the newest value. */
  readonly size?: 's' | 'l';
}

const SIZES = {
  s: { width: 48, height: 18, side: 0, edge: 2 },
  l: { width: 240, height: 96, side: 8, edge: 8 },
} as const;

/** How a value has gone lately, without axes. */
export function Sparkline({ values, label, tone, size = 's' }: SparklineProps) {
  const fade = useId();
  const { width, height, side, edge } = SIZES[size];
  const [first = 0] = values;
  const last = values.at(-1) ?? 0;
  if (values.length < 2) return <span className="mu">—</span>;

  const lowest = Math.min(...values);
  const range = Math.max(...values) - lowest || 1;
  const points = values.map((value, index) => ({
    x: side + (index / (values.length - 1)) * (width - 2 * side),
    y: height - edge - ((value - lowest) / range) * (height - 2 * edge),
  }));
  const line = smoothLine(points);
  const newest = points.at(-1);
  return (
    <span
      className={classes('sparkline', size === 'l' && 'l', TONE_CLASSES[tone ?? (last >= first ? 'bull' : 'bear')])}
      {...(label ? { role: 'img', 'aria-label': label } : { 'aria-hidden': true })}
    >
      <svg viewBox={`0 0 ${width} ${height}`} preserveAspectRatio="none" aria-hidden="true">
        <linearGradient id={fade} x1="0" y1="0" x2="0" y2="1">
          <stop stopColor="currentColor" stopOpacity={size === 'l' ? 0.22 : 0.08} />
          <stop offset="1" stopColor="currentColor" stopOpacity={size === 'l' ? 0 : 0.08} />
        </linearGradient>
        <path d={`${line}V${height}H${side}Z`} fill={`url(#${fade})`} />
        <path className="line" d={line} />
      </svg>
      {size === 'l' && newest && (
        <i style={{ left: `${(newest.x / width) * 100}%`, top: `${(newest.y / height) * 100}%` }} />
      )}
    </span>
  );
}
