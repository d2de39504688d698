import type { PanelMode } from './PanelMode';
import { SignalMode } from './signal/SignalMode';
import { TradeMode } from './trade/TradeMode';
import { ZoneMode } from './zone/ZoneMode';

/** The ways to order. If several have a waiting draft, the last one of them is shown. */
export const PANEL_MODES: readonly PanelMode[] = [
  { id: 'trade', Body: TradeMode },
  { id: 'zona', Body: ZoneMode },
  { id: 'signal', Body: SignalMode },
];
