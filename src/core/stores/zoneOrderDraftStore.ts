import type { Direction, SignalTimeframe } from '#records/units';
import { createDraftStore } from './createDraftStore';

/** A zone of the chart, or a rectangle drawn on it, that is to be traded. */
export interface ZoneDraft {
  readonly pair: string;
  readonly direction: Direction;
  readonly tf: SignalTimeframe;
  readonly zoneLow: string;
  readonly zoneHigh: string;
  /** With the id of the zone or drawing. */
  readonly source: `chart_zone_detail:${string}` | `chart_rectangle:${string}`;
}

/** From the chart to the order panel. */
export const zoneOrderDraftStore = createDraftStore<ZoneDraft>('zoneOrderDraft');
