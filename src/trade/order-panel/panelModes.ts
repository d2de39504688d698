import type { PanelMode } from './PanelMode';
import { TradeMode } from './trade/TradeMode';

/** The ways to order, in the order of their buttons. */
export const PANEL_MODES: readonly PanelMode[] = [{ id: 'trade', Body: TradeMode }];
