import type { Candle } from '#records/market';
import type { FoundZone } from './findZones';

const WIDTH = 640;
const HEIGHT = 360;
const COLORS = { BUY: '#22c55e', SELL: '#ef4444' };

/** A small chart with its zones, as SVG. */
export function drawZones(bars: readonly Candle[], zones: readonly FoundZone[]): string {
  const low = Math.min(...bars.map((bar) => bar.low));
  const high = Math.max(...bars.map((bar) => bar.high));
  const first = bars[0]?.time ?? 0;
  const barWidth = WIDTH / bars.length;
  const y = (price: number) => Math.min(Math.max(((high - price) / (high - low)) * HEIGHT, 0), HEIGHT).toFixed(1);
  const x = (index: number) => (index * barWidth).toFixed(1);

  const bands = zones.map((zone) => {
    const start = zone.start <= first ? 0 : bars.findIndex(({ time }) => time >= zone.start);
    const edges = `M${x(start)} ${y(zone.high)}H${WIDTH}V${y(zone.low)}H${x(start)}Z`;
    return `<path d="${edges}" fill="${COLORS[zone.direction]}" fill-opacity=".25"/>`;
  });
  const candles = (['BUY', 'SELL'] as const).map((side) => {
    const drawn = bars.map((bar, i) => {
      if (bar.close >= bar.open !== (side === 'BUY')) return '';
      const middle = x(i + 0.5);
      const body = `M${x(i + 0.2)} ${y(bar.open)}H${x(i + 0.8)}V${y(bar.close)}H${x(i + 0.2)}Z`;
      return `M${middle} ${y(bar.high)}V${y(bar.low)}${body}`;
    });
    return `<path d="${drawn.join('')}" fill="${COLORS[side]}" stroke="${COLORS[side]}"/>`;
  });
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}">`,
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="#13151f"/>`,
    ...bands,
    ...candles,
    '</svg>',
  ].join('');
}
