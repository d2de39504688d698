/*
 * Paints a volume profile in three steps: the bars, two dashed lines at the limits of the value
 * area, and a label to the left of the longest bar. The bucket at `pocIndex` sets the scale of the
 * lengths and the place of the label, so without it nothing is painted.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { ProfileLook } from '#engines/indicators/Indicator';
import type { VolumeProfile } from '#engines/indicators/volumeProfile';
import { colorWithAlpha } from './colorWithAlpha';

/** Length of the longest bar, as a part of the chart's width. */
const WIDEST = 0.25;
const MARGIN = 4;

export function pocLabelDecimals(price: number): number {
  if (price >= 1000) return 2;
  if (price >= 1) return 3;
  return price >= 0.01 ? 5 : 7;
}

/** Draws bars along the right edge, as long as the volume that was traded at their prices. */
export function drawVolumeProfile(
  g: CanvasRenderingContext2D,
  space: ChartSpace,
  profile: VolumeProfile,
  { color, pocColor, valueAreaColor, opacity }: ProfileLook,
): void {
  const { buckets, valueAreaHigh, valueAreaLow } = profile;
  const poc = buckets[profile.pocIndex];
  if (!poc) return;
  const widest = space.width * WIDEST;
  const right = space.width - MARGIN;

  for (const { priceHigh, priceLow, volume, isPOC, inValueArea } of buckets) {
    // On an inverted scale the higher price is at the bottom.
    const [top = 0, bottom = 0] = [space.y(priceHigh), space.y(priceLow)].sort((one, other) => one - other);
    // Written as a negation so that a `NaN` coordinate is skipped too, like bars less than one
    // pixel high.
    if (volume <= 0 || !(bottom - top >= 1)) continue;
    // On a chart 800 px wide the longest bar has 200 px. A bucket with half its volume gets 100 px
    // and reaches from 696 to 796.
    const length = (volume / poc.volume) * widest;
    g.fillStyle = colorWithAlpha(isPOC ? pocColor : inValueArea ? valueAreaColor : color, opacity);
    // One pixel is left free between neighboring bars, unless the bar would become thinner than a
    // pixel.
    g.fillRect(right - length, top, length, Math.max(1, bottom - top - 1));
  }

  g.strokeStyle = valueAreaColor;
  g.lineWidth = 1;
  g.setLineDash([3, 3]);
  for (const price of [valueAreaHigh, valueAreaLow]) {
    // A line of one pixel is centered on its coordinate, so the half pixel keeps it from blurring
    // over two rows.
    const y = Math.round(space.y(price)) + 0.5;
    g.beginPath();
    g.moveTo(right - widest, y);
    g.lineTo(right, y);
    g.stroke();
  }

  const price = (poc.priceLow + poc.priceHigh) / 2;
  const text = `POC ${price.toFixed(pocLabelDecimals(price))}`;
  const y = (space.y(poc.priceHigh) + space.y(poc.priceLow)) / 2;
  g.font = "600 10px 'JetBrains Mono', monospace";
  const width = g.measureText(text).width + 8;
  const left = right - widest - width - 2;
  g.fillStyle = colorWithAlpha(pocColor, 0xdd / 0xff);
  g.fillRect(left, y - 7, width, 14);
  g.fillStyle = '#ffffff';
  g.textBaseline = 'middle';
  g.fillText(text, left + 4, y + 1);
}
