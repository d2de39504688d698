import { type PairTarget, zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { NavigateTab } from './TabScreenProps';

/** Shows a pair on the trade screen; without `onNav` for screens that are there already. */
export function openPair(target: PairTarget, onNav?: NavigateTab): void {
  zoneAutoDetectStore.getState().setPairTarget(target);
  onNav?.('Trade');
}

/** The same with the chart's detected zones switched on, as rows of the markets and of waiting zones ask for it. */
export function openPairWithZones(from: 'market-row' | 'zona-card', target: PairTarget, onNav?: NavigateTab): void {
  zoneAutoDetectStore.getState().setEnabledFromEntry(from, target);
  onNav?.('Trade');
}
