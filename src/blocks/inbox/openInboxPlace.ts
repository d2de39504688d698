import { currentPlace, goTo } from '#base/address';
import type { Tab } from '#blocks/screens/TabScreenProps';

/** Place in the application where a notice is followed up. */
export interface InboxPlace {
  readonly tab: Tab;
  readonly pair?: string;
  /** Exchange where the pair is traded. By default the preferred one. */
  readonly exch?: string;
  readonly panel?: string;
}

export function openInboxPlace({ tab, pair, exch, panel }: InboxPlace): void {
  const { query } = currentPlace();
  // Another tab would look for the panel among its own. An address without a tab can only have one of the settings.
  const openPanel = (query.get('tab') ?? 'Settings') === tab ? query.get('panel') : null;
  // An exchange that was chosen for another pair must not stay in the address.
  goTo({ change: { tab, panel: panel ?? openPanel, pair: pair || null, ...(pair && { exch: exch || null }) } });
  window.scrollTo(0, 0);
}
