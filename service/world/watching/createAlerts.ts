/*
 * Keeps a user's alerts in memory and works out which have fired as time moves on. Each is stored
 * with a mark of how far it has been checked. On advance, the span from that mark to the given
 * time is searched for matches in prices or news, each hit goes to the history, and the entry is
 * replaced by an updated one. Adding or changing an alert sets the mark anew, so earlier prices
 * and articles do not make it fire.
 */
import type { Alert, AlertPatch } from '#records/alerts';
import type { UnixSeconds } from '#records/units';
import type { DetectorId } from '#records/zones';
import { refuse } from '#service/http';
import { isoTime } from '#service/isoTime';
import type { Detector } from '#service/market/createDetector';
import type { News } from '#service/news/createNews';
import { matchNews } from '#service/news/matchNews';
import type { Band, Prices } from '#service/prices/createPrices';
import { entriesInto, entryPrice, type Seen, seenAt } from '#service/prices/nextEntry';
import { pairNamed } from '#service/prices/pairs';
import type { Words } from '#service/words';
import { alertBands } from './alertBands';
import { type AlertRule, readAlert, readAlertPatch, renewed } from './alertRule';
import type { AlertHistory } from './createAlertHistory';

interface AlertOptions {
  readonly prices: Prices;
  readonly detector: Detector;
  readonly news: News;
  readonly history: AlertHistory;
  readonly newId: (at: UnixSeconds) => string;
}

interface Watched {
  readonly alert: Alert;
  readonly detectorId: DetectorId;
  /**
   * How far the alert has been checked and the price there; the next check continues from it.
   */
  readonly seen: Seen;
}

/** A match for which an alert was waiting. */
interface Hit {
  readonly at: UnixSeconds;
  readonly text: Words;
  /** Prices that the alert waited for. */
  readonly band?: Band;
  /**
   * Set for news alone, where band is absent.
   */
  readonly article?: { readonly headline: string; readonly keyword: string; readonly url: string };
}

const NOTICES = {
  price: { event_key: 'price', title: { id: 'Alert harga', en: 'Price alert' } },
  proximity: { event_key: 'alert', title: { id: 'Alert jarak', en: 'Proximity alert' } },
  zone: { event_key: 'alert', title: { id: 'Alert zona', en: 'Zone alert' } },
  news: { event_key: 'news', title: { id: 'Alert berita', en: 'News alert' } },
} as const;
/**
 * An alert whose direction is null, such as a new one for zones or news, is looked up as any and
 * so becomes none.
 */
const SIDES = { above: 'long', below: 'short', any: 'none' } as const;
const MOST_POINTS = 60;

