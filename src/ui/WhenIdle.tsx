import { Activity, type ReactNode, useEffect, useState } from 'react';
import { afterPainting } from '#base/afterPainting';

const LONGEST_MS = 300;

/** Not every browser has `requestIdleCallback`. */
const whenIdle = (run: () => void) =>
  'requestIdleCallback' in window ? requestIdleCallback(run, { timeout: LONGEST_MS }) : setTimeout(run, LONGEST_MS);

/**
 * Activates its children once everything around them has been painted and the page is idle. For content that is out of
 * sight at first. It is rendered hidden beforehand, so that activating it takes no longer than a frame.
 */
export function WhenIdle({ children }: { readonly children: ReactNode }) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => afterPainting(() => whenIdle(() => setIsDue(true))), []);
  return <Activity mode={isDue ? 'visible' : 'hidden'}>{children}</Activity>;
}
