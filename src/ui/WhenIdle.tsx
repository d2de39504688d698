import { Activity, type ReactNode, useEffect, useState } from 'react';
import { afterPainting } from '#base/afterPainting';

const LONGEST_MS = 300;

/** Not every browser tells when it is idle. */
const whenIdle = (run: () => void) =>
  'requestIdleCallback' in window ? requestIdleCallback(run, { timeout: LONGEST_MS }) : setTimeout(run, LONGEST_MS);

/**
 * Comes to life when what stands around it has been painted and the page is at rest: for what is out of sight at first.
 * It is drawn together with the rest, so that this takes no longer than a frame.
 */
export function WhenIdle({ children }: { readonly children: ReactNode }) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => afterPainting(() => whenIdle(() => setIsDue(true))), []);
  return <Activity mode={isDue ? 'visible' : 'hidden'}>{children}</Activity>;
}
