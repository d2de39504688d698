import type { ReactNode } from 'react';
import { classes } from './classes';

interface TableProps {
  /** Names the table for screen readers. */
  readonly label: string;
  /** Rows of two lines. */
  readonly tall?: boolean;
  /** `thead` and `tbody`; columns of figures have the class `r`. */
  readonly children: ReactNode;
}

/** Scrolls by itself when it is too wide or too high, by keyboard too; its head stays in sight. */
export function Table({ label, tall, children }: TableProps) {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: without a stop of its own it can't be scrolled by keyboard
    <section className="scroll" aria-label={label} tabIndex={0}>
      <table className={classes('tbl', tall && 'tall')} aria-label={label}>
        {children}
      </table>
    </section>
  );
}
