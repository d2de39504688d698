/*
 * Frames a part of the review as a titled section whose rows go into a definition list.
 */
import type { ReactNode } from 'react';
import { PanelHead } from '#ui/PanelHead';

interface ReviewBlockProps {
  readonly title: string;
  readonly children: ReactNode;
}

export const ReviewBlock = ({ title, children }: ReviewBlockProps) => (
  <section>
    <PanelHead title={title} />
    <dl className="body">{children}</dl>
  </section>
);
