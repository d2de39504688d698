import type { ComponentType } from 'react';
import { AlertsTab } from './alerts/AlertsTab';
import { HistoryTab } from './history/HistoryTab';
import { OrdersTab } from './orders/OrdersTab';
import { PositionsTab } from './positions/PositionsTab';
import { SignalsTab } from './signals/SignalsTab';
import { AlertsCount, HistoryCount, OrdersCount, PositionsCount, SignalsCount, ZonesCount } from './tabCounts';
import { ZonesTab } from './zones/ZonesTab';

interface CardTab {
  readonly id: string;
  readonly text: string;
  /** The number beside the name, or nothing. Stays mounted while another tab is shown. */
  readonly Count: ComponentType;
  /** Notices, filters, list and dialogs of the tab. Mounted, and its queries running, only while it is shown. */
  readonly Content: ComponentType;
}

/** Tabs of the positions card in their order. The first one is open at the start. */
export const POSITIONS_TABS: readonly [CardTab, ...CardTab[]] = [
  { id: 'pos', text: 'positionsCard.tabPositions', Count: PositionsCount, Content: PositionsTab },
  { id: 'ord', text: 'positionsCard.tabOpenOrders', Count: OrdersCount, Content: OrdersTab },
  { id: 'zon', text: 'positionsCard.tabPendingZone', Count: ZonesCount, Content: ZonesTab },
  { id: 'sig', text: 'positionsCard.tabPendingSignal', Count: SignalsCount, Content: SignalsTab },
  { id: 'alt', text: 'positionsCard.tabAlerts', Count: AlertsCount, Content: AlertsTab },
  { id: 'his', text: 'positionsCard.tabHistory', Count: HistoryCount, Content: HistoryTab },
];
