/*
 * Handles price zones, the overlays of charts, and the settings of the detectors that belong to
 * them. Functions that filter build their query field by field, turning the names of the filter
 * into those of the request. Changes send the body as given, and the answers of `callService` are
 * returned unchanged.
 */
import type { TimeframeCode } from '#records/units';
import type {
  DetectorPreset,
  DetectorVisibility,
  ZoneFilter,
  ZoneOverlayRequest,
  ZonePatch,
  ZoneRequest,
} from '#records/zones';
import { callService, type Token } from './callService';

/** Flags are sent as "true" or left out. */
const onlyTrue = (flag: boolean | undefined) => (flag ? true : undefined);

/**
 * Without a filter, all fields of the query are undefined. A flag that is false is treated like a
 * missing one: `inside_only: false` does not ask for zones outside, it just drops the condition.
 */
export const listZones = (token: Token, filter: ZoneFilter = {}) =>
  callService('GET /zones', {
    token,
    query: {
      symbol: filter.symbol || undefined,
      direction: filter.direction,
      kind: filter.kind,
      inside_only: onlyTrue(filter.inside_only),
      include_system: onlyTrue(filter.include_system),
      system_only: onlyTrue(filter.system_only),
    },
  });
export const createZone = (token: Token, body: ZoneRequest) => callService('POST /zones', { token, body });
/**
 * Deleting and changing use `/zones/id/{id}`, but the detail uses `/zones/{id}/detail`, so the two
 * forms can't be swapped.
 */
export const deleteZone = (token: Token, id: string) => callService('DELETE /zones/id/{id}', { token, path: { id } });
export const updateZone = (token: Token, id: string, body: ZonePatch) =>
  callService('PATCH /zones/id/{id}', { token, path: { id }, body });
export const getZoneDetail = (token: Token, id: string) =>
  callService('GET /zones/{id}/detail', { token, path: { id } });
export const sendZoneAlertDigest = (token: Token, symbol: string) =>
  callService('POST /zones/alert-digest', { token, body: { symbol } });

/**
 * Only `preset` is cleared of empty text; the other fields are handed on exactly as the request
 * holds them.
 */
export const getChartOverlays = (token: Token, request: ZoneOverlayRequest) =>
  callService('GET /zones/chart-overlays', {
    token,
    query: {
      symbol: request.symbol,
      tf: request.tf,
      preset: request.preset || undefined,
      detector: request.detector,
      as_of: request.as_of,
    },
  });
/**
 * The symbol is required, while the timeframe may be left out.
 */
export const getDetectedBreakdown = (token: Token, symbol: string, tf?: TimeframeCode) =>
  callService('GET /zones/detected-breakdown', { token, query: { symbol, tf } });
export const getReplayPolicy = (token: Token) => callService('GET /zones/replay-policy', { token });
export const getChartWatermark = (token: Token) => callService('GET /zones/chart-watermark', { token });

export const getDetectorPreset = (token: Token) => callService('GET /profile/detector-preset', { token });
/**
 * The preset and the visibility are stored under separate addresses of the profile, so changing
 * both takes two requests.
 */
export const updateDetectorPreset = (token: Token, body: DetectorPreset) =>
  callService('PATCH /profile/detector-preset', { token, body });
export const getDetectorVisibility = (token: Token) => callService('GET /profile/detector-visibility', { token });
export const updateDetectorVisibility = (token: Token, body: DetectorVisibility) =>
  callService('PATCH /profile/detector-visibility', { token, body });
