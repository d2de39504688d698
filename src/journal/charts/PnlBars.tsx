import type { ReactNode } from 'react';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { Meter } from '#ui/Meter';
import './pnlBars.css';

interface PnlBarsProps {
  readonly rows: readonly {
    readonly key: string;
    /** The row's name, for screen readers too. */
    readonly name: string;
    readonly mark?: ReactNode;
    readonly pnl: number;
  }[];
  /** The result that fills a bar. */
  readonly most: number;
  /** What stands there without any. */
  readonly empty: string;
}

/** Results below each other, each beside a bar that shows how much of the whole it is. */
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
