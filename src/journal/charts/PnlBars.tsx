import type { ReactNode } from 'react';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { Meter } from '#ui/Meter';
import './pnlBars.css';

interface PnlBarsProps {
  readonly rows: readonly {
    readonly key: string;
    /** Name of the row, also for screen readers. */
    readonly name: string;
    readonly mark?: ReactNode;
    readonly pnl: number;
  }[];
  /** Absolute result that fills a whole bar. */
  readonly most: number;
  /** Text shown without any rows. */
  readonly empty: string;
}

/** List of results, each with a bar relative to `most`. */
export function PnlBars({ rows, most, empty }: PnlBarsProps) {
  if (rows.length === 0) return <p className="mu sm">{empty}</p>;
  return (
    <ul className="pnl-bars">
      {rows.map(({ key, name, mark, pnl }) => (
        <li key={key}>
          {mark ?? (
            <span className="ell" title={name}>
              {name}
            </span>
          )}
          <Meter label={name} value={Math.abs(pnl)} max={most} tone={pnl >= 0 ? 'bull' : 'bear'} />
          <ResultFigure amount={pnl} />
        </li>
      ))}
    </ul>
  );
}
