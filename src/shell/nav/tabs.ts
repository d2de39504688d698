import { ArrowLeftRight, Bot, ChartNoAxesColumn, House, type LucideIcon, Notebook } from 'lucide-react';
import type { ComponentType } from 'react';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import type { Tab, TabScreenProps } from '#blocks/screens/TabScreenProps';

export interface TabEntry {
  /** Also the text of its link, in every language. */
  readonly id: Tab;
  readonly Screen: ComponentType<TabScreenProps> & { readonly load?: () => Promise<unknown> };
  /** Entry in the bottom bar of a phone. Tabs without one are in the menu of the top bar. */
  readonly bottomBar?: { readonly label: string; readonly Icon: LucideIcon };
  /** Loads all code of the screen. A screen with this function is rendered ahead of each visit. */
  readonly loadAhead?: () => Promise<unknown>;
}

const Dashboard = lazyScreen<TabScreenProps>(() => import('#dashboard/DashboardPage'));
const Trade = lazyScreen<TabScreenProps>(() => import('#trade/TradeScreen'));

/** Every tab, in the order of the navigation. */
export const TABS: readonly TabEntry[] = [
  {
    id: 'Dashboard',
    Screen: Dashboard,
    bottomBar: { label: 'Home', Icon: House },
    loadAhead: Dashboard.load,
  },
  {
    id: 'Markets',
    Screen: lazyScreen(() => import('#markets/MarketsPage')),
    bottomBar: { label: 'Markets', Icon: ChartNoAxesColumn },
  },
  { id: 'News', Screen: lazyScreen(() => import('#news/NewsScreen')) },
  {
    id: 'Trade',
    Screen: Trade,
    bottomBar: { label: 'Trade', Icon: ArrowLeftRight },
    loadAhead: async () => {
      const { ChartCardLoader } = await import('#chart/ChartCardLoader');
      await Promise.all([Trade.load(), ChartCardLoader.load()]);
    },
  },
  { id: 'Bots', Screen: lazyScreen(() => import('#bots/BotsScreen')), bottomBar: { label: 'Bots', Icon: Bot } },
  { id: 'Alerts', Screen: lazyScreen(() => import('#alerts/AlertsScreen')) },
  {
    id: 'Journal',
    Screen: lazyScreen(() => import('#journal/JournalPage')),
    bottomBar: { label: 'Journal', Icon: Notebook },
  },
  { id: 'API Keys', Screen: lazyScreen(() => import('#api-keys/ApiKeysScreen')) },
  { id: 'Settings', Screen: lazyScreen(() => import('#settings/SettingsScreen')) },
];
