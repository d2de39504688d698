/** The parts of the application that the navigation bars lead to, as the address names them: `?tab=Markets`. */
export type Tab = 'Dashboard' | 'Markets' | 'News' | 'Trade' | 'Bots' | 'Alerts' | 'Journal' | 'API Keys' | 'Settings';

/** Goes to a tab; with a panel, to that panel of the settings. */
export type NavigateTab = (tab: Tab, panel?: string) => void;

/** What the frame gives to the screen of every tab. */
export interface TabScreenProps {
  readonly onNav: NavigateTab;
}
