import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useInSight } from './useInSight';

interface RestsUnseenProps {
  readonly className?: string;
  readonly children: ReactNode;
}

const REST_MS = 500;

/**
 * Out of view, updates its children only once they have stayed the same for a moment, because screen readers read them
 * there too. Meant for content that depends on each key pressed in a form and stands below it.
 */
export function RestsUnseen({ className, children }: RestsUnseenProps) {
  const box = useRef<HTMLDivElement>(null);
  const isSeen = useInSight(box, '0px') ?? true;
  const [drawn, setDrawn] = useState(children);
  if (isSeen && drawn !== children) setDrawn(children);
  useEffect(() => {
    const timer = setTimeout(() => setDrawn(children), REST_MS);
    return () => clearTimeout(timer);
  }, [children]);
  return (
    <div ref={box} className={className}>
      {drawn}
    </div>
  );
}
