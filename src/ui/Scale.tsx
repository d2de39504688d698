import { classes } from './classes';
import { placeBetween } from './placeBetween';
import { TONE_CLASSES, type Tone } from './tone';

interface ScaleProps {
  /** What it shows, in figures, for those who can't see it. */
  readonly text: string;
  /** The limits. A short position has its stop, the higher price, at the left end too. */
  readonly left: number;
  readonly right: number;
  readonly now: number;
  /** Where it started; the way from there is coloured. */
  readonly from?: number;
  readonly tone?: Tone;
}

/** Where a value stands between two limits. */
export function Scale({ text, left, right, now, from, tone }: ScaleProps) {
  const at = placeBetween(left, right, now);
  const start = from === undefined ? null : placeBetween(left, right, from).percent;
  return (
    <span className={classes('scale', tone && TONE_CLASSES[tone], at.isOutside && 'out')} role="img" aria-label={text}>
      {start !== null && (
        <>
          <i
            className="run"
            style={{ marginLeft: `${Math.min(start, at.percent)}%`, width: `${Math.abs(at.percent - start)}%` }}
          />
          <i className="from" style={{ marginLeft: `${start}%` }} />
        </>
      )}
      <i className="at" style={{ marginLeft: `calc(${at.percent}% - 1px)` }} />
    </span>
  );
}
