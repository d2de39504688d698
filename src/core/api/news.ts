/*
 * Asks for news and the news calendar, without a token. Empty filters become undefined.
 */
import type { IsoTime } from '#records/units';
import { callService } from './callService';

export const getNewsActiveWindow = () => callService('GET /news/active-window', {});
export const listUpcomingNews = (hours = 48, impact?: string) =>
  callService('GET /news/upcoming', { query: { hours, impact: impact || undefined } });
/**
 * Each end is optional by itself, so a period may be open on either side.
 */
export const getNewsCalendar = (since?: IsoTime, until?: IsoTime) =>
  callService('GET /news/calendar', { query: { since: since || undefined, until: until || undefined } });
export const listNewsArticles = (limit = 30) => callService('GET /news/articles', { query: { limit } });
