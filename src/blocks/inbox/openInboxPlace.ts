import { goTo } from '#base/address';
import type { Tab } from '#blocks/screens/TabScreenProps';

/** Place in the application where a notice is followed up. */
export interface InboxPlace {
  readonly tab: Tab;
  readonly pair?: string;
  /** Exchange where the pair is traded. By default the preferred one. */
  readonly exch?: string;
}

export function openInboxPlace({ tab, pair, exch }: InboxPlace): void {
  // An exchange that was chosen for another pair must not stay in the address.
  goTo({ change: { tab, pair: pair || null, ...(pair && { exch: exch || null }) } });
  window.scrollTo(0, 0);
}
