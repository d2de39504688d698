/*
 * Pairs the operations for markets, news, system state, zones, the channel feed, alerts, charts
 * and replay with sample calls and the requests expected from them. Market and news entries that
 * use an arrow mostly ignore the token, while those for zones, alerts and charts pass it on. Many
 * expected addresses include values the call does not give, which pins down the defaults of the
 * client functions. Bodies shared by a call and its `sends` come from sampleBodies or from the
 * constants below.
 */
import {
  createAlert,
  createProximityAlert,
  createZoneWatch,
  deleteAlert,
  deleteZoneWatch,
  getAlertProgression,
  getNewsMatches,
  listAlertEvents,
  listAlerts,
  listZoneWatches,
  toggleAlert,
  updateAlert,
  updateZoneWatch,
} from '#core/api/alerts';
import { getChartDrawings, getChartExport, getReplayState, saveChartDrawings, saveReplayState } from '#core/api/chart';
import { fetchChannelFeedImage, getChannelFeed } from '#core/api/feed';
import {
  candlesDownloadUrl,
  getAllTickers,
  getCandles,
  getExchanges,
  getMarketHeatmap,
  getMarketSentiment,
  getPairTicker,
  getTopMovers,
  getTopVolume,
  getTvRating,
  listPairs,
} from '#core/api/market';
import { getNewsActiveWindow, getNewsCalendar, listNewsArticles, listUpcomingNews } from '#core/api/news';
import { getHeartbeatStatus, getSystemInfo } from '#core/api/system';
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
import type { ReplayState } from '#records/chart';
import type { OperationCalls } from './OperationCall';
import { openFile } from './openFile';
import { alert, drawing, proximityAlert, zone, zoneWatch } from './sampleBodies';

/**
 * An empty replay state. The annotation makes the compiler report a field that ReplayState gains
 * and this object lacks.
 */
const replayState: ReplayState = { version: 1, datasets: [], drafts: {}, practice: null };
/**
 * Used as both the argument and the expected body of the visibility change, so the two cannot
 * drift apart.
 */
const hidden = { detector_id: 'sr_classic', visible: false };

/**
 * `satisfies` checks the entries but keeps the exact keys in the type of this map. operationCalls
 * depends on those keys: they let the compiler tell which operations are still missing.
 */
