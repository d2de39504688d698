/*
 * Answers requests about zones: a user's own waiting ones, those of the system's channel, and
 * those that the detector finds on a chart. Each handler looks up the caller's part of the world
 * by id and passes the work to it, to the detector or to the broadcast, so the handlers keep no
 * state between requests. Own and system zones share the `Zone` shape, which lets the list and the
 * detail route treat them alike. Detected zones are computed for a pair and timeframe and go out
 * in shapes of their own.
 */
import { findActiveZoneWatch } from '#engines/alerts/findActiveZoneWatch';
import { toDirection, toSeconds } from '#records/units';
import type { Zone } from '#records/zones';
import { Refusal, type Routes, refuse } from '#service/http';
import type { SendMail } from '#service/mail';
import { levelsOnChart, zonesOnChart } from '#service/market/chartOverlay';
import type { Broadcast } from '#service/market/createBroadcast';
import type { Detector } from '#service/market/createDetector';
import { zoneRecord } from '#service/market/zoneRecord';
import type { Prices } from '#service/prices/createPrices';
import { findPair, pairNamed } from '#service/prices/pairs';
import type { Words } from '#service/words';
import type { World } from '#service/world/createWorld';
import { isPendingId } from '#service/world/watching/Pending';
import { readLimit, readTimeframe, readWhole } from './queryValues';

interface Parts {
  readonly world: World;
  readonly prices: Prices;
  readonly detector: Detector;
  readonly broadcast: Broadcast;
  readonly sendMail: SendMail;
}

const MOST_ANNOUNCED = 200;
/**
 * Searched by the breakdown when the query names no timeframe.
 */
const ALL_TIMEFRAMES = ['15', '60', '240', 'D'] as const;
const DIGEST_TIMEFRAMES = ['60', '240'] as const;

