import type { Candle } from '#records/market';
import { encodePng } from '#service/encodePng';
import type { FoundZone } from './findZones';

const WIDTH = 640;
const HEIGHT = 360;
/** Nothing, so that the picture suits both themes; then candles, the main zone and other zones, each green and red. */
const COLORS = [
  [0, 0, 0, 0],
  [34, 197, 94, 255],
  [239, 68, 68, 255],
  [34, 197, 94, 110],
  [239, 68, 68, 110],
  [34, 197, 94, 28],
  [239, 68, 68, 28],
] as const;
const CANDLE = { BUY: 1, SELL: 2 };
const MAIN = { BUY: 3, SELL: 4 };
const OTHER = { BUY: 5, SELL: 6 };

/** Draws a small chart as PNG, with one zone that stands out among the others. */
export function drawZones(bars: readonly Candle[], main: FoundZone, others: readonly FoundZone[]): Buffer {
  const low = Math.min(...bars.map((bar) => bar.low));
  const high = Math.max(...bars.map((bar) => bar.high));
  const x = (index: number) => Math.round((index * WIDTH) / bars.length);
  const y = (price: number) => Math.round(Math.min(Math.max((high - price) / (high - low), 0), 1) * (HEIGHT - 1));
  const points = new Uint8Array(WIDTH * HEIGHT);

  /** Fills a rectangle, at least one pixel wide and high. */
  function fill(color: number, left: number, right: number, top: number, bottom: number): void {
    for (let row = y(top); row <= y(bottom); row += 1) {
      points.fill(color, row * WIDTH + left, row * WIDTH + Math.max(right, left + 1));
    }
  }

  function fillZone(zone: FoundZone, color: number): void {
    if (zone.low >= high || zone.high <= low) return;
    const start = Math.max(
      0,
      bars.findIndex(({ time }) => time >= zone.start),
    );
    fill(color, x(start), WIDTH, zone.high, zone.low);
  }
  for (const zone of others) fillZone(zone, OTHER[zone.direction]);
  fillZone(main, MAIN[main.direction]);
  for (const [i, bar] of bars.entries()) {
    const color = CANDLE[bar.close >= bar.open ? 'BUY' : 'SELL'];
    fill(color, x(i + 0.5), x(i + 0.5) + 1, bar.high, bar.low);
    fill(color, x(i + 0.2), x(i + 0.8), Math.max(bar.open, bar.close), Math.min(bar.open, bar.close));
  }
  return encodePng(WIDTH, points, COLORS);
}
