import { useCallback } from 'react';
import { currentPlace, goTo, useSearchParam } from '#base/address';
import type { NavigateTab, Tab } from '#blocks/screens/TabScreenProps';

/** Anybody can write a link: a sentence in it must not stand on the page as ours. */
const NAME = /^(\p{L}{1,20}|API Keys)$/u;

interface TabNavigation {
  /** As the address names it; it may be none of ours, and is empty when it is no name. */
  readonly tab: string;
  /** Always the same function, so that a change of tab does not draw the screens anew. */
  readonly navigateTab: NavigateTab;
}

/** The current tab, and the way to another one. */
export function useTab(initialTab: Tab): TabNavigation {
  const named = useSearchParam('tab') ?? initialTab;
  const tab = NAME.test(named) ? named : '';
  const navigateTab = useCallback<NavigateTab>(
    (next, panel) => {
      if (next === (currentPlace().query.get('tab') ?? initialTab) && !panel) return;
      goTo({ query: panel ? { tab: next, panel } : { tab: next } });
      window.scrollTo(0, 0);
    },
    [initialTab],
  );
  return { tab, navigateTab };
}
