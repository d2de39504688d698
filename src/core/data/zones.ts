/*
 * Defines how zones, their chart overlays, detector settings and the channel feed are read and
 * changed. Keys of zone data begin with `zones`, so a mutation that invalidates this one prefix
 * refreshes lists, details and overlays together. Detector settings are stored under `profile` and
 * the feed under its own key, so that prefix does not reach them. Queries that lack a needed id or
 * symbol get null in place of a fetch function.
 */
import { at } from '#base/jsonText';
import { getChannelFeed } from '#core/api/feed';
import {
  createZone,
  deleteZone,
  getChartOverlays,
  getChartWatermark,
  getDetectedBreakdown,
  getDetectorPreset,
  getDetectorVisibility,
  getReplayPolicy,
  getZoneDetail,
  listZones,
  sendZoneAlertDigest,
  updateDetectorPreset,
  updateDetectorVisibility,
  updateZone,
} from '#core/api/zones';
import { MISSING } from '#core/format/writeNumber';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { TimeframeCode } from '#records/units';
import type { ChangedZone, Zone, ZoneFilter, ZoneOverlayRequest, ZonePatch, ZoneRequest } from '#records/zones';
import { checkTerms, type ShownTerms } from './checkTerms';
import { isAboutPair } from './isAboutPair';
import { isTradingReady } from './isTradingReady';

export const zonesQuery = (filter: ZoneFilter = {}) =>
  defineQuery({
    key: ['zones', 'list', filter],
    fetch: (token) => listZones(token, filter),
    staleTime: 15_000,
    poll: 30_000,
  });

/**
 * A replay requests every moment that it shows. Until the answer comes, the last one for the same chart stays. Old
 * answers are dropped soon, or an hour of replay would fill the memory.
 */
export const chartOverlaysQuery = (request: Partial<ZoneOverlayRequest>, on = true) => {
  // All three are optional in a partial request. Symbol and timeframe are checked before fetching
  // and then passed on explicitly, which gives the request its complete type.
  const { symbol, tf, detector } = request;
  return defineQuery({
    key: ['zones', 'chart-overlays', request],
    fetch: on && symbol && tf ? (token) => getChartOverlays(token, { ...request, symbol, tf }) : null,
    staleTime: 15_000,
    keepMs: request.as_of === undefined ? undefined : 10_000,
    poll: 30_000,
    // Gets the key of the previous answer, whose third part is the request it was made for.
    // `as_of` is left out of the comparison on purpose: stepping through a replay changes it and
    // must keep the drawing, while another symbol, timeframe or detector must not show the old
    // one.
    keepPrevious: ([, , asked]) =>
      at(asked, 'symbol') === symbol && at(asked, 'tf') === tf && at(asked, 'detector') === detector,
  });
};

export const detectedBreakdownQuery = (symbol: string | undefined, active: boolean, tf?: TimeframeCode) =>
  defineQuery({
    key: ['zones', 'detected-breakdown', symbol, tf],
    fetch: symbol && active ? (token) => getDetectedBreakdown(token, symbol, tf) : null,
    staleTime: 30_000,
    poll: 60_000,
    keepPrevious: isAboutPair(symbol),
  });

export const zoneDetailQuery = (id?: string | null) =>
  defineQuery({
    key: ['zones', 'detail', id],
    fetch: id ? (token) => getZoneDetail(token, id) : null,
    staleTime: 10_000,
    poll: 30_000,
  });

export const replayPolicyQuery = () =>
  defineQuery({ key: ['zones', 'replay-policy'], fetch: getReplayPolicy, staleTime: 60_000 });
export const chartWatermarkQuery = () =>
  defineQuery({ key: ['zones', 'chart-watermark'], fetch: getChartWatermark, staleTime: 60_000 });

/** Zones that the service sends to every trader. */
export const channelFeedQuery = (limit = 100) =>
  defineQuery({
    key: ['channel-feed', limit],
    fetch: (token) => getChannelFeed(token, limit),
    gate: isTradingReady,
    poll: 60_000,
    refetchOnWindowFocus: true,
  });

/**
 * Shared by both settings. With `keepPrevious` the last known setting stays in place while a new
 * answer loads.
 */
const DETECTOR_SETTING = { staleTime: 60_000, refetchOnWindowFocus: true, keepPrevious: true };

export const detectorPresetQuery = () =>
  defineQuery({ key: ['profile', 'detector-preset'], fetch: getDetectorPreset, ...DETECTOR_SETTING });
