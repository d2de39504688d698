import type { ReactNode } from 'react';
import type { Figure as Amount } from '#core/format/writeNumber';
import type { CapitalTotals } from '#records/journal';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { capitalAmount, capitalResult, capitalReturn, resultInSight } from './capitalTexts';

interface CapitalCellsProps {
  readonly of: CapitalTotals | undefined;
  /** Stands in for an equity that is not known. */
  readonly noEquity?: string;
  /** Says why a figure is missing. */
  readonly missing?: string;
  /** Stands in for the deposits. */
  readonly deposits?: ReactNode;
  /** For the sum. */
  readonly strong?: boolean;
}

/** The figures of one account or of several. */
export function CapitalCells({ of: figures = {}, noEquity, missing, deposits, strong }: CapitalCellsProps) {
  const { modal, equity_now, real_pnl, roi_pct, net_deposit } = figures;
  const cell = (amount: Amount, text: string, result?: number | null) => {
    const isMissing = amount === null || amount === undefined;
    return (
      <td className="r" title={isMissing ? missing : undefined}>
        <Figure text={text} result={result} className={classes(strong && 'b', isMissing && 'mu')} />
      </td>
    );
  };
  const hasNoEquity = noEquity && (equity_now === null || equity_now === undefined);
  return (
    <>
      {cell(modal, capitalAmount(modal))}
      {hasNoEquity ? <td className="r mu">{noEquity}</td> : cell(equity_now, capitalAmount(equity_now))}
      {cell(real_pnl, capitalResult(real_pnl), resultInSight(real_pnl))}
      {cell(roi_pct, capitalReturn(roi_pct), resultInSight(roi_pct))}
      {deposits ? <td className="r mu">{deposits}</td> : cell(net_deposit, capitalAmount(net_deposit))}
    </>
  );
}
