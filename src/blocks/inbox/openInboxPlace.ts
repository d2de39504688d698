import { goTo } from '#base/address';
import type { Tab } from '#blocks/screens/TabScreenProps';

/** Where a notice is followed up. */
export interface InboxPlace {
  readonly tab: Tab;
  readonly pair?: string;
  /** Where the pair is traded; without it that is the exchange that the user prefers. */
  readonly exch?: string;
}

export function openInboxPlace({ tab, pair, exch }: InboxPlace): void {
  // An exchange that was chosen for another pair must not stay beside this one.
  goTo({ change: { tab, pair: pair || null, ...(pair && { exch: exch || null }) } });
  window.scrollTo(0, 0);
}
