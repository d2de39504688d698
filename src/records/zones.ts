import type { Empty } from './operation';
import type { Numeric, Percent, SignalTimeframe, TimeframeCode, TradeSide, UnixMs, UnixSeconds } from './units';

/** A price band: a supply or demand zone, or a signal that waits for its entry price. */
export interface Zone {
  /** Begins with `zone_` for the user's zones, `sys_` for the service's, `sig_` for signals. */
  readonly id: string;
  readonly kind: 'zone' | 'signal';
  readonly symbol: string;
  readonly exchange: string;
  readonly direction: TradeSide;
  readonly tf: TimeframeCode;
  readonly zone_low: Numeric;
  readonly zone_high: Numeric;
  readonly status: string;
  readonly source: string;
  /** 0 to 5. */
  readonly score?: number | null;
  /** Reasons for `score`, in words. */
  readonly score_breakdown?: readonly string[] | null;
  readonly now_price?: Numeric | null;
  readonly distance_pct?: Numeric | null;
  readonly inside?: boolean;
  /** Hours until the zone expires. */
  readonly remaining_hours?: number | null;
  readonly leverage?: number | null;
  readonly wick_filter?: boolean | null;
  readonly entry?: Numeric | null;
  readonly sl?: Numeric | null;
  readonly tps?: readonly Numeric[] | null;
  readonly band_mode?: string | null;
  /** Where the band begins and ends on the chart's time axis. */
  readonly start_ts?: UnixSeconds | null;
  readonly end_ts?: UnixSeconds | null;
}

/** A zone or signal as charts draw it. A "line" is a support or resistance level. */
export interface ZoneOverlayItem extends Omit<Zone, 'kind'> {
  readonly kind: Zone['kind'] | 'line';
}

export interface ZoneOverlay {
  readonly items: readonly ZoneOverlayItem[];
  readonly pair_unavailable: boolean;
  readonly exchange: string;
}

export interface ZoneFilter {
  readonly symbol?: string;
  readonly direction?: TradeSide;
  readonly kind?: Zone['kind'];
  readonly inside_only?: boolean;
  readonly include_system?: boolean;
  readonly system_only?: boolean;
}

export type DetectorId = 'sd_zone' | 'sr_classic';

export interface ZoneOverlayRequest {
  readonly symbol: string;
  readonly tf: TimeframeCode;
  readonly preset?: string;
  readonly detector?: DetectorId;
  /** For replays: the answer is the one that the service would have given at this time. */
  readonly as_of?: UnixMs;
}

export interface ZoneRequest {
  readonly symbol: string;
  readonly direction: TradeSide;
  readonly zone_low: number;
  readonly zone_high: number;
  readonly tf: SignalTimeframe | TimeframeCode;
  /** Whether to wait for a wick into the band before entering. */
  readonly wick_filter: boolean;
  readonly tp_mode: 'split' | 'fixed';
  /** Take profits as ratios of risk to reward: "1:2+1:3". */
  readonly rr: string;
  readonly expire_hours?: number;
  readonly leverage?: number;
}

/** Contains only the fields to change. Also changes a limit order managed by a bot, by the order's id. */
export interface ZonePatch {
  readonly leverage?: number;
  readonly expire_hours?: number;
  readonly rr?: string;
  readonly wick_filter?: boolean;
  readonly entry?: number;
  readonly sl?: number;
  readonly tps?: readonly number[];
}

/** The zone or signal that was created, changed or deleted. */
export interface ChangedZone {
  readonly kind: Zone['kind'];
  readonly symbol: string;
  readonly catatan?: string;
}

export interface ZoneDetail {
  readonly zone: Zone;
  /** Description of the zone, by language; may contain HTML tags. */
  readonly narrative?: { readonly id?: string } | null;
  readonly subscription?: { readonly active: boolean } | null;
}

