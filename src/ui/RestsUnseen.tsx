import { type ReactNode, useRef, useState } from 'react';
import { useInSight } from './useInSight';

interface RestsUnseenProps {
  readonly className?: string;
  readonly children: ReactNode;
}

/**
 * Updates its children only while they are in view. Meant for content that depends on each key pressed in a form and
 * stands below it. When it is scrolled into view it may be outdated for one frame, which nobody can read.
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
