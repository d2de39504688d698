import type { Candle } from '#records/market';
import { encodePng } from '#service/encodePng';
import type { FoundZone } from './findZones';

const WIDTH = 640;
const HEIGHT = 360;
/** Background, rising and falling candles, demand and supply zones. */
const COLORS = [
  [19, 21, 31],
  [34, 197, 94],
  [239, 68, 68],
  [23, 65, 47],
  [74, 33, 40],
] as const;
const CANDLE = { BUY: 1, SELL: 2 };
const BAND = { BUY: 3, SELL: 4 };

/** Draws a small chart with its zones as PNG. */
export function drawZones(bars: readonly Candle[], zones: readonly FoundZone[]): Buffer {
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

  for (const zone of zones.filter((each) => each.low < high && each.high > low)) {
    const start = Math.max(
      0,
      bars.findIndex(({ time }) => time >= zone.start),
    );
    fill(BAND[zone.direction], x(start), WIDTH, zone.high, zone.low);
  }
  for (const [i, bar] of bars.entries()) {
    const color = CANDLE[bar.close >= bar.open ? 'BUY' : 'SELL'];
    fill(color, x(i + 0.5), x(i + 0.5) + 1, bar.high, bar.low);
    fill(color, x(i + 0.2), x(i + 0.8), Math.max(bar.open, bar.close), Math.min(bar.open, bar.close));
  }
  return encodePng(WIDTH, points, COLORS);
}
