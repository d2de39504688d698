import { classes } from './classes';
import { placeBetween } from './placeBetween';
import { TONE_CLASSES, type Tone } from './tone';

interface ScaleProps {
  /** Describes the scale in figures for screen readers. */
  readonly text: string;
  /** The limits. For a short position the left one is the stop as well, although its price is higher. */
  readonly left: number;
  readonly right: number;
  readonly now: number;
  /** Starting value. The distance from there to `now` is coloured. */
  readonly from?: number;
  readonly tone?: Tone;
}

/** Shows where a value lies between two limits. */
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
