/*
 * Describes the data exchanged with the service about alerts, their firings and watched price
 * zones. `AlertOperations` ties it together: each key is a method and path, and its entry gives
 * the types of the answer, query and body. Records that are read and requests that are sent have
 * separate types, since they differ in which fields exist and how numbers and expiry are written.
 */
import type { Unread } from './operation';
import type { DecimalText, IsoTime, Numeric, TimeframeCode, UnixSeconds } from './units';
import type { DetectorId } from './zones';

export type AlertType = 'price' | 'zone' | 'proximity' | 'news';
export type AlertDirection = 'above' | 'below' | 'any';

/**
 * One flat shape serves every alert type, so fields that only some types use are nullable. Check
 * them for null even after testing `type`.
 */
export interface Alert {
  readonly id: string;
  readonly type: AlertType;
  readonly pair: string | null;
  readonly exchange: string | null;
  readonly direction: AlertDirection | null;
  readonly target_price: Numeric | null;
  readonly proximity_pct: Numeric | null;
  readonly target_zone_id: string | null;
  readonly keywords: readonly string[] | null;
  readonly tf: TimeframeCode | null;
  readonly enabled: boolean;
  /**
   * Tells apart what requests express through `expires_at` alone: absent for `default`, 0 for
   * `never`, a time for `at`.
   */
  readonly expiry_mode: 'default' | 'never' | 'at';
  readonly expires_at: UnixSeconds | null;
  readonly fired_count: number;
  readonly hit_at: UnixSeconds | null;
  readonly hit_price: Numeric | null;
  readonly last_fired_at: UnixSeconds | null;
  /** Price when the alert was created. */
  readonly created_price: Numeric | null;
  readonly created_at: IsoTime;
  readonly last_matched_headline?: string | null;
  readonly last_matched_keyword?: string | null;
  readonly delivery_channels?: readonly string[];
}

interface Expires {
  /** Absent for the service's default, 0 for never. */
  readonly expires_at?: UnixSeconds;
}

interface OnPair {
  readonly pair: string;
  readonly exchange: string;
}

/**
 * `type` decides which fields are required. A zone alert takes no expiry, and `proximity` is
 * missing because it has its own request type and path.
 */
export type NewAlert =
  | ({
      readonly type: 'price';
      readonly direction: AlertDirection;
      readonly target_price: DecimalText;
      readonly delivery_channels?: readonly string[];
    } & OnPair &
      Expires)
  | ({ readonly type: 'zone'; readonly detector_id: DetectorId; readonly tf: TimeframeCode } & OnPair)
  | ({ readonly type: 'news'; readonly keywords: readonly string[] } & OnPair & Expires);

/** Proximity alerts are created at `/alerts/proximity`, all others at `/alerts`. */
export interface NewProximityAlert extends OnPair, Expires {
  readonly direction: AlertDirection;
  readonly target_price: DecimalText;
  readonly proximity_pct: DecimalText;
}

/** Contains only the fields to change. */
export interface AlertPatch {
  /**
   * False is a real change here and differs from leaving the field out, so test for undefined
   * rather than truthiness when building a patch.
   */
  readonly enabled?: boolean;
  /**
   * A plain number, whereas creating an alert takes decimal text.
   */
  readonly target_price?: number;
  readonly condition?: 'cross_above' | 'cross_below' | 'cross_any';
  readonly symbol?: string;
  readonly tf?: TimeframeCode;
  readonly proximity_pct?: number;
  readonly direction?: AlertDirection;
  readonly keywords?: readonly string[];
  /** Null for the service's default, 0 for never. */
  readonly expires_at?: UnixSeconds | null;
}

/** One firing of an alert. */
export interface AlertEvent {
  readonly id: string;
  /**
   * This id, not `id`, belongs in the progression path.
   */
  readonly alert_id: string;
  readonly pair: string;
  readonly side: 'long' | 'short' | 'none';
  readonly message: string;
  readonly proximity_pct: Numeric | null;
  readonly price: Numeric | null;
  /**
   * ISO time, while `last_fired_at` of an alert is in Unix seconds. Convert one before comparing
   * them.
   */
  readonly fired_at: IsoTime;
}

