/** Screens that the navigation bars lead to, as the address names them: `?tab=Markets`. */
export type Tab = 'Dashboard' | 'Markets' | 'News' | 'Trade' | 'Bots' | 'Alerts' | 'Journal' | 'API Keys' | 'Settings';

/** Opens a tab, or one of its panels: of the settings, or the chart on a phone's trade screen. */
export type NavigateTab = (tab: Tab, panel?: string) => void;

/** Props that the screen of every tab gets. */
export interface TabScreenProps {
  readonly onNav: NavigateTab;
}
