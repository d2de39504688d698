import { numberOrNull } from '#base/numberOrNull';
import type { Percent } from '#records/units';
import { TONE_CLASSES } from '#ui/tone';
import './winRateRing.css';

interface WinRateRingProps {
  readonly pct: Percent | null;
  readonly size?: number;
  readonly stroke?: number;
}

/** How full the ring is, is the share of trades that were won. */
export function WinRateRing({ pct, size = 44, stroke = 4 }: WinRateRingProps) {
  const share = Math.max(0, Math.min(100, numberOrNull(pct) ?? 0));
  const [middle, radius] = [size / 2, (size - stroke) / 2];
  const length = 2 * Math.PI * radius;
  const tone = share >= 50 ? 'bull' : share > 0 ? 'warn' : 'quiet';
  const circle = { cx: middle, cy: middle, r: radius, strokeWidth: stroke };
  return (
    <svg
      className={`win-ring ${TONE_CLASSES[tone]}`}
      width={size}
      height={size}
      role="img"
      aria-label={`Win rate ${share}%`}
    >
      <circle {...circle} className="track" />
      {share > 0 && (
        <circle
          {...circle}
          className="arc"
          strokeDasharray={`${((share / 100) * length).toFixed(2)} ${length.toFixed(2)}`}
          transform={`rotate(-90 ${middle} ${middle})`}
        />
      )}
      <text x={middle} y={middle} fontSize={size * 0.26}>
        {Math.round(share)}
      </text>
    </svg>
  );
}
