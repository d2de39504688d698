import { numberOrNull } from '#base/numberOrNull';
import { classes } from './classes';
import { withNumUnits } from './withNumUnits';

/** What stands where something is missing. */
const MISSING = '—';

interface FigureProps {
  /** The finished text, sign first: "+$129.68". Null is the same as a formatter's dash, which is drawn quietly. */
  readonly text: string | null;
  /** The amount behind a result, as it came. Its sign gives the colour: gain, loss, or grey at zero and without one. */
  readonly result?: number | string | null;
  readonly className?: string;
}

/** A figure in the face of figures, its $ and % one step quieter. */
export function Figure({ text, result, className }: FigureProps) {
  if (text === null || text === MISSING) return <span className={classes('n mu', className)}>{MISSING}</span>;
  return (
    <span className={classes('n', result !== undefined && resultClass(result), className)}>{withNumUnits(text)}</span>
  );
}

function resultClass(result: number | string | null): string {
  const amount = numberOrNull(result) ?? 0;
  if (amount > 0) return 'up';
  return amount < 0 ? 'dn' : 'mu';
}
