/*
 * Paints zones on a canvas, one after the other in list order. Each zone gets a style from its
 * status and a box in pixels from `space`, then becomes either a single line or a filled band.
 * Zones against the rating are painted fainter, and bands among them also get a warning sign. The
 * helpers share one context, so transparency and dashes are reset after use.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartZone } from '#engines/zones/ChartZone';
import { isAgainstRating, type RatingSide } from '#engines/zones/isAgainstRating';
import { type ZoneBox, zoneBox } from '#engines/zones/zoneBox';
import { type ZoneStyle, zoneStyleOf } from '#engines/zones/zoneStyleOf';

interface ZoneLook {
  /** Hex colours with six digits. */
  readonly colors: { readonly bull: string; readonly bear: string };
  /** Zones against this side are drawn fainter. */
  readonly ratingSide?: RatingSide | null;
  /** Draws all zones in this style, whatever their status. */
  readonly style?: ZoneStyle;
}

/**
 * `fillHex` holds the two alpha digits of a hex colour: `14` is 20 of 255, about 8 %.
 */
const DOUBTFUL: ZoneStyle = { fillHex: '14', lineWidth: 1, isDashed: true };
/** As text, because some devices would draw an emoji. */
const WARNING_SIGN = '\u26a0\ufe0e';
const ZONE_WARNING_COLOR = '#f59e0b';

/** Paints zones as bands and levels as lines; later ones lie on top. */
export function drawZones(
  g: CanvasRenderingContext2D,
  space: ChartSpace,
  zones: readonly ChartZone[],
  { colors, ratingSide = null, style }: ZoneLook,
): void {
  for (const zone of zones) {
    const statusStyle = zoneStyleOf(zone.status);
    const box = statusStyle && zoneBox(zone, space);
    // Skips zones whose status has no style or for which there is no box.
    if (!box) continue;
    const color = zone.direction === 'BUY' ? colors.bull : colors.bear;
    const isDoubtful = isAgainstRating(zone.direction, ratingSide);
    // A band less than one pixel high would be two edges on top of each other. With top 100 and
    // bottom 100.4 it becomes one line at 100.2.
    if (zone.kind === 'line' || box.bottom - box.top < 1) {
      drawLevel(g, box, color, isDoubtful);
    } else {
      // Doubt comes first, then the style of the caller, then that of the status.
      drawBand(g, box, color, isDoubtful ? DOUBTFUL : (style ?? statusStyle));
      if (isDoubtful) drawWarning(g, box);
    }
  }
}

function drawLevel(
  g: CanvasRenderingContext2D,
  { left, right, top, bottom }: ZoneBox,
  color: string,
  isFaint: boolean,
) {
  g.globalAlpha = isFaint ? 0.4 : 0.85;
  strokeAcross(g, left, right, [(top + bottom) / 2], color, 1.5);
  g.globalAlpha = 1;
}

function drawBand(g: CanvasRenderingContext2D, box: ZoneBox, color: string, style: ZoneStyle) {
  const { left, right, top, bottom } = box;
  // Appending the alpha works only with six digits: `#26c66a` and `14` give `#26c66a14`.
  g.fillStyle = color + style.fillHex;
  g.fillRect(left, top, right - left, bottom - top);
  g.setLineDash(style.isDashed ? [4, 4] : []);
  strokeAcross(g, left, right, [top, bottom], color, style.lineWidth);
  // Without this reset, a level drawn after a dashed band would be dashed too.
  g.setLineDash([]);
}

function strokeAcross(
  g: CanvasRenderingContext2D,
  left: number,
  right: number,
  heights: readonly number[],
  color: string,
  width: number,
) {
  g.strokeStyle = color;
  g.lineWidth = width;
  // All heights go into one path and are stroked once. Only horizontal lines are drawn, so a band
  // has no border at its sides.
  g.beginPath();
  for (const y of heights) {
    g.moveTo(left, y);
    g.lineTo(right, y);
  }
  g.stroke();
}

function drawWarning(g: CanvasRenderingContext2D, { right, top }: ZoneBox) {
  g.font = '600 12px system-ui, -apple-system, sans-serif';
  g.fillStyle = ZONE_WARNING_COLOR;
  g.textAlign = 'right';
  g.textBaseline = 'top';
  // Right alignment makes the sign end four pixels before the right edge of the band.
  g.fillText(WARNING_SIGN, right - 4, top + 3);
}
