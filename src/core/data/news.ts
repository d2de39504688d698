/*
 * Turns the news calls of the API into cached queries. The active window is polled every minute,
 * the three lists every five minutes through the shared `SLOW` settings.
 */
import { getNewsActiveWindow, getNewsCalendar, listNewsArticles, listUpcomingNews } from '#core/api/news';
import { defineQuery } from '#core/query/defineQuery';
import type { IsoTime } from '#records/units';

/** The important event that is close or running, or null. */
export const newsWindowQuery = () =>
  defineQuery({
    key: ['news', 'active-window'],
    // TanStack Query does not accept undefined as data, so a missing window becomes null.
    fetch: async () => (await getNewsActiveWindow()) ?? null,
    gate: 'none',
    poll: 60_000,
  });

const SLOW = { gate: 'none', staleTime: 4 * 60_000, poll: 5 * 60_000 } as const;

/**
 * An empty impact and an absent one share the cache entry 'all'; each number of hours has its own.
 */
export const upcomingNewsQuery = (hours = 48, impact?: string) =>
  defineQuery({
    key: ['news', 'upcoming', hours, impact || 'all'],
    fetch: () => listUpcomingNews(hours, impact),
    ...SLOW,
  });

export const newsCalendarQuery = (since?: IsoTime, until?: IsoTime) =>
  defineQuery({
    key: ['news', 'calendar', since || 'any', until || 'any'],
    fetch: () => getNewsCalendar(since, until),
    ...SLOW,
  });

export const newsArticlesQuery = (limit = 30) =>
  defineQuery({ key: ['news', 'articles', limit], fetch: () => listNewsArticles(limit), ...SLOW });
