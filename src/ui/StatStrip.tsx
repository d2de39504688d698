import { type ReactNode, useRef } from 'react';
import { useScrolls } from './useScrolls';
import './statStrip.css';

interface StatStripProps {
  /** Names the figures for screen readers. */
  readonly label: string;
  /** A `Stat` each. */
  readonly children: ReactNode;
}

/** The totals of a screen in one line. On a narrow one they scroll sideways. */
export function StatStrip({ label, children }: StatStripProps) {
  const strip = useRef<HTMLElement>(null);
  const scrolls = useScrolls(strip);
  return (
    // Without a stop of its own it can't be scrolled by keyboard.
    <section ref={strip} className="stat-strip" aria-label={label} {...(scrolls && { tabIndex: 0 })}>
      {children}
    </section>
  );
}