export const detectorVisibilityQuery = () =>
  defineQuery({ key: ['profile', 'detector-visibility'], fetch: getDetectorVisibility, ...DETECTOR_SETTING });

/**
 * Also refreshes the `zones` queries, since what was loaded under the old setting may no longer
 * match.
 */
export const saveDetectorPresetMutation = defineMutation({
  request: updateDetectorPreset,
  invalidates: [['profile', 'detector-preset'], ['zones']],
  failure: 'aksiGagal.simpanPresetDetector',
});
export const saveDetectorVisibilityMutation = defineMutation({
  request: updateDetectorVisibility,
  invalidates: [['profile', 'detector-visibility'], ['zones']],
  failure: 'aksiGagal.simpanVisibilityDetector',
});

interface NewZone {
  readonly zone: ZoneRequest;
  /** Null if the screen doesn't name them. */
  readonly shown: ShownTerms | null;
}

export const createZoneMutation = defineMutation({
  oneAtATime: ({ zone }: NewZone) => zone.symbol,
  // Compares the zones alone: the same zone with other `shown` terms is not a different wish.
  wantsElse: (first, second) => areDifferent(first.zone, second.zone),
  async request(token, { zone, shown }) {
    // Must be awaited before the zone is created: if the check throws, `createZone` is never
    // called. Without shown terms there is nothing to compare, and the zone is created directly.
    if (shown) await checkTerms(shown);
    return createZone(token, zone);
  },
  // Puts the symbol before a text, as in "BTCUSDT: ...", so that messages about several pairs can
  // be told apart.
  about: ({ zone }, text) => `${zone.symbol}: ${text}`,
  success: 'aksiBersama.zonaDibuat',
  invalidates: [['zones']],
  reauth: 'aksiBersama.reauthBuatZona',
  failure: 'aksiGagal.buatZona',
});

/** Label and pair for texts about the outcome, like "Zone BTCUSDT" or "Signal BTCUSDT". */
const nameOf = ({ kind, symbol }: ChangedZone) => ({
  label: translate(kind === 'signal' ? 'aksiBersama.labelSignal' : 'aksiBersama.labelZona'),
  sym: symbol ?? MISSING,
});

export const cancelZoneMutation = defineMutation({
  // Takes the whole zone but is keyed by its id, so two zones of the same symbol can be cancelled
  // independently.
  oneAtATime: ({ id }: Zone) => id,
  request: (token, { id }) => deleteZone(token, id),
  success: (zone) => translate('aksiBersama.zonaDibatalkan', nameOf(zone)),
  // If the service refuses, the zone has probably traded meanwhile.
  invalidatesAnyway: [['zones']],
  reauth: 'aksiBersama.reauthCancelZona',
  failure: 'aksiBersama.gagalBatalkanZona',
});

interface ZoneChange {
  readonly zoneId: string;
  readonly req: ZonePatch;
}

/** Also refetches orders, since a zone may hold a resting one. */
export const updateZoneMutation = defineMutation({
  // Keyed by zone without the patch; `wantsElse` then tells a repeated edit from one with other
  // values.
  oneAtATime: ({ zoneId }: ZoneChange) => zoneId,
  wantsElse: areDifferent,
  request: (token, { zoneId, req }) => updateZone(token, zoneId, req),
  // Uses the zone that the service returns, so kind and symbol in the text are those after the
  // change.
  success: (zone) => translate('aksiBersama.zonaDiperbarui', nameOf(zone)),
  // If the service refuses, the zone may have been filled or cancelled meanwhile.
  invalidatesAnyway: [['zones'], ['orders']],
  reauth: 'aksiBersama.reauthEditZona',
  failure: 'aksiBersama.gagalEditZona',
});

export const sendZoneDigestMutation = defineMutation({
  oneAtATime: (symbol) => symbol,
  request: sendZoneAlertDigest,
  // A request can succeed although no digest was sent, so `sent` decides between the two messages,
  // and `failure` is for requests that fail. A count of 0 is shown as 0, because `??` replaces
  // only null and undefined.
  succeeded({ sent, symbol, zone_count }) {
    if (sent)
      toast.success(translate('aksiHasil.digestTerkirim', { sym: symbol ?? MISSING, n: zone_count ?? MISSING }));
    else toast.error(translate('aksiHasil.digestGagal', { sym: symbol ?? MISSING }));
  },
  failure: 'aksiGagal.kirimDigest',
});
