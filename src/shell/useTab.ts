import { useCallback } from 'react';
import { currentPlace, goTo, useSearchParam } from '#base/address';
import type { NavigateTab, Tab } from '#blocks/screens/TabScreenProps';

/** Anybody can write a link, and a sentence in it must not appear on the page as ours. */
const NAME = /^(\p{L}{1,20}|API Keys)$/u;

interface TabNavigation {
  /** Name in the address. It may be unknown, and is empty if it can't be the name of a tab. */
  readonly tab: string;
  /** Always the same function, so that switching tabs doesn't render the screens again. */
  readonly navigateTab: NavigateTab;
}

/** The current tab, and a function to switch to another one. */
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
