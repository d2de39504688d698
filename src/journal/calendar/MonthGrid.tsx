import { formatSignedUsd } from '#core/format/signedUsd';
import { MISSING, showFigure, writeNumber } from '#core/format/writeNumber';
import type { Percent } from '#records/units';
import { HeatCell } from '#ui/HeatCell';
import './calendar.css';

export interface MonthFigures {
  /** Name of the month, as shown. */
  readonly month: string;
  /** Null for a month without trades. */
  readonly pnl: number | null;
  readonly trades?: number;
  /** Win rate. */
  readonly wr?: Percent | null;
}

interface MonthGridProps {
  /** Twelve, January first. */
  readonly months: readonly MonthFigures[];
  /** Months with trades that match the lens, 1 to 12. */
  readonly ringMonths: ReadonlySet<number> | undefined;
  /** Called with 0 for January. */
  readonly onPick: (month: number) => void;
}

/** Months of a year, coloured by result. */
export function MonthGrid({ months, ringMonths, onPick }: MonthGridProps) {
  const most = Math.max(1, ...months.map(({ pnl }) => Math.abs(pnl ?? 0)));
  return (
    <div className="journal-months">
      {months.map(({ month, pnl, trades = 0, wr }, index) => {
        const result = formatSignedUsd(pnl, 0);
        const trading = `${trades}t · ${showFigure(wr, (rate) => `${writeNumber(rate, 1, { least: 0 })}%`)}`;
        return (
          <HeatCell
            key={month}
            amount={pnl}
            most={most}
            title={pnl === null ? `${month} · ${MISSING}` : `${month} · ${result} · ${trading}`}
            ringed={ringMonths?.has(index + 1) ?? false}
            isZeroGain
            onPick={() => onPick(index)}
          >
            {month}
            <b>{result}</b>
            {pnl !== null && <small>{trading}</small>}
          </HeatCell>
        );
      })}
    </div>
  );
}
