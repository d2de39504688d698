/*
 * Renders the figures of one table row, without the `tr` or the row's heading, which the caller
 * supplies. A cell is prepared for each possible column, and `useCapitalColumns` then decides
 * which are rendered and in what order.
 */
import { Fragment, type ReactNode } from 'react';
import type { Figure as Amount } from '#core/format/writeNumber';
import type { CapitalTotals } from '#records/journal';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { capitalAmount, capitalResult, capitalReturn, resultInSight } from './capitalTexts';
import { useCapitalColumns } from './useCapitalColumns';

interface CapitalCellsProps {
  readonly of: CapitalTotals | undefined;
  /** Shown instead of an unknown equity. */
  readonly noEquity?: string;
  /** Tooltip of missing figures. */
  readonly missing?: string;
  /** Shown instead of the net deposit. */
  readonly deposits?: ReactNode;
  /** Makes the figures bold, for totals. */
  readonly strong?: boolean;
}

/** Cells of a row with the capital figures of one or several accounts. */
export function CapitalCells({ of: figures = {}, noEquity, missing, deposits, strong }: CapitalCellsProps) {
  // `figures` falls back to an empty object, so a row without data still gets its cells, marked as
  // missing.
  const { modal, equity_now, real_pnl, roi_pct, net_deposit } = figures;
  const cell = (amount: Amount, text: string, result?: number | null) => {
    // Zero is a known amount and is not muted.
    const isMissing = amount === null || amount === undefined;
    return (
      <td className="r" title={isMissing ? missing : undefined}>
        <Figure text={text} result={result} className={classes(strong && 'b', isMissing && 'mu')} />
      </td>
    );
  };
  // Replaces the whole equity cell, so the `missing` tooltip doesn't appear there when `noEquity`
  // is given.
  const hasNoEquity = noEquity && (equity_now === null || equity_now === undefined);
  // A new column needs an entry here under the id that the hook returns.
  const cells = {
    colModal: cell(modal, capitalAmount(modal)),
    colEquity: hasNoEquity ? <td className="r mu">{noEquity}</td> : cell(equity_now, capitalAmount(equity_now)),
    colTotalPnl: cell(real_pnl, capitalResult(real_pnl), resultInSight(real_pnl)),
    colRoi: cell(roi_pct, capitalReturn(roi_pct), resultInSight(roi_pct)),
    colNetDeposit: deposits ? <td className="r mu">{deposits}</td> : cell(net_deposit, capitalAmount(net_deposit)),
  };
  return useCapitalColumns().map((column) => <Fragment key={column}>{cells[column]}</Fragment>);
}
