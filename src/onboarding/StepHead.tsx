import type { ReactNode } from 'react';

interface StepHeadProps {
  readonly eyebrow: string;
  readonly title: string;
  readonly children: ReactNode;
}

/** Screen readers go on from here, and the Enter that led here presses nothing more. */
const takeFocus = (heading: HTMLElement | null) => heading?.focus({ preventScroll: true });

/** What a step asks. */
export const StepHead = ({ eyebrow, title, children }: StepHeadProps) => (
  <div className="onb-question">
    <p className="lab">{eyebrow}</p>
    <h1 ref={takeFocus} tabIndex={-1}>
      {title}
    </h1>
    <p className="f2">{children}</p>
  </div>
);
