import { classes } from './classes';
import { TONE_CLASSES, type Tone } from './tone';
import './meter.css';

interface MeterProps {
  /** Names the measured value: "Margin in use". */
  readonly label: string;
  /** In percent, unless `max` is set. Null draws an empty track. */
  readonly value: number | null;
  readonly max?: number;
  /** Amount on top of `value`, in a paler colour: reserved but not in use. */
  readonly more?: number;
  readonly tone?: Tone;
  /** Replaces the percentage for screen readers: "$1,162 of $12,373". */
  readonly text?: string;
}

/** Shows how full something is. For a value between two limits, use `Scale`. */
export function Meter({ label, value, max = 100, more = 0, tone = 'brand', text }: MeterProps) {
  const share = (amount: number) => (max > 0 ? Math.min(100, Math.max(0, (amount / max) * 100)) : 0);
  const used = share(value ?? 0);
  const both = share((value ?? 0) + more);
  return (
    // biome-ignore lint/a11y/useSemanticElements: the browser's own meter can't hold two parts
    <span
      className={classes('meter', TONE_CLASSES[tone])}
      role="meter"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(both)}
      aria-valuetext={value === null ? '—' : text}
    >
      <i style={{ width: `${used}%` }} />
      <i className="more" style={{ width: `${both - used}%` }} />
    </span>
  );
}