export interface DetectedBreakdown {
  readonly pair_unavailable: boolean;
  readonly total: number;
  readonly per_tf: readonly { readonly tf: TimeframeCode; readonly count: number }[];
  readonly zones: readonly {
    readonly type: 'supply' | 'demand' | 'other';
    readonly low: number;
    readonly high: number;
    readonly conf: Percent;
    readonly tf: TimeframeCode;
  }[];
}

export interface ReplayPolicy {
  readonly enabled: boolean;
  /** Longest history to download, in bars. Without it, or with 0, the client's own limit applies. */
  readonly max_bars_safety?: number | null;
  readonly history_scope_days?: number | null;
  readonly features?: { readonly draft_save?: boolean } | null;
}

export interface ChartWatermark {
  readonly show: boolean;
  readonly text: string;
  readonly subtext: string;
}

export interface DetectorPreset {
  readonly sd_zone?: 'conservative' | 'balanced' | 'aggressive' | 'permissive';
  readonly sd_zone_tv_confirm?: boolean;
  readonly sd_zone_tv_confirm_mode?: 'flag' | 'suppress';
  readonly tv_rating_enabled?: boolean;
  readonly sr_classic_enabled?: boolean;
  readonly sr_classic_preset?: 'simple' | 'detailed';
}

export interface DetectorVisibility {
  readonly detector_id: string;
  readonly visible: boolean;
}

/** A zone that the service has found and shows to every user. */
export interface ChannelFeedItem {
  readonly id: string;
  readonly ts: number;
  readonly symbol: string;
  readonly exchange?: string | null;
  readonly direction: string;
  /** Minutes, or a code like "H1". */
  readonly interval?: string | null;
  readonly score?: number | null;
  readonly zone_low: number;
  readonly zone_high: number;
  /** May contain markup. */
  readonly caption?: string | null;
  readonly has_image?: boolean;
  readonly zones?: readonly {
    readonly zone_low: number;
    readonly zone_high: number;
    readonly direction: string;
  }[];
}

/** Flags are sent as "true" or left out. */
type ZoneQuery = Pick<ZoneFilter, 'symbol' | 'direction' | 'kind'> & {
  readonly inside_only?: true;
  readonly include_system?: true;
  readonly system_only?: true;
};

export interface ZoneOperations {
  'GET /zones': { answer: { readonly items: readonly Zone[] }; query: ZoneQuery };
  'POST /zones': { answer: ChangedZone; body: ZoneRequest };
  'DELETE /zones/id/{id}': { answer: ChangedZone };
  'PATCH /zones/id/{id}': { answer: ChangedZone; body: ZonePatch };
  'GET /zones/{id}/detail': { answer: ZoneDetail };
  'GET /zones/chart-overlays': { answer: ZoneOverlay; query: ZoneOverlayRequest };
  'GET /zones/detected-breakdown': {
    answer: DetectedBreakdown;
    query: { readonly symbol: string; readonly tf?: TimeframeCode };
  };
  'GET /zones/replay-policy': { answer: ReplayPolicy };
  'GET /zones/chart-watermark': { answer: ChartWatermark };
  /** Sends the pair's zones to the user by e-mail and Telegram. */
  'POST /zones/alert-digest': {
    answer: { readonly sent: boolean; readonly symbol: string; readonly zone_count: number };
    body: { readonly symbol: string };
  };
  'GET /profile/detector-preset': { answer: DetectorPreset };
  'PATCH /profile/detector-preset': { answer: DetectorPreset; body: DetectorPreset };
  'GET /profile/detector-visibility': { answer: { readonly items: readonly DetectorVisibility[] } };
  'PATCH /profile/detector-visibility': { answer: DetectorVisibility; body: DetectorVisibility };
  'GET /channel/feed': {
    answer: { readonly items: readonly ChannelFeedItem[] };
    query: { readonly limit: number };
  };
  'GET /channel/feed/{id}/image': { answer: Empty };
}
