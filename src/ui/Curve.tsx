import { type ReactNode, useId } from 'react';
import { classes } from './classes';
import { smoothLine } from './smoothLine';
import { thinOut } from './thinOut';
import { TONE_CLASSES, type Tone } from './tone';
import './curve.css';

interface CurveProps {
  /** Oldest first. Long series are thinned out. */
  readonly values: readonly number[];
  /** In px. The width follows the container. */
  readonly height: number;
  readonly tone: Tone;
  /** Describes the curve in words for screen readers. */
  readonly label: string;
  /** Keeps zero in view and fills the area between it and the curve. Otherwise the values use the whole height. */
  readonly fromZero?: boolean;
  /** Value to reach, drawn as a dashed line. */
  readonly target?: number | undefined;
  /** `last` marks the newest value. `all` marks each of a few single measurements. */
  readonly dots?: 'last' | 'all';
  readonly smooth?: boolean;
  /** Shown while there are too few values. */
  readonly empty?: ReactNode;
}

const WIDTH = 600;
const EDGE = 2;

/** An amount over time, without axes. In a table row, use `Sparkline`. */
export function Curve({ values, height, tone, label, fromZero, target, dots, smooth, empty }: CurveProps) {
  const fade = useId();
  const isMeasured = dots === 'all';
  if (values.length < (isMeasured ? 1 : 2)) {
    return (
      <span className="curve none" style={{ height }}>
        {empty}
      </span>
    );
  }

  const shown = thinOut(values);
  const ends = [...shown, ...(fromZero ? [0] : []), ...(target === undefined ? [] : [target])];
  const lowest = Math.min(...ends);
  const span = Math.max(...ends) - lowest;
  const isFlat = span === 0;
  const yOf = (value: number) => {
    const share = isFlat ? (isMeasured ? 0 : 0.5) : (value - lowest) / span;
    return height - EDGE - share * (height - 2 * EDGE);
  };
  const points = shown.map((value, index) => ({
    x: shown.length > 1 ? (index / (shown.length - 1)) * WIDTH : WIDTH / 2,
    y: yOf(value),
  }));
  const line = smooth
    ? smoothLine(points, { top: EDGE, bottom: height - EDGE })
    : `M${points.map(({ x, y }) => `${x.toFixed(1)},${y.toFixed(1)}`).join('L')}`;
  const dotsAt = (some: typeof points) => some.map(({ x, y }) => `M${x.toFixed(1)},${y.toFixed(1)}h0`).join('');
  const hangs = fromZero && (shown.at(-1) ?? 0) < 0;

  return (
    <svg
      className={classes('curve', smooth && 'smooth', TONE_CLASSES[tone])}
      style={{ height }}
      viewBox={`0 0 ${WIDTH} ${height}`}
      preserveAspectRatio="none"
      role="img"
      aria-label={label}
    >
      {target !== undefined && <path className="target" d={`M0,${yOf(target)}H${WIDTH}`} />}
      {!isFlat && !isMeasured && (
        <>
          <linearGradient id={fade} x1="0" y1={hangs ? 1 : 0} x2="0" y2={hangs ? 0 : 1}>
            <stop stopColor="currentColor" stopOpacity={fromZero ? 0.18 : 0.3} />
            <stop offset="1" stopColor="currentColor" stopOpacity={0} />
          </linearGradient>
          <path d={`${line}V${fromZero ? yOf(0) : height}H0Z`} fill={`url(#${fade})`} />
        </>
      )}
      <path className="line" d={line} />
      {isMeasured && <path className="dots" d={dotsAt(points.slice(0, -1))} />}
      {dots && <path className="dots last" d={dotsAt(points.slice(-1))} />}
    </svg>
  );
}
