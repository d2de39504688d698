import { type ReactNode, useRef, useState } from 'react';
import { useInSight } from './useInSight';

interface RestsUnseenProps {
  readonly className?: string;
  readonly children: ReactNode;
}

/**
 * Draws what it holds anew only while that is in sight. For what follows each key in a form and stands below it: in the
 * frame in which it is scrolled into the window nobody reads it yet.
 */
export function RestsUnseen({ className, children }: RestsUnseenProps) {
  const box = useRef<HTMLDivElement>(null);
  const isSeen = useInSight(box, '0px') ?? true;
  const [drawn, setDrawn] = useState(children);
  if (isSeen && drawn !== children) setDrawn(children);
  return (
    <div ref={box} className={className}>
      {drawn}
    </div>
  );
}
