import type { ReactNode } from 'react';
import { classes } from '#ui/classes';
import { placeBetween } from '#ui/placeBetween';
import './course.css';

interface Mark {
  readonly id: 'market' | 'entry' | 'target';
  readonly at: number;
  readonly label: ReactNode;
}

interface CourseProps {
  /** Description for screen readers. */
  readonly text: string;
  readonly marks: readonly Mark[];
  /** Whether the deal is in profit at the market price. */
  readonly isGain: boolean;
  /**
   * Distances from the entry to the market, and from there to the target. Shown below the labels of the outer marks.
   */
  readonly moved: ReactNode;
  readonly left?: ReactNode;
}

/** Space at each end, as a share of the distance between the outer marks. */
const MARGIN = 0.14;

/** Scale with the entry, market and target price of a deal. The middle label stands above it, the outer ones below. */
export function Course({ text, marks, isGain, moved, left }: CourseProps) {
  const sorted = [...marks].sort((a, b) => a.at - b.at);
  const [low, high] = [sorted[0]?.at ?? 0, sorted.at(-1)?.at ?? 0];
  if (!(high > low)) return null;
  const room = (high - low) * MARGIN;
  const place = (at: number) => placeBetween(low - room, high + room, at).percent;
  const placeOf = (id: Mark['id']) => place(marks.find((mark) => mark.id === id)?.at ?? low);
  const [market, entry] = [placeOf('market'), placeOf('entry')];
  const sideOf = (index: number) => {
    if (index === 0) return 'first';
    return index === sorted.length - 1 ? 'last' : 'middle';
  };
  return (
    <div className="course">
      <div className="track" role="img" aria-label={text}>
        <i
          className={classes('run', isGain ? 'up' : 'dn')}
          style={{ left: `${Math.min(market, entry)}%`, width: `${Math.abs(market - entry)}%` }}
        />
        {sorted.map(({ id, at }) => (
          <i key={id} className={id} style={{ left: `${place(at)}%` }} />
        ))}
      </div>
      {sorted.map(({ id, at, label }, index) => (
        <span
          key={id}
          className={sideOf(index)}
          style={sideOf(index) === 'middle' ? { left: `clamp(64px, ${place(at)}%, calc(100% - 64px))` } : undefined}
        >
          {label}
        </span>
      ))}
      <span className="first">{moved}</span>
      {left && <span className="last">{left}</span>}
    </div>
  );
}
