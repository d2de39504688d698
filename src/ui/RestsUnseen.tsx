import { type ReactNode, useRef, useState } from 'react';
import { useInSight } from './useInSight';

interface RestsUnseenProps {
  readonly className?: string;
  readonly children: ReactNode;
}

/**
 * Draws what it holds anew only while that is in sight, or nearly. For what follows each key in a form and stands far
 * below it.
 */
export function RestsUnseen({ className, children }: RestsUnseenProps) {
  const box = useRef<HTMLDivElement>(null);
  const isSeen = useInSight(box) ?? true;
  const [drawn, setDrawn] = useState(children);
  if (isSeen && drawn !== children) setDrawn(children);
  return (
    <div ref={box} className={className}>
      {drawn}
    </div>
  );
}
