import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { afterPainting } from '#base/afterPainting';

interface AfterPaintingProps {
  /** Shown until `children` are rendered. */
  readonly before?: ReactNode;
  readonly children: ReactNode;
}

/**
 * Renders its children only after the rest of the screen has been painted, in a transition that user input interrupts.
 */
export function AfterPainting({ before, children }: AfterPaintingProps) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => afterPainting(() => startTransition(() => setIsDue(true))), []);
  return isDue ? children : before;
}
