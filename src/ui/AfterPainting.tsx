import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { afterPainting } from '#base/afterPainting';

interface AfterPaintingProps {
  /** Stands there until then. */
  readonly before?: ReactNode;
  readonly children: ReactNode;
}

/** Lets what is large or out of sight wait until the rest of a screen has been painted. Presses come before it. */
export function AfterPainting({ before, children }: AfterPaintingProps) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => afterPainting(() => startTransition(() => setIsDue(true))), []);
  return isDue ? children : before;
}
