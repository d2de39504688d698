import type { Direction, SignalTimeframe } from '#records/units';
import { createDraftStore } from './createDraftStore';

/** A zone of the chart, or a rectangle drawn on it, that the user wants to trade. */
export interface ZoneDraft {
  readonly pair: string;
  readonly direction: Direction;
  readonly tf: SignalTimeframe;
  readonly zoneLow: string;
  readonly zoneHigh: string;
  /** Ends with the id of the zone or drawing. */
  readonly source: `chart_zone_detail:${string}` | `chart_rectangle:${string}`;
}

/** Hands a zone from the chart to the order panel. */
export const zoneOrderDraftStore = createDraftStore<ZoneDraft>('zoneOrderDraft');
