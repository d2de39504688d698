import { type PairTarget, zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { NavigateTab } from './TabScreenProps';

/** Opens a pair's chart on the trade screen. Without `onNav`, that screen is open already, and a phone stays on its half. */
export function openPair(target: PairTarget, onNav?: NavigateTab): void {
  zoneAutoDetectStore.getState().setPairTarget(target);
  onNav?.('Trade', 'chart');
}

/** Does the same with the chart's detected zones switched on, for rows of the markets and of waiting zones. */
export function openPairWithZones(from: 'market-row' | 'zona-card', target: PairTarget, onNav?: NavigateTab): void {
  zoneAutoDetectStore.getState().setEnabledFromEntry(from, target);
  onNav?.('Trade', 'chart');
}
