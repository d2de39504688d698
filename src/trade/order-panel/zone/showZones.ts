import { type PairTarget, zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';

/** Shows zones on the chart, and switches the screen to their pair if it shows another one. */
export function showZones(target: PairTarget, shownSymbol: string): void {
  const isThere = target.symbol === shownSymbol;
  zoneAutoDetectStore.getState().setEnabledFromEntry('zona-card', isThere ? null : target);
}
