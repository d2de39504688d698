import { type PairTarget, zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { NavigateTab } from './TabScreenProps';

/** Opens a pair on the trade screen. `onNav` is not needed if that screen is open already. */
export function openPair(target: PairTarget, onNav?: NavigateTab): void {
  zoneAutoDetectStore.getState().setPairTarget(target);
  onNav?.('Trade');
}

/** Does the same with the chart's detected zones switched on, for rows of the markets and of waiting zones. */
export function openPairWithZones(from: 'market-row' | 'zona-card', target: PairTarget, onNav?: NavigateTab): void {
  zoneAutoDetectStore.getState().setEnabledFromEntry(from, target);
  onNav?.('Trade');
}