export const marketCalls = {
  'GET /markets/exchanges': { call: getExchanges },
  'GET /markets/pairs': {
    // The call gives no limit, so the 50 in the address is the default of listPairs. Changing that
    // default means changing `asks` too.
    call: () => listPairs('bybit', 'btc'),
    asks: '/markets/pairs?exchange=bybit&search=btc&limit=50',
  },
  'GET /markets/pair/{symbol}': { call: () => getPairTicker('BTCUSDT'), asks: '/markets/pair/BTCUSDT' },
  'GET /markets/all-tickers': { call: () => getAllTickers('bybit'), asks: '/markets/all-tickers?exchange=bybit' },
  'GET /markets/curated-pairs/top-movers': {
    // Wrapped in an arrow although it passes nothing: given directly, the function would receive
    // the token as its first argument. The limit of 100 is its default.
    call: () => getTopMovers(),
    asks: '/markets/curated-pairs/top-movers?limit=100',
  },
  'GET /markets/curated-pairs/top-volume': {
    // The limit comes first and the exchange second, both in the arguments and in the query.
    call: () => getTopVolume(10, 'bybit'),
    asks: '/markets/curated-pairs/top-volume?limit=10&exchange=bybit',
  },
  'GET /markets/sentiment': { call: getMarketSentiment },
  'GET /markets/heatmap': { call: getMarketHeatmap },
  'GET /markets/candles': {
    // The underscores in the number exist in the source only, so the address carries
    // `until=1770000000`.
    call: () => getCandles('BTCUSDT', '15', 200, 'bybit', 1_770_000_000),
    asks: '/markets/candles?symbol=BTCUSDT&tf=15&limit=200&exchange=bybit&until=1770000000',
  },
  'GET /markets/candles/download': {
    // candlesDownloadUrl only builds the address, with 1000 as its default limit, and openFile
    // then fetches it. No token is given, so openFile falls back to null.
    call: () => openFile(candlesDownloadUrl('BTCUSDT', '15')),
    asks: '/markets/candles/download?symbol=BTCUSDT&tf=15&limit=1000',
  },
  'GET /markets/tv-rating': {
    call: (token) => getTvRating(token, 'BTCUSDT', '60', 'bybit'),
    asks: '/markets/tv-rating?symbol=BTCUSDT&tf=60&exchange=bybit',
  },

  'GET /news/active-window': { call: getNewsActiveWindow },
  'GET /news/upcoming': { call: () => listUpcomingNews(48, 'high'), asks: '/news/upcoming?hours=48&impact=high' },
  'GET /news/calendar': {
    // The undefined first argument must leave no trace in the query. The colons of the time are
    // percent-encoded, so `00:00:00` becomes `00%3A00%3A00`.
    call: () => getNewsCalendar(undefined, '2026-05-14T00:00:00Z'),
    asks: '/news/calendar?until=2026-05-14T00%3A00%3A00Z',
  },
  'GET /news/articles': { call: () => listNewsArticles(), asks: '/news/articles?limit=30' },
  'GET /system/info': { call: getSystemInfo },
  'GET /system/heartbeat-status': { call: getHeartbeatStatus },

  'GET /zones': {
    // A flag that is false is left out of the query instead of being written as `false`:
    // `include_system` appears in the address and `inside_only` does not.
    call: (token) => listZones(token, { kind: 'zone', include_system: true, inside_only: false }),
    asks: '/zones?kind=zone&include_system=true',
  },
  'POST /zones': { call: (token) => createZone(token, zone), sends: zone },
  'PATCH /zones/id/{id}': {
    // Changes and deletions use `/zones/id/{id}`, whereas the detail is read from
    // `/zones/{id}/detail`. The same 'zone_1' therefore sits at a different depth.
    call: (token) => updateZone(token, 'zone_1', { wick_filter: true }),
    asks: '/zones/id/zone_1',
    sends: { wick_filter: true },
  },
  'DELETE /zones/id/{id}': { call: (token) => deleteZone(token, 'zone_1'), asks: '/zones/id/zone_1' },
  'GET /zones/{id}/detail': { call: (token) => getZoneDetail(token, 'zone_1'), asks: '/zones/zone_1/detail' },
  'GET /zones/chart-overlays': {
    // The fields of the filter become query parameters under their own names, in the order written
    // here.
    call: (token) => getChartOverlays(token, { symbol: 'BTCUSDT', tf: '60', detector: 'sd_zone' }),
    asks: '/zones/chart-overlays?symbol=BTCUSDT&tf=60&detector=sd_zone',
  },
  'GET /zones/detected-breakdown': {
    call: (token) => getDetectedBreakdown(token, 'BTCUSDT'),
    asks: '/zones/detected-breakdown?symbol=BTCUSDT',
  },
  'GET /zones/replay-policy': { call: getReplayPolicy },
  'GET /zones/chart-watermark': { call: getChartWatermark },
  'POST /zones/alert-digest': { call: (token) => sendZoneAlertDigest(token, 'BTCUSDT'), sends: { symbol: 'BTCUSDT' } },
  'GET /profile/detector-preset': { call: getDetectorPreset },
  'PATCH /profile/detector-preset': {
    // Names one detector only; the body holds that single pair and no presets of other detectors.
    call: (token) => updateDetectorPreset(token, { sd_zone: 'aggressive' }),
    sends: { sd_zone: 'aggressive' },
  },
  'GET /profile/detector-visibility': { call: getDetectorVisibility },
  'PATCH /profile/detector-visibility': { call: (token) => updateDetectorVisibility(token, hidden), sends: hidden },
  'GET /channel/feed': { call: (token) => getChannelFeed(token, 5), asks: '/channel/feed?limit=5' },
  'GET /channel/feed/{id}/image': {
    // The service has no such picture, so the call fails.
    call: (token) => fetchChannelFeedImage(token, 'f1').catch(String),
    asks: '/channel/feed/f1/image',
  },

  'GET /alerts': { call: (token) => listAlerts(token, 'price'), asks: '/alerts?type=price' },
  'POST /alerts': { call: (token) => createAlert(token, alert), sends: alert },
  'POST /alerts/proximity': { call: (token) => createProximityAlert(token, proximityAlert), sends: proximityAlert },
  'PATCH /alerts/{id}/toggle': {
    // Despite the name, the wanted state is sent, not a request to flip it: the argument false
    // becomes `{ enabled: false }`.
    call: (token) => toggleAlert(token, 'a1', false),
    asks: '/alerts/a1/toggle',
    sends: { enabled: false },
  },
  'PATCH /alerts/{id}': {
    // The zero has to arrive in the body. A client that kept only truthy fields would lose
    // `expires_at` here, and the sent body would no longer match.
    call: (token) => updateAlert(token, 'a1', { enabled: true, expires_at: 0 }),
    asks: '/alerts/a1',
    sends: { enabled: true, expires_at: 0 },
  },
  'DELETE /alerts/{id}': { call: (token) => deleteAlert(token, 'a1'), asks: '/alerts/a1' },
  'GET /alerts/events': {
    // The start time is percent-encoded in the query, as in the news calendar.
    call: (token) => listAlertEvents(token, '2026-05-01T00:00:00Z', 5),
    asks: '/alerts/events?since=2026-05-01T00%3A00%3A00Z&limit=5',
  },
  'GET /alerts/events/{id}/progression': {
    call: (token) => getAlertProgression(token, 'a1', 5),
    asks: '/alerts/events/a1/progression?limit=5',
  },
  'GET /alerts/news-matches': {
    // The keywords travel as one parameter: 'BTC' and 'ETF' are joined with a comma, which is
    // encoded as `%2C`.
    call: (token) => getNewsMatches(token, ['BTC', 'ETF'], '', 5),
    asks: '/alerts/news-matches?keywords=BTC%2CETF&limit=5',
  },
  'GET /alerts/zone-watch': {
    call: (token) => listZoneWatches(token, 'active'),
    asks: '/alerts/zone-watch?status=active',
  },
  'POST /alerts/zone-watch': { call: (token) => createZoneWatch(token, zoneWatch), sends: zoneWatch },
  'PATCH /alerts/zone-watch/{id}': {
    call: (token) => updateZoneWatch(token, 'w1', { enabled: false }),
    asks: '/alerts/zone-watch/w1',
    sends: { enabled: false },
  },
  'DELETE /alerts/zone-watch/{id}': { call: (token) => deleteZoneWatch(token, 'w1'), asks: '/alerts/zone-watch/w1' },

  'GET /chart/export': { call: (token) => getChartExport(token) },
  'GET /chart/drawings': {
    call: (token) => getChartDrawings(token, 'BTCUSDT'),
    asks: '/chart/drawings?symbol=BTCUSDT',
  },
  'PUT /chart/drawings': {
    // The request is split: the symbol goes into the query and the drawings into the body. The
    // list is wrapped in an object, so the body is not a bare array.
    call: (token) => saveChartDrawings(token, 'BTCUSDT', [drawing]),
    asks: '/chart/drawings?symbol=BTCUSDT',
    sends: { drawings: [drawing] },
  },
  'GET /replay/state': { call: getReplayState },
  'PUT /replay/state': { call: (token) => saveReplayState(token, replayState), sends: { state: replayState } },
} satisfies OperationCalls;