export interface NewsMatch {
  readonly headline: string;
  readonly url: string;
  readonly source: string;
  readonly matched: string;
  readonly ts: UnixSeconds;
}

/**
 * All three flags are required, so a request that sends `events` has to state the unwanted ones as
 * false.
 */
export interface ZoneWatchEvents {
  readonly approach: boolean;
  readonly touch_near: boolean;
  readonly touch_far: boolean;
}

/** A price band whose approach or touch notifies the user. */
export interface ZoneWatch {
  readonly id: string;
  readonly pair: string;
  readonly exchange: string | null;
  /**
   * Numeric when read, but decimal text in `NewZoneWatch`, so a band that is read may need
   * converting before it is sent again.
   */
  readonly zone_low: Numeric;
  readonly zone_high: Numeric;
  /** Missing or null for older watches, which notify about all three events. */
  readonly events?: ZoneWatchEvents | null;
  readonly enabled: boolean;
  readonly status?: string | null;
  readonly fire_count: number;
  readonly created_at: IsoTime;
  /** From where the price comes to the far line: "above", "below" or "inside" the zone. */
  readonly armed_from: string | null;
  readonly created_price: Numeric | null;
  readonly buffer_pct: Numeric | null;
  readonly buffer_effective_pct: Numeric | null;
  readonly source: ZoneWatchSource;
  readonly expires_at: UnixSeconds | null;
}

export type ZoneWatchSource = 'manual' | 'broadcast' | 'detected' | 'pending_zone';

/**
 * Creating may find a watch that is already there; the answer says so in `already_existed`.
 * Leaving out `events` differs from sending three false flags.
 */
export interface NewZoneWatch {
  readonly pair: string;
  readonly exchange: string;
  readonly zone_low: DecimalText;
  readonly zone_high: DecimalText;
  readonly events?: ZoneWatchEvents;
  readonly source: ZoneWatchSource;
  /** Id of the zone or signal that the band was taken from. */
  readonly source_ref?: string | null;
  /** Null or absent for the service's default, 0 for never. */
  readonly expires_at?: UnixSeconds | null;
}

export interface AlertOperations {
  'GET /alerts': { answer: { readonly items: readonly Alert[] }; query: { readonly type?: AlertType } };
  'POST /alerts': { answer: Unread; body: NewAlert };
  'POST /alerts/proximity': { answer: Unread; body: NewProximityAlert };
  'PATCH /alerts/{id}/toggle': { answer: Unread; body: { readonly enabled: boolean } };
  'PATCH /alerts/{id}': { answer: Unread; body: AlertPatch };
  'DELETE /alerts/{id}': { answer: Unread };
  'GET /alerts/events': {
    /**
     * A bare array, unlike `GET /alerts`, which wraps its list in `items`.
     */
    answer: readonly AlertEvent[];
    query: { readonly since?: IsoTime; readonly limit: number };
  };
  /** `id` is the alert's id, not the event's. */
  'GET /alerts/events/{id}/progression': {
    /**
     * Either value of a point may be missing or null, so a chart of them has to cope with gaps.
     */
    answer: { readonly points: readonly { readonly price?: Numeric | null; readonly target?: Numeric | null }[] };
    query: { readonly limit: number };
  };
  'GET /alerts/news-matches': {
    answer: { readonly matches: readonly NewsMatch[] };
    /**
     * One string here, though alerts hold their keywords as a list, so the caller has to join them
     * first.
     */
    query: { readonly keywords: string; readonly limit: number; readonly symbol?: string };
  };
  'GET /alerts/zone-watch': { answer: readonly ZoneWatch[]; query: { readonly status?: string } };
  'POST /alerts/zone-watch': { answer: { readonly already_existed: boolean }; body: NewZoneWatch };
  'PATCH /alerts/zone-watch/{id}': { answer: Unread; body: { readonly enabled: boolean } };
  'DELETE /alerts/zone-watch/{id}': { answer: Unread };
}
