/*
 * Handles a user's alerts, their past events and zone watches by passing each request on to the
 * world of the caller, so an id from the path is looked up there. Only the news matches work
 * differently: they are computed on each request from the news and the query, without the caller's
 * world. Texts of events are put into the caller's language just before they are sent.
 */
import { DAY } from '#base/durations';
import type { Routes } from '#service/http';
import type { News } from '#service/news/createNews';
import { matchNews } from '#service/news/matchNews';
import type { Prices } from '#service/prices/createPrices';
import type { World } from '#service/world/createWorld';
import { readLimit } from './queryValues';

/**
 * Bound for the limit in the query, shared by events, points of a progression and news matches.
 */
const MOST = 500;

export const alertRoutes = (world: World, prices: Prices, news: News): Routes => ({
  'GET /alerts': ({ caller, query }) => ({ items: world.of(caller.id).alerts.list(query.type) }),
  'POST /alerts': ({ caller, body }) => world.of(caller.id).alerts.add(body),
  'POST /alerts/proximity': ({ caller, body }) => world.of(caller.id).alerts.add({ ...body, type: 'proximity' }),
  'PATCH /alerts/{id}/toggle': ({ caller, path, body }) => world.of(caller.id).alerts.toggle(path.id, body.enabled),
  'PATCH /alerts/{id}': ({ caller, path, body }) => world.of(caller.id).alerts.edit(path.id, body),
  'DELETE /alerts/{id}': ({ caller, path }) => world.of(caller.id).alerts.remove(path.id),

  'GET /alerts/events': ({ caller, query, say }) =>
    world
      .of(caller.id)
      .history.list(readLimit(query.limit, MOST), query.since)
      .map((event) => ({ ...event, message: say(event.message) })),

  'GET /alerts/events/{id}/progression': ({ caller, path, query }) => ({
    points: world.of(caller.id).alerts.progression(path.id, readLimit(query.limit, MOST)),
  }),

  'GET /alerts/news-matches': ({ query }) => {
    const now = Number(prices.now());
    // Blank words are dropped, so a missing query gives an empty list. The words kept aren't
    // trimmed: "btc,, sol" gives "btc" and " sol".
    const keywords = (query.keywords ?? '').split(',').filter((word) => word.trim() !== '');
    // An empty array makes flatMap leave the article out, which filters and reshapes in one pass.
    const matches = news.articles(now - 7 * DAY, now + 1).flatMap((article) => {
      const matched = matchNews(article, keywords);
      const { headline, url, source, ts } = article;
      return matched ? { headline, url, source, matched, ts } : [];
    });
    // The limit applies after matching, so it counts matches and not the articles looked at.
    return { matches: matches.slice(0, readLimit(query.limit, MOST)) };
  },

  'GET /alerts/zone-watch': ({ caller, query }) => world.of(caller.id).zoneWatches.list(query.status),
  'POST /alerts/zone-watch': ({ caller, body }) => world.of(caller.id).zoneWatches.add(body),
  'PATCH /alerts/zone-watch/{id}': ({ caller, path, body }) =>
    world.of(caller.id).zoneWatches.toggle(path.id, body.enabled),
  'DELETE /alerts/zone-watch/{id}': ({ caller, path }) => world.of(caller.id).zoneWatches.remove(path.id),
});
