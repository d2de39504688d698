import type { TimeframeCode, UnixSeconds } from '#records/units';
import type { DetectorPreset, ZoneOverlayItem } from '#records/zones';
import type { Say } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import type { Detector } from './createDetector';
import { standing } from './standing';
import { technicalRating } from './technicalRating';
import { zoneRecord } from './zoneRecord';

interface OverlayRequest {
  readonly pair: Pair;
  readonly tf: TimeframeCode;
  /** Moment of the past that the chart shows in a replay. Undefined for the present. */
  readonly asOf: UnixSeconds | undefined;
  readonly say: Say;
}

/** Zones of a chart, filtered by the user's detector settings. */
export function zonesOnChart(
  prices: Prices,
  detector: Detector,
  { pair, tf, asOf, say }: OverlayRequest,
  { sd_zone, sd_zone_tv_confirm, sd_zone_tv_confirm_mode }: DetectorPreset,
): readonly ZoneOverlayItem[] {
  const hidesDoubtful = sd_zone_tv_confirm === true && sd_zone_tv_confirm_mode === 'suppress';
  const side = hidesDoubtful ? technicalRating(prices.candles(pair, tf, 200, asOf), pair.symbol)?.side : 'neutral';
  const doubtful = { bullish: 'SELL', bearish: 'BUY', neutral: null }[side ?? 'neutral'];
  return detector
    .zones(pair, tf, sd_zone, asOf)
    .filter(({ direction }) => direction !== doubtful)
    .map((zone) => ({
      ...zoneRecord(prices, pair, tf, zone, say, asOf),
      id: `sd-${pair.symbol}-${tf}-${zone.start}-${zone.direction}`,
    }));
}

/** Highest number of levels, and how often the price must have turned at each. */
const LEVELS = { simple: { most: 4, turns: 3 }, detailed: { most: 12, turns: 2 } };

/** The levels of a chart: support below the price, resistance above. */
export function levelsOnChart(
  prices: Prices,
  detector: Detector,
  { pair, tf, asOf }: OverlayRequest,
  preset: keyof typeof LEVELS,
): readonly ZoneOverlayItem[] {
  const { most, turns } = LEVELS[preset];
  const now = prices.priceOf(pair, asOf);
  return detector
    .levels(pair, tf, asOf)
    .filter((level) => level.turns >= turns)
    .slice(0, most)
    .map(({ price }) => ({
      id: `sr-${pair.symbol}-${tf}-${price}`,
      kind: 'line',
      symbol: pair.symbol,
      exchange: pair.exchange,
      direction: price < now ? 'BUY' : 'SELL',
      tf,
      zone_low: price,
      zone_high: price,
      status: 'active',
      source: 'detector',
      ...standing({ low: price, high: price }, now),
    }));
}
