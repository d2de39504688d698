import { type ReactNode, useRef } from 'react';
import { classes } from './classes';
import { useScrolls } from './useScrolls';
import './statStrip.css';

interface StatStripProps {
  /** Names the figures for screen readers. */
  readonly label: string;
  /** Whether the figures are no longer current. */
  readonly isOld?: boolean;
  /** `Stat`s. */
  readonly children: ReactNode;
}

/** The totals of a screen in one line, which scrolls sideways on a narrow screen. */
export function StatStrip({ label, isOld, children }: StatStripProps) {
  const strip = useRef<HTMLElement>(null);
  const scrolls = useScrolls(strip);
  return (
    // Without a `tabIndex` it can't be scrolled by keyboard.
    <section
      ref={strip}
      className={classes('stat-strip fades', isOld && 'old')}
      aria-label={label}
      {...(scrolls && { tabIndex: 0 })}
    >
      {children}
    </section>
  );
}
