import { type PairTarget, zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';

/** Shows zones on the chart, and brings the screen to their pair unless it is there. */
export function showZones(target: PairTarget, shownSymbol: string): void {
  const isThere = target.symbol === shownSymbol;
  zoneAutoDetectStore.getState().setEnabledFromEntry('zona-card', isThere ? null : target);
}
