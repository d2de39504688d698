import { type ReactNode, useEffect, useRef, useState } from 'react';

interface RestsUnseenProps {
  readonly className?: string;
  readonly children: ReactNode;
}

/** So far outside of the window it is drawn anew already. */
const MARGIN = '200px';

/**
 * Draws what it holds anew only while that is in sight, or nearly. For what follows each key in a form and stands far
 * below it.
 */
export function RestsUnseen({ className, children }: RestsUnseenProps) {
  const box = useRef<HTMLDivElement>(null);
  const [isSeen, setSeen] = useState(true);
  const [drawn, setDrawn] = useState(children);
  if (isSeen && drawn !== children) setDrawn(children);

  useEffect(() => {
    const watch = new IntersectionObserver(([entry]) => setSeen(entry?.isIntersecting ?? true), { rootMargin: MARGIN });
    if (box.current) watch.observe(box.current);
    return () => watch.disconnect();
  }, []);

  return (
    <div ref={box} className={className}>
      {drawn}
    </div>
  );
}
