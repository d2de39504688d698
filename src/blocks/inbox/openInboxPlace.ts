import { goTo } from '#base/address';
import type { Tab } from '#blocks/screens/TabScreenProps';

/** Where a notice is followed up. */
export interface InboxPlace {
  readonly tab: Tab;
  readonly pair?: string;
  /** Empty for the exchange that the user prefers; without it the address keeps the one it has. */
  readonly exch?: string;
}

export function openInboxPlace({ tab, pair, exch }: InboxPlace): void {
  goTo({ change: { tab, pair: pair || null, ...(exch !== undefined && { exch: exch || null }) } });
  window.scrollTo(0, 0);
}
