import type { ComponentType } from 'react';
import { AlertsCount } from './alerts/AlertsCount';
import { AlertsTab } from './alerts/AlertsTab';
import { HistoryCount } from './history/HistoryCount';
import { HistoryTab } from './history/HistoryTab';
import { OrdersCount } from './orders/OrdersCount';
import { OrdersTab } from './orders/OrdersTab';
import { PositionsCount } from './positions/PositionsCount';
import { PositionsTab } from './positions/PositionsTab';
import { SignalsCount } from './signals/SignalsCount';
import { SignalsTab } from './signals/SignalsTab';
import { ZonesCount } from './zones/ZonesCount';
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
