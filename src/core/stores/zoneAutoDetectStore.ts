import { createStore } from '#base/createStore';
import type { TimeframeCode } from '#records/units';

/** A pair to open on the trade screen. */
export interface PairTarget {
  readonly symbol: string;
  readonly exchange?: string;
  /** Timeframe of the zone or card from which the pair was opened. */
  readonly tf?: string;
}

type EntryPoint = 'market-row' | 'zona-card';

interface ZoneAutoDetectState {
  /** Whether the chart shows detected zones. */
  readonly enabled: boolean;
  /** Source of the switch that turned the zones on. */
  readonly source: 'user' | EntryPoint | null;
  /** The pair that the trade screen should open. It waits here until then. */
  readonly pair: PairTarget | null;
  /** The timeframe to which the chart should switch. */
  readonly chartTfTarget: TimeframeCode | null;
  /** Whether the chart shows its technical rating. */
  readonly tvOverlay: boolean;
  setEnabled(enabled: boolean): void;
  setEnabledFromEntry(source: EntryPoint, target: PairTarget | null): void;
  setPairTarget(target: PairTarget): void;
  /** Returns the waiting pair once, and removes it. */
  consumePair(): PairTarget | null;
  setChartTfTarget(code: TimeframeCode | null): void;
  setTvOverlay(tvOverlay: boolean): void;
  /** Resets everything but the technical rating. */
  reset(): void;
}

/** Requests of other screens to the trade screen, and the modes of its chart. */
export const zoneAutoDetectStore = createStore<ZoneAutoDetectState>(
  {
    name: 'zone-auto-detect-v1',
    version: 1,
    fromOlder: ({ tvOverlay }) => ({ tvOverlay: tvOverlay === true }),
    keep: 'local',
    kept: ['enabled', 'source', 'tvOverlay'],
    perUser: true,
  },
  (set, get) => ({
    enabled: false,
    source: null,
    pair: null,
    chartTfTarget: null,
    tvOverlay: false,
    setEnabled: (enabled) => set({ enabled, source: enabled ? 'user' : null }),
    setEnabledFromEntry: (source, target) => set({ enabled: true, source, pair: target && { ...target } }),
    setPairTarget: (target) => set({ pair: { ...target } }),
    consumePair() {
      const { pair } = get();
      if (pair) set({ pair: null });
      return pair;
    },
    setChartTfTarget: (chartTfTarget) => set({ chartTfTarget }),
    setTvOverlay: (tvOverlay) => set({ tvOverlay }),
    reset: () => set({ enabled: false, source: null, pair: null, chartTfTarget: null }),
  }),
);
