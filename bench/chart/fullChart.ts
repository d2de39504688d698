/*
 * Provides sample bars and indicators that several loads share, and builds a chart of them with
 * painted zones and session bands. The bars are made once, when the module loads, so the charts
 * built here all start from the same list. Overlays and price texts hang on the host that
 * `ownChart` returns, so that chart has to exist first. The caller gets it back and must close its
 * host.
 */
import { paintSessions, sessionBands } from '#chart/sessions/paintSessions';
import { SESSIONS } from '#chart/sessions/tradingSessions';
import { drawZones } from '#chart/zones/drawZones';
import { CHART_THEMES } from '#charting/ChartPalette';
import { adx } from '#engines/indicators/adx';
import { bollinger } from '#engines/indicators/bollinger';
import { ema } from '#engines/indicators/ema';
import { macd } from '#engines/indicators/macd';
import { rsi } from '#engines/indicators/rsi';
import { vwap } from '#engines/indicators/vwap';
import type { ChartZone } from '#engines/zones/ChartZone';
import { zoneEdges } from '#engines/zones/zoneEdges';
import type { Candle } from '#records/market';
import { sampleBars } from '#workbench/charting/sampleBars';
import { ownChart } from './ownChart';

export const BARS = sampleBars(10_000);
export const SIX_INDICATORS = [ema, bollinger, vwap, rsi, macd, adx];

const STATUSES = ['pending', 'active', 'triggered'];

/** Zones spread over the last thousand bars, near their prices. */
const sampleZones = (bars: readonly Candle[]): readonly ChartZone[] =>
  Array.from({ length: 50 }, (_, zone) => {
    // Zone 0 starts 1,000 bars from the end and zone 49 only 118, as -1000 + 49 * 18 = -118.
    const bar = bars.at(-1000 + zone * 18);
    // The zone lies just below its bar, from the low down to 0.5 % less. Every fourth one ends 400
    // hours after its start, the others stay open.
    return {
      id: `zone_${zone}`,
      kind: 'zone',
      symbol: 'BTCUSDT',
      exchange: 'bybit',
      direction: zone % 2 ? 'BUY' : 'SELL',
      tf: '60',
      status: STATUSES[zone % 3] ?? 'active',
      source: 'system',
      zone_low: (bar?.low ?? 0) * 0.995,
      zone_high: bar?.low ?? 0,
      now_price: null,
      distance_pct: null,
      score: null,
      start_ts: bar?.time ?? 0,
      end_ts: zone % 4 ? null : (bar?.time ?? 0) + 400 * 3600,
    };
  });

/** Our chart when it is busy: volume, six indicators, 50 zones with their prices, and three session bands. */
export function fullChart(element: HTMLElement) {
  const own = ownChart(element, BARS, SIX_INDICATORS);
  const { host } = own;
  const colors = CHART_THEMES.dark;
  const zones = sampleZones(BARS);
  host.overlay('zone').show((g, space) => drawZones(g, space, zones, { colors }));
  // The bands are worked out inside the callback, from the space and bars it finds when it runs.
  host
    .overlay('session')
    .show((g, space) => paintSessions(g, space, sessionBands(space, host.bars.list, SESSIONS), SESSIONS[0]));
  host.scaleTexts().show(zoneEdges(zones).map(({ price }) => ({ price, color: colors.bull })));
  return own;
}
