/*
 * Turns a drawn rectangle into a zone draft, with the direction taken from the side of its middle
 * on which the price is.
 */
import type { ZoneDraft } from '#core/stores/zoneOrderDraftStore';
import type { TwoPointDrawing } from '#engines/drawings/Drawing';
import { toSignalTimeframe } from '#records/signalTimeframes';
import type { TimeframeCode } from '#records/units';
import { bandOf } from './bandOf';

interface Seen {
  readonly pair: string;
  readonly code: TimeframeCode;
  readonly livePrice: number | null;
}

/** A zone below the price is for buying, one above it for selling. */
export function zoneFromRectangle(rectangle: TwoPointDrawing, { pair, code, livePrice }: Seen): ZoneDraft {
  const { low, high } = bandOf(rectangle);
  const middle = (rectangle.p1 + rectangle.p2) / 2;
  // Without a usable price the middle is compared with itself, which gives a long. A price inside
  // the zone counts too: between 95 and 105, 101 makes a long and 99 a short.
  const price = livePrice && livePrice > 0 ? livePrice : middle;
  return {
    pair,
    direction: price >= middle ? 'long' : 'short',
    tf: toSignalTimeframe(code),
    zoneLow: low,
    zoneHigh: high,
    source: `chart_rectangle:${rectangle.id}`,
  };
}
