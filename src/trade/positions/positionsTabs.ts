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
  /** Draws the number beside the name, or nothing. Goes on while another tab is shown. */
  readonly Count: ComponentType;
  /** Notices, filters, list and dialogs of the tab. What it asks for is asked while it is shown. */
  readonly Content: ComponentType;
}

/** What the positions card shows, in this order; the first tab is the one it opens with. */
export const POSITIONS_TABS: readonly [CardTab, ...CardTab[]] = [
  { id: 'pos', text: 'positionsCard.tabPositions', Count: PositionsCount, Content: PositionsTab },
  { id: 'ord', text: 'positionsCard.tabOpenOrders', Count: OrdersCount, Content: OrdersTab },
  { id: 'zon', text: 'positionsCard.tabPendingZone', Count: ZonesCount, Content: ZonesTab },
  { id: 'sig', text: 'positionsCard.tabPendingSignal', Count: SignalsCount, Content: SignalsTab },
  { id: 'alt', text: 'positionsCard.tabAlerts', Count: AlertsCount, Content: AlertsTab },
  { id: 'his', text: 'positionsCard.tabHistory', Count: HistoryCount, Content: HistoryTab },
];
