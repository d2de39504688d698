import { type ReactNode, useRef } from 'react';
import { classes } from './classes';
import { useScrolls } from './useScrolls';

interface TableProps {
  /** Names the table for screen readers. */
  readonly label: string;
  /** For rows of two lines. */
  readonly tall?: boolean;
  /**
   * `thead` and `tbody`. Columns of figures have the class `r`. Each row begins with a `<th scope="row">` that names
   * it, and the row's buttons repeat that name with `about`.
   */
  readonly children: ReactNode;
}

/**
 * Marks for the stylesheet whether all of the table fits, on which sides columns are out of view, and how wide the part
 * in view is.
 */
function markHiddenSides(box: HTMLElement): void {
  // First, since a shade at the old edge would count as content.
  box.style.setProperty('--seen', `${box.clientWidth}px`);
  const { scrollLeft, scrollWidth, clientWidth, scrollHeight, clientHeight } = box;
  box.toggleAttribute('data-fits', scrollWidth <= clientWidth && scrollHeight <= clientHeight);
  box.toggleAttribute('data-aside', scrollLeft > 0);
  box.toggleAttribute('data-beyond', scrollLeft + clientWidth < scrollWidth - 1);
}

/**
 * Scrolls by itself if it is too wide or too high, by keyboard too. Its head stays in view, unless the table is only too
 * wide: then it scrolls away with the page.
 */
export function Table({ label, tall, children }: TableProps) {
  const box = useRef<HTMLElement>(null);
  const scrolls = useScrolls(box, markHiddenSides);
  return (
    <div className="tbl-frame">
      <section
        ref={box}
        className="scroll"
        // Without a `tabIndex` it can't be scrolled by keyboard.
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
