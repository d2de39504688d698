import type { UnixSeconds } from '#records/units';
import type { ZoneOverlayItem } from '#records/zones';

/** A zone or level for charts, with its figures as numbers. */
export interface ChartZone
  extends Pick<
    ZoneOverlayItem,
    | 'id'
    | 'kind'
    | 'symbol'
    | 'exchange'
    | 'direction'
    | 'tf'
    | 'status'
    | 'source'
    | 'score_breakdown'
    | 'inside'
    | 'wick_filter'
    | 'remaining_hours'
  > {
  readonly zone_low: number;
  readonly zone_high: number;
  readonly now_price: number | null;
  readonly distance_pct: number | null;
  readonly score: number | null;
  /** Null if the band has no end on that side. */
  readonly start_ts: UnixSeconds | null;
  readonly end_ts: UnixSeconds | null;
}
