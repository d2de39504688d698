/*
 * Draws a percentage as a ring: a full circle as the track, a dashed one above it as the arc.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { Percent } from '#records/units';
import { TONE_CLASSES } from '#ui/tone';
import './winRateRing.css';

const SIZE = 44;
const STROKE = 4;
const MIDDLE = SIZE / 2;
/**
 * A stroke is centred on its path, so half of it lies outside: 20 + 2 just reaches the edge at 22.
 */
const RADIUS = (SIZE - STROKE) / 2;
/**
 * Circumference, about 125.66, so a share of 25 gives a dash of 31.42.
 */
const LENGTH = 2 * Math.PI * RADIUS;
const CIRCLE = { cx: MIDDLE, cy: MIDDLE, r: RADIUS, strokeWidth: STROKE };

/** Ring filled by the share of won trades. */
export function WinRateRing({ pct }: { readonly pct: Percent | null }) {
  // Null counts as 0, which leaves out the arc.
  const share = Math.max(0, Math.min(100, numberOrNull(pct) ?? 0));
  const tone = share >= 50 ? 'bull' : share > 0 ? 'warn' : 'quiet';
  return (
    <svg
      className={`win-ring ${TONE_CLASSES[tone]}`}
      width={SIZE}
      height={SIZE}
      role="img"
      aria-label={`Win rate ${share}%`}
    >
      <circle {...CIRCLE} className="track" />
      {share > 0 && (
        <circle
          {...CIRCLE}
          className="arc"
          strokeDasharray={`${((share / 100) * LENGTH).toFixed(2)} ${LENGTH.toFixed(2)}`}
          transform={`rotate(-90 ${MIDDLE} ${MIDDLE})`}
        />
      )}
      <text x={MIDDLE} y={MIDDLE} fontSize={SIZE * 0.26}>
        {Math.round(share)}
      </text>
    </svg>
  );
}
