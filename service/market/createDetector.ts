import type { TimeframeCode, UnixSeconds } from '#records/units';
import type { DetectorPreset } from '#records/zones';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { barEnd, barStart } from '#service/prices/timeframes';
import { findLevels, type Level } from './findLevels';
import { type FoundZone, findZones } from './findZones';

export type Detector = ReturnType<typeof createDetector>;
export type Sensitivity = NonNullable<DetectorPreset['sd_zone']>;

interface Findings {
  readonly zones: readonly FoundZone[];
  readonly levels: readonly Level[];
}

const BARS = 300;

/** Least strength of the move away from a zone, for each preset. */
const LEAST_STRENGTH: { readonly [Preset in Sensitivity]: number } = {
  conservative: 2.4,
  balanced: 1.8,
  aggressive: 1.5,
  permissive: 0,
};

/** Finds zones and levels in closed bars, and caches them until the next bar closes. */
export function createDetector(prices: Prices) {
  const known = new Map<string, { readonly bar: UnixSeconds; readonly findings: Findings }>();

  /** With `asOf`, the last bar is the one that contains it, like in a replay. */
  function look(pair: Pair, tf: TimeframeCode, asOf?: UnixSeconds): Findings {
    const bar = asOf === undefined ? barStart(tf, barStart(tf, prices.now()) - 1) : barStart(tf, asOf);
    const name = `${pair.exchange} ${pair.symbol} ${tf} ${asOf === undefined ? 'now' : 'then'}`;
    const last = known.get(name);
    if (last?.bar === bar) return last.findings;
    const bars = prices.candles(pair, tf, BARS, bar);
    const findings = { zones: findZones(bars), levels: findLevels(bars) };
    known.set(name, { bar, findings });
    return findings;
  }

  return {
    /** Newest first. */
    zones: (
      pair: Pair,
      tf: TimeframeCode,
      preset: Sensitivity = 'balanced',
      asOf?: UnixSeconds,
    ): readonly FoundZone[] => look(pair, tf, asOf).zones.filter(({ strength }) => strength >= LEAST_STRENGTH[preset]),

    /** Most turning points first. */
    levels: (pair: Pair, tf: TimeframeCode, asOf?: UnixSeconds): readonly Level[] => look(pair, tf, asOf).levels,

    reset: (): void => known.clear(),
  };
}

/** Time at which a zone became known: the close of the bar that left it. */
export const knownSince = ({ found }: FoundZone, tf: TimeframeCode): UnixSeconds => barEnd(tf, found);
