import { classes } from './classes';
import { withNumUnits } from './withNumUnits';

interface FigureProps {
  /** The finished text, sign first: "+$129.68". Null is drawn as a dash. */
  readonly text: string | null;
  /** The amount behind a result, whose sign gives the colour: gain, loss, or grey at exactly zero. */
  readonly result?: number;
  readonly className?: string;
}

/** A figure in the face of figures, its $ and % one step quieter. */
export function Figure({ text, result, className }: FigureProps) {
  if (text === null) return <span className={classes('n mu', className)}>—</span>;
  return (
    <span className={classes('n', result !== undefined && resultClass(result), className)}>{withNumUnits(text)}</span>
  );
}

function resultClass(amount: number): string {
  if (amount > 0) return 'up';
  return amount < 0 ? 'dn' : 'mu';
}
