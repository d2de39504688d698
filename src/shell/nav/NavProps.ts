import type { NavigateTab } from '#blocks/screens/TabScreenProps';

export interface NavProps {
  /** The current tab, as the address names it. */
  readonly active: string;
  readonly onTab: NavigateTab;
}
