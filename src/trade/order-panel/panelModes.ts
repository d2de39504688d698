import type { PanelMode } from './PanelMode';
import { SignalMode } from './signal/SignalMode';
import { TradeMode } from './trade/TradeMode';

/** The ways to order. Where several have a draft waiting, the last of them is shown. */
export const PANEL_MODES: readonly PanelMode[] = [
  { id: 'trade', Body: TradeMode },
  { id: 'signal', Body: SignalMode },
];