/** A user's alerts. Those for prices fire when the price enters one of their bands. */
export function createAlerts({ prices, detector, news, history, newId }: AlertOptions) {
  let watched: readonly Watched[] = [];

  function known(id: string): Watched {
    const found = watched.find(({ alert }) => alert.id === id);
    if (!found) throw refuse(404, 'ALERT_NOT_FOUND', { id: 'Alert tidak ditemukan.', en: 'There is no such alert.' });
    return found;
  }

  /** Changes an alert, which then watches from now on. */
  function change(id: string, changes: Partial<Alert>): Alert {
    const before = known(id);
    const changed = { ...before.alert, ...changes };
    const now = prices.now();
    // A recorded hit is cleared when the alert ends up switched on or its terms differ. Merely
    // switching it off keeps the hit.
    const hit = changed.enabled || !isSame(changed, before.alert) ? { hit_at: null, hit_price: null } : {};
    // Renewal looks at the merged alert, so an expiry from the same patch counts. An alert that is
    // on with an expiry in the past needs a new one, or the next advance would switch it off
    // again.
    const alert = { ...changed, ...(changed.enabled && renewed(changed, now)), ...hit };
    const after = { ...before, alert, seen: seenAt(prices, pairNamed(alert.pair ?? '', alert.exchange), now) };
    // Matched by identity, so the changed alert keeps its place in the list.
    watched = watched.map((each) => (each === before ? after : each));
    return alert;
  }

  function priceHits({ alert, detectorId, seen }: Watched, to: UnixSeconds) {
    const bands = alertBands(alert, detector, detectorId);
    // Entries are searched from seen onwards. The new seen goes back to advanceOne, which stores
    // it so that the next search continues there.
    const found = entriesInto(prices, pairNamed(alert.pair ?? '', alert.exchange), bands, seen, to);
    const target = `${Number(alert.target_price)} USDT`;
    const hits = found.entries.map(({ at, band }): Hit => {
      if (alert.type === 'price')
        return { at, band, text: { id: `Harga mencapai ${target}`, en: `The price has reached ${target}` } };
      if (alert.type === 'proximity')
        return {
          at,
          band,
          text: {
            id: `Harga dalam jarak ${alert.proximity_pct}% dari ${target}`,
            en: `The price is within ${alert.proximity_pct}% of ${target}`,
          },
        };
      // A support or resistance level is a zone with a single price.
      const zone = [...new Set([band.low, band.high])].join(' – ');
      return { at, band, text: { id: `Harga menyentuh zona ${zone}`, en: `The price has touched the zone ${zone}` } };
    });
    // A price alert fires only once.
    return { hits: alert.type === 'price' ? hits.slice(0, 1) : hits, seen: found.seen };
  }

  // Both bounds are moved by one second so that windows join up: a check from 100 to 160 asks for
  // 101 and 161, and the following one begins at 161. The order of the hits matters, because each
  // overwrites the alert's last headline and the final one remains.
  function newsHits({ alert, seen }: Watched, to: UnixSeconds): Hit[] {
    return news
      .articles(Number(seen.time) + 1, Number(to) + 1)
      .flatMap((article) => {
        // An article without a matching keyword yields an empty list, which flatMap drops.
        const keyword = matchNews(article, alert.keywords ?? []);
        const { headline, ts, url } = article;
        return keyword ? { at: ts, text: { id: headline, en: headline }, article: { headline, keyword, url } } : [];
      })
      .reverse();
  }

  // Adds to the history besides returning the updated alert. The hits are folded through it one by
  // one, so the count rises by one for each.
  function afterHit(alert: Alert, { at, text, band, article }: Hit): Alert {
    const pair = pairNamed(alert.pair ?? '', alert.exchange);
    // A hit in a band is recorded at the price of entering it. An article has no band, so the
    // pair's price at its time is used.
    const price = band ? entryPrice(prices, pair, band, at) : prices.priceOf(pair, at);
    const { event_key, title } = NOTICES[alert.type];
    history.add(
      {
        alert_id: alert.id,
        pair: alert.pair ?? '',
        side: SIDES[alert.direction ?? 'any'],
        message: text,
        proximity_pct: alert.proximity_pct,
        price,
      },
      { event_key, title, exchange: alert.exchange, ...(article && { url: article.url }) },
      at,
    );
    // A price alert switches itself off and keeps the time and price of its hit. The other types
    // stay on and can fire again.
    return {
      ...alert,
      fired_count: alert.fired_count + 1,
      last_fired_at: at,
      ...(alert.type === 'price' && { enabled: false, hit_at: at, hit_price: price }),
      ...(article && { last_matched_headline: article.headline, last_matched_keyword: article.keyword }),
    };
  }

  function advanceOne(each: Watched, now: UnixSeconds): Watched {
    if (!each.alert.enabled) return each;
    const end = each.alert.expires_at ?? Number.POSITIVE_INFINITY;
    // Nothing after the expiry is searched. With an expiry at 900 and now at 1000, hits up to 900
    // still count, and then the alert is switched off. Without an expiry the end is infinite and
    // never reached.
    const to = Math.min(now, end);
    const isNews = each.alert.type === 'news';
    const { hits, seen } = isNews ? { hits: newsHits(each, to), seen: { time: to, price: null } } : priceHits(each, to);
    const alert = hits.reduce(afterHit, each.alert);
    return { ...each, seen, alert: end <= now ? { ...alert, enabled: false } : alert };
  }

  return {
    list: (type?: string): readonly Alert[] =>
      watched.map(({ alert }) => alert).filter((alert) => !type || alert.type === type),

    /** Adds an alert. For one of the ready-made past, `at` is when it was made, and `since` when it began to watch. */
    add(wanted: AlertRule, at: UnixSeconds = prices.now(), since = at): Alert {
      // The detector is split off because it is kept beside the alert, not in it.
      const { detectorId, ...rule } = readAlert(wanted, at);
      const pair = pairNamed(rule.pair ?? '', rule.exchange);
      const created_price = prices.priceOf(pair, at);
      const alert: Alert = {
        ...rule,
        id: `alrt_${newId(at)}`,
        enabled: true,
        target_zone_id: null,
        fired_count: 0,
        hit_at: null,
        hit_price: null,
        last_fired_at: null,
        created_price,
        created_at: isoTime(at),
      };
      // Only alerts that are switched on count as duplicates. The expiry is not compared, so the
      // same terms with another expiry are refused too.
      const isKnown = watched.some(
        (each) => each.alert.enabled && each.detectorId === detectorId && isSame(each.alert, alert),
      );
      if (isKnown)
        throw refuse(409, 'ALERT_DUPLICATE', {
          id: 'Alert yang sama sudah ada.',
          en: 'You have the same alert already.',
        });
      watched = [{ alert, detectorId, seen: seenAt(prices, pair, since) }, ...watched];
      return alert;
    },

    toggle: (id: string, enabled: unknown): Alert => change(id, { enabled: enabled === true }),
    edit: (id: string, patch: AlertPatch): Alert => change(id, readAlertPatch(known(id).alert, patch, prices.now())),
    remove(id: string): Alert {
      const gone = known(id);
      watched = watched.filter((each) => each !== gone);
      return gone.alert;
    },

    /** Prices since an alert was made, until it last fired or until now. */
    progression(id: string, limit: number) {
      const { alert } = known(id);
      const pair = pairNamed(alert.pair ?? '', alert.exchange);
      const from = Date.parse(alert.created_at) / 1000;
      const to = Number(alert.last_fired_at ?? prices.now());
      // Allows one point for each second of the span, which counts as at least one second. The
      // points end at the last moment and leave out the start: from 0 to 100 with a count of 4
      // they are at 25, 50, 75 and 100.
      const count = Math.min(limit, MOST_POINTS, Math.max(Math.floor(to - from), 1));
      return Array.from({ length: count }, (_, i) => ({
        price: prices.priceOf(pair, Math.round(to - ((to - from) * (count - 1 - i)) / count)),
        target: alert.target_price,
      }));
    },

    advance(to: UnixSeconds): void {
      watched = watched.map((each) => advanceOne(each, to));
    },
  };
}

/**
 * Compares what is watched and leaves out id, state and expiry. Prices are compared as numbers, so
 * '1.50' equals '1.5', but the same keywords in another order count as different.
 */
function isSame(one: Alert, other: Alert): boolean {
  const termsOf = ({ type, pair, exchange, direction, target_price, proximity_pct, tf, keywords }: Alert) =>
    JSON.stringify([type, pair, exchange, direction, Number(target_price), Number(proximity_pct), tf, keywords]);
  return termsOf(one) === termsOf(other);
}
