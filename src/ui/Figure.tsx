import { numberOrNull } from '#base/numberOrNull';
import { classes } from './classes';
import { withNumUnits } from './withNumUnits';

/** Shown for a missing value. */
const MISSING = '—';

interface FigureProps {
  /** Formatted text, sign first: "+$129.68". Null and the dash of a formatter are drawn muted. */
  readonly text: string | null;
  /**
   * Unformatted amount behind a result. Its sign gives the colour: gain, loss, or grey for zero or a missing amount.
   */
  readonly result?: number | string | null;
  readonly className?: string;
}

/** A figure in the font for figures, with smaller and lighter $ and %. */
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
