/*
 * Answers requests for calendar events and news articles, measured from the service's clock,
 * `prices.now()`, in seconds. Times in a query go through `readTime`, and both calendar lists are
 * cut to the same longest span before `calendarBetween` is asked.
 */
import { DAY, HOUR } from '#base/durations';
import type { Routes } from '#service/http';
import { invalidQuery } from '#service/invalidValue';
import { calendarBetween } from '#service/news/calendar';
import type { News } from '#service/news/createNews';
import { importantNewsAt } from '#service/news/importantNewsAt';
import type { Prices } from '#service/prices/createPrices';
import { readLimit, readWhole } from './queryValues';

const MOST_ARTICLES = 50;
const LONGEST_CALENDAR = 62 * DAY;
/** Milliseconds. JavaScript's dates end at 8.64e15, and a calendar needs room before that. */
const FARTHEST = 8e15;

export const newsRoutes = (prices: Prices, news: News): Routes => ({
  'GET /news/active-window': () => {
    const now = Number(prices.now());
    const next = importantNewsAt(now);
    if (!next) return null;
    const { title, country, currency, starts_at } = next;
    // `Date.parse` gives milliseconds and `now` is in seconds, hence the division. An event that
    // has already begun shows 0 instead of a negative time.
    return {
      title,
      pair: 'BTCUSDT',
      description: `${country} (${currency})`,
      impact_level: 'high',
      time_until_utc_sec: Math.max(Date.parse(starts_at) / 1000 - now, 0),
    };
  },

  'GET /news/upcoming': ({ query }) => {
    const now = Number(prices.now());
    // Without `hours`, the list covers two days. A request for 2000 hours, about 83 days, is cut
    // to 62 days.
    const seconds = Math.min((readWhole('hours', query.hours) ?? 48) * HOUR, LONGEST_CALENDAR);
    const events = calendarBetween(now, now + seconds);
    return { items: events.filter(({ impact }) => !query.impact || impact === query.impact) };
  },

  'GET /news/calendar': ({ query }) => {
    const since = readTime('since', query.since);
    const until = readTime('until', query.until);
    // `since` decides the start if it is given. With `until` alone, the range is the seven days
    // before it; with neither, it starts now and lasts seven days.
    const from = since ?? (until === undefined ? Number(prices.now()) : until - 7 * DAY);
    return { items: calendarBetween(from, Math.min(until ?? from + 7 * DAY, from + LONGEST_CALENDAR)) };
  },

  'GET /news/articles': ({ query }) => {
    const now = Number(prices.now());
    return { items: news.articles(now - 7 * DAY, now + 1).slice(0, readLimit(query.limit, MOST_ARTICLES)) };
  },
});

/**
 * Returns seconds, or undefined for a missing value so that the caller can choose its own default.
 */
function readTime(name: string, text: string | undefined): number | undefined {
  if (!text) return undefined;
  const time = Date.parse(text);
  // Unreadable text gives NaN, for which each comparison is false. The negated form therefore
  // refuses it too, where a plain `>=` would let it through.
  if (!(Math.abs(time) < FARTHEST)) throw invalidQuery(name, 'Must be a time');
  return Math.floor(time / 1000);
}
