import type { ReactNode } from 'react';

interface StepHeadProps {
  readonly eyebrow: string;
  readonly title: string;
  readonly children: ReactNode;
}

/** Screen readers continue from the heading, and a held Enter presses nothing in the new step. */
const takeFocus = (heading: HTMLElement | null) => heading?.focus({ preventScroll: true });

/** Heading of a step, with its question. */
export const StepHead = ({ eyebrow, title, children }: StepHeadProps) => (
  <div className="onb-question">
    <p className="lab">{eyebrow}</p>
    <h1 ref={takeFocus} tabIndex={-1}>
      {title}
    </h1>
    <p className="f2">{children}</p>
  </div>
);
