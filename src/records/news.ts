/*
 * Describes the news operations: the trading pause around an event, the economic calendar and
 * articles, all called without a token. The two calendar queries share one answer type and differ
 * in how they choose the period.
 */
import type { IsoTime, UnixSeconds } from './units';

/** A period around an important event in which trading can be paused. */
export interface NewsWindow {
  readonly title: string;
  readonly pair: string;
  readonly description?: string;
  readonly impact_level: string;
  /** Seconds until the event itself, counted from the answer; 0 afterwards. */
  readonly time_until_utc_sec: number;
}

export interface CalendarEvent {
  readonly id: string;
  readonly starts_at: IsoTime;
  readonly title: string;
  readonly impact?: 'high' | 'medium' | 'low';
  readonly currency: string | null;
  readonly country: string | null;
}

export interface NewsArticle {
  readonly url: string;
  readonly image: string | null;
  readonly source: string;
  /**
   * Seconds, while calendar events carry ISO text; convert one of them before sorting both
   * together.
   */
  readonly ts: UnixSeconds;
  readonly headline: string;
  readonly description: string;
}

type Events = { readonly items: readonly CalendarEvent[] };

export interface NewsOperations {
  'GET /news/active-window': { answer: NewsWindow | null; bearer: 'none' };
  'GET /news/upcoming': {
    answer: Events;
    /**
     * The period is a number of hours here, but a pair of optional ISO times in the calendar
     * query.
     */
    query: { readonly hours: number; readonly impact?: string };
    bearer: 'none';
  };
  'GET /news/calendar': {
    answer: Events;
    query: { readonly since?: IsoTime; readonly until?: IsoTime };
    bearer: 'none';
  };
  'GET /news/articles': {
    answer: { readonly items: readonly NewsArticle[] };
    query: { readonly limit: number };
    bearer: 'none';
  };
}
