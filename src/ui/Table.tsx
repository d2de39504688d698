import { type ReactNode, useRef } from 'react';
import { classes } from './classes';
import { useScrolls } from './useScrolls';

interface TableProps {
  /** Names the table for screen readers. */
  readonly label: string;
  /** Rows of two lines. */
  readonly tall?: boolean;
  /**
   * `thead` and `tbody`; columns of figures have the class `r`. Each row begins with what it is about, in a
   * `<th scope="row">`, and its buttons name that too (`about`).
   */
  readonly children: ReactNode;
}

/** Tells styles on which sides columns are out of sight. */
function markHiddenSides(box: HTMLElement): void {
  const { scrollLeft, scrollWidth, clientWidth } = box;
  box.toggleAttribute('data-aside', scrollLeft > 0);
  box.toggleAttribute('data-beyond', scrollLeft + clientWidth < scrollWidth - 1);
}

/** Scrolls by itself when it is too wide or too high, by keyboard too; its head stays in sight. */
export function Table({ label, tall, children }: TableProps) {
  const box = useRef<HTMLElement>(null);
  const scrolls = useScrolls(box, markHiddenSides);
  return (
    <div className="tbl-frame">
      <section
        ref={box}
        className="scroll"
        // Without a stop of its own it can't be scrolled by keyboard.
        {...(scrolls && { tabIndex: 0, 'aria-label': label })}
        onScroll={({ currentTarget }) => markHiddenSides(currentTarget)}
      >
        <table className={classes('tbl', tall && 'tall')} aria-label={label}>
          {children}
        </table>
      </section>
    </div>
  );
}
