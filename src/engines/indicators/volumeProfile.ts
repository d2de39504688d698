import type { BarColumns } from './BarColumns';
import { at } from './Column';
import { colorSetting, type ProfileIndicator } from './Indicator';

export interface VolumeBucket {
  readonly priceLow: number;
  readonly priceHigh: number;
  readonly volume: number;
  readonly isPOC: boolean;
  readonly inValueArea: boolean;
}

/** Traded volume by price. */
export interface VolumeProfile {
  /** From the lowest to the highest price. */
  readonly buckets: readonly VolumeBucket[];
  readonly totalVolume: number;
  /** Index of the point of control, which is the bucket with the largest volume; -1 without any volume. */
  readonly pocIndex: number;
  readonly valueAreaHigh: number;
  readonly valueAreaLow: number;
}

/** Lower edge of the first bucket, and the height of each. */
function priceGrid({ low, high, count }: BarColumns, buckets: number): { bottom: number; step: number } {
  let bottom = Number.POSITIVE_INFINITY;
  let top = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < count; i += 1) {
    bottom = Math.min(bottom, at(low, i));
    top = Math.max(top, at(high, i));
  }
  if (top - bottom > Math.abs(top) * 1e-9) return { bottom, step: (top - bottom) / buckets };
  // All bars have the same price. It is placed in the middle of a middle bucket.
  const step = Math.abs(top) * 1e-4 || 1;
  return { bottom: top - ((buckets >> 1) + 0.5) * step, step };
}

/** Volume of each bucket. A bar's volume is spread evenly from its low to its high. */
function volumesByPrice(bars: BarColumns, buckets: number, bottom: number, step: number): Float64Array {
  const volumes = new Float64Array(buckets);
  const last = buckets - 1;
  for (let i = 0; i < bars.count; i += 1) {
    const from = (at(bars.low, i) - bottom) / step;
    const to = (at(bars.high, i) - bottom) / step;
    const volume = at(bars.volume, i);
    const first = Math.min(Math.floor(from), last);
    const end = Math.min(Math.floor(to), last);
    if (first === end) {
      volumes[first] = at(volumes, first) + volume;
      continue;
    }
    const share = volume / (to - from);
    volumes[first] = at(volumes, first) + (first + 1 - from) * share;
    for (let bucket = first + 1; bucket < end; bucket += 1) volumes[bucket] = at(volumes, bucket) + share;
    volumes[end] = at(volumes, end) + (to - end) * share;
  }
  return volumes;
}

/**
 * Calculates the profile. The value area grows from the point of control, always towards the neighbour with more
 * volume.
 */
export function volumeProfile(bars: BarColumns, bucketCount: number, valueAreaPct: number): VolumeProfile {
  const { bottom, step } = priceGrid(bars, bucketCount);
  const volumes = volumesByPrice(bars, bucketCount, bottom, step);
  const totalVolume = volumes.reduce((sum, volume) => sum + volume, 0);
  const pocIndex = totalVolume > 0 ? volumes.indexOf(Math.max(...volumes)) : -1;

  const volumeAt = (bucket: number) => volumes[bucket] ?? -1;
  let [first, last] = [pocIndex, pocIndex];
  let held = volumeAt(pocIndex);
  while (pocIndex >= 0 && held < (totalVolume * valueAreaPct) / 100) {
    const [below, above] = [volumeAt(first - 1), volumeAt(last + 1)];
    // Rounding may leave the sum of all buckets just below the total.
    if (below < 0 && above < 0) break;
    if (above >= below) last += 1;
    else first -= 1;
    held += Math.max(below, above);
  }

  const priceAt = (edge: number) => bottom + edge * step;
  return {
    buckets: Array.from(volumes, (volume, i) => ({
      priceLow: priceAt(i),
      priceHigh: priceAt(i + 1),
      volume,
      isPOC: i === pocIndex,
      inValueArea: pocIndex >= 0 && i >= first && i <= last,
    })),
    totalVolume,
    pocIndex,
    valueAreaHigh: priceAt(last + 1),
    valueAreaLow: priceAt(first),
  };
}

export const volumeProfileIndicator: ProfileIndicator<{
  bucketCount: number;
  valueAreaPct: number;
  color: string;
  pocColor: string;
  valueAreaColor: string;
  opacity: number;
}> = {
  key: 'vp',
  name: ({ bucketCount }) => `Volume Profile (${bucketCount})`,
  settings: {
    bucketCount: { is: 24, label: 'chartCard.indSetLabelBuckets', min: 6, max: 64, orElse: 24 },
    valueAreaPct: { is: 70, label: 'chartCard.indSetLabelValueAreaPct', min: 50, max: 90, orElse: 70 },
    color: colorSetting('#5b8def', 'chartCard.indSetLabelBarColor'),
    pocColor: colorSetting('#fbbf24', 'chartCard.indSetLabelPocColor'),
    valueAreaColor: { is: '#7c9eff' },
    opacity: { is: 0.4, min: 0, max: 1, step: 0.01, orElse: 0.4 },
  },
  barsNeeded: () => 1,
  profile: (bars, { bucketCount, valueAreaPct }) => volumeProfile(bars, bucketCount, valueAreaPct),
  look: (settings) => settings,
};