export const zoneRoutes = ({ world, prices, detector, broadcast, sendMail }: Parts): Routes => ({
  'GET /zones': ({ caller, query, say }) => {
    // `system_only` wins over `include_system`: it drops the caller's own zones and adds the
    // system's. With neither parameter, only the caller's own are listed.
    const own = query.system_only === 'true' ? [] : world.of(caller.id).pendings.list();
    const system = query.system_only === 'true' || query.include_system === 'true' ? broadcast.zones(say) : [];
    // A missing parameter sets no condition. Only the symbol is matched without regard to case, so
    // `btcusdt` finds BTCUSDT, while direction and kind must be written exactly. With
    // `inside_only`, a zone whose `inside` is not set is left out too.
    const isWanted = ({ symbol, direction, kind, inside }: Zone) =>
      (!query.symbol || symbol === query.symbol.toUpperCase()) &&
      (!query.direction || direction === query.direction) &&
      (!query.kind || kind === query.kind) &&
      (query.inside_only !== 'true' || inside === true);
    return { items: [...own, ...system].filter(isWanted) };
  },

  'POST /zones': ({ caller, body }) => {
    const { account, pendings, exchange } = world.of(caller.id);
    // This runs before the zone is installed, so if it throws, nothing has been changed.
    account.checkNoBot(body.symbol, exchange());
    return pendings.installZone(body);
  },
  // Resting limit orders are changed here too.
  'PATCH /zones/id/{id}': ({ caller, path, body }) => {
    const { pendings, account } = world.of(caller.id);
    // The form of the id decides what is edited. Every id that is not a pending one goes to the
    // account as a limit order, and the reply then holds just the kind and the pair.
    if (isPendingId(path.id)) return pendings.edit(path.id, body);
    return { kind: 'signal', symbol: account.changeLimit(path.id, body).pair };
  },
  'DELETE /zones/id/{id}': ({ caller, path }) => world.of(caller.id).pendings.cancel(path.id),

  'GET /zones/{id}/detail': ({ caller, path, say }) => {
    const { pendings, zoneWatches } = world.of(caller.id);
    // Searches the caller's own zones first, then the system's. Zones of other users are not
    // searched, so their ids end in the same 404 as unknown ones.
    const zone = [...pendings.list(), ...broadcast.zones(say)].find(({ id }) => id === path.id);
    if (!zone) throw refuse(404, 'ZONE_NOT_FOUND', { id: 'Zona tidak ditemukan.', en: 'There is no such zone.' });
    const { symbol: pair, exchange, zone_low: low, zone_high: high } = zone;
    return {
      zone,
      narrative: { id: say(storyOf(zone)) },
      subscription: { active: findActiveZoneWatch(zoneWatches.list(), { pair, exchange, low, high }) !== null },
    };
  },

  'GET /zones/chart-overlays': ({ caller, query, say }) => {
    const { detectorSettings, exchange: exchangeOf } = world.of(caller.id);
    const { preset, isVisible } = detectorSettings;
    const exchange = exchangeOf();
    const pair = findPair(query.symbol, exchange);
    // A pair that the caller's exchange lacks is a normal answer with a flag, not an error. The
    // remaining query values are read only after this, so they do not matter for such a pair.
    if (!pair) return { items: [], pair_unavailable: true, exchange };
    const asOf = readWhole('as_of', query.as_of);
    // `asOf` stays undefined if the query has none. Otherwise it is capped at the present time of
    // the prices, so a later moment gives the chart of now.
    const chart = {
      pair,
      tf: readTimeframe(query.tf),
      asOf: asOf === undefined ? undefined : Math.min(toSeconds(asOf), prices.now()),
      say,
    };
    // Any other value, or none, selects `sd_zone`.
    const detectorId = query.detector === 'sr_classic' ? 'sr_classic' : 'sd_zone';
    // A detector that the user has hidden yields an empty list, but the pair still counts as
    // available.
    if (!isVisible(detectorId)) return { items: [], pair_unavailable: false, exchange };
    // The two detectors take their preset from different places: zones use the one saved by the
    // user, levels the one in the query, where everything but `detailed` means `simple`.
    const items =
      detectorId === 'sd_zone'
        ? zonesOnChart(prices, detector, chart, preset())
        : levelsOnChart(prices, detector, chart, query.preset === 'detailed' ? 'detailed' : 'simple');
    return { items, pair_unavailable: false, exchange };
  },

  'GET /zones/detected-breakdown': ({ caller, query, say }) => {
    const { detectorSettings, exchange } = world.of(caller.id);
    const { sd_zone } = detectorSettings.preset();
    const pair = findPair(query.symbol, exchange());
    if (!pair) return { pair_unavailable: true, total: 0, per_tf: [], zones: [] };
    const timeframes = query.tf ? [readTimeframe(query.tf)] : ALL_TIMEFRAMES;
    const found = timeframes.map((tf) => ({ tf, zones: detector.zones(pair, tf, sd_zone) }));
    // Flattens the groups into one list in which each zone carries its timeframe. `conf` is the
    // record's score times 20, so a score of 4 becomes 80.
    const zones = found.flatMap(({ tf, zones: each }) =>
      each.map((zone) => ({
        type: zone.direction === 'BUY' ? ('demand' as const) : ('supply' as const),
        low: zone.low,
        high: zone.high,
        conf: Number(zoneRecord(prices, pair, tf, zone, say).score) * 20,
        tf,
      })),
    );
    // Counted from the same groups as the flat list, so the counts add up to `total`. A timeframe
    // without zones stays in with a count of 0.
    const per_tf = found.map(({ tf, zones: each }) => ({ tf, count: each.length }));
    return { pair_unavailable: false, total: zones.length, per_tf, zones };
  },

  'GET /zones/replay-policy': () => ({
    enabled: true,
    max_bars_safety: 40_000,
    history_scope_days: 365,
    features: { draft_save: true },
  }),

  'GET /zones/chart-watermark': ({ say }) => ({
    show: true,
    text: 'Corvane',
    subtext: say({ id: 'Data lokal', en: 'Local data' }),
  }),

  'POST /zones/alert-digest': ({ caller, body }) => {
    const pair = pairNamed(String(body.symbol));
    // No preset is passed here, unlike in the breakdown, so the user's detector settings do not
    // affect the digest.
    const zones = DIGEST_TIMEFRAMES.flatMap((tf) => detector.zones(pair, tf));
    const { verified, addr } = world.of(caller.id).notificationSettings.channel('email');
    const text = zones.map(({ direction, low, high }) => `${direction} ${low} – ${high}`).join(', ');
    // Mail goes only to a verified address. Without one the request still succeeds, and `sent` is
    // false while `zone_count` is still filled in.
    if (verified) sendMail({ to: addr, subject: `Zona ${pair.symbol}`, text, path: `/?tab=Trade&pair=${pair.symbol}` });
    return { sent: verified, symbol: pair.symbol, zone_count: zones.length };
  },

  'GET /profile/detector-preset': ({ caller }) => world.of(caller.id).detectorSettings.preset(),
  'PATCH /profile/detector-preset': ({ caller, body }) => world.of(caller.id).detectorSettings.changePreset(body),
  'GET /profile/detector-visibility': ({ caller }) => ({ items: world.of(caller.id).detectorSettings.visibility() }),
  'PATCH /profile/detector-visibility': ({ caller, body }) =>
    world.of(caller.id).detectorSettings.changeVisibility(body),

  'GET /channel/feed': ({ query, say }) => ({ items: broadcast.feed(readLimit(query.limit, MOST_ANNOUNCED), say) }),

  'GET /channel/feed/{id}/image': ({ path, response }) => {
    // This handler writes the response itself instead of returning a body. The check for a missing
    // picture must come before the first header, so that the refusal can still be sent as a normal
    // reply.
    const picture = broadcast.picture(path.id);
    if (!picture) throw new Refusal(404, { detail: 'No such picture' });
    response.setHeader('Content-Type', 'image/png');
    response.end(picture);
  },
});

/**
 * Tells in both languages why a zone matters. Zones from the channel get a text without a trading
 * plan; all others name entry, stop and targets, with targets 24 and 26 written as `TP 24 / 26`.
 */
function storyOf({ kind, symbol, direction, zone_low, zone_high, entry, sl, tps, source }: Zone): Words {
  const band = `${zone_low} – ${zone_high}`;
  if (source === 'channel_auto')
    return {
      id: `Harga meninggalkan <b>${band}</b> dengan cepat. Kalau kembali ke sana, reaksi baru bisa terjadi.`,
      en: `The price left <b>${band}</b> quickly. If it comes back, it may react there again.`,
    };
  const side = toDirection(direction);
  const plan = `Entry ${entry}, SL ${sl}, TP ${tps?.join(' / ')}.`;
  return {
    id: `${kind === 'signal' ? 'Signal' : 'Zona'} ${side} ${symbol} menunggu harga masuk <b>${band}</b>.\n${plan}`,
    en: `The ${side} ${kind} on ${symbol} waits for the price to enter <b>${band}</b>.\n${plan}`,
  };
}
