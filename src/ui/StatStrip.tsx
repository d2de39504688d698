import type { ReactNode } from 'react';
import './statStrip.css';

interface StatStripProps {
  /** Names the figures for screen readers. */
  readonly label: string;
  /** A `Stat` each. */
  readonly children: ReactNode;
}

/** The totals of a screen in one line. On a narrow one they scroll sideways. */
export function StatStrip({ label, children }: StatStripProps) {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: without a stop of its own it can't be scrolled by keyboard
    <section className="stat-strip" aria-label={label} tabIndex={0}>
      {children}
    </section>
  );
}
