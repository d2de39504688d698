/*
 * Frames a titled part of a page, with the title as both heading and accessible name.
 */
import type { ReactNode } from 'react';

interface SectionProps {
  readonly title: string;
  readonly wide?: boolean;
  readonly children: ReactNode;
}

export function Section({ title, wide, children }: SectionProps) {
  return (
    <section className={wide ? 'wide' : undefined} aria-label={title}>
      <h2>{title}</h2>
      {children}
    </section>
  );
}
