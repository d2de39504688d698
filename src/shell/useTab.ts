import { goTo, usePlace } from '#base/address';
import type { NavigateTab, Tab } from '#blocks/screens/TabScreenProps';

interface TabNavigation {
  /** As the address names it; it may be none of ours. */
  readonly tab: string;
  readonly navigateTab: NavigateTab;
}

/** The current tab, and the way to another one. */
export function useTab(initialTab: Tab): TabNavigation {
  const tab = usePlace().query.get('tab') ?? initialTab;
  return {
    tab,
    navigateTab(next, panel) {
      if (next === tab && !panel) return;
      goTo({ query: panel ? { tab: next, panel } : { tab: next } });
      window.scrollTo(0, 0);
    },
  };
}
