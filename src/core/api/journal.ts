/*
 * Reads and changes the trading journal: summaries, logs, notes, trade reviews and tags. Requests
 * about a period carry the user's offset from `tzOffsetForDate`, and all but the summary get it
 * through `periodQuery`. Most functions pass their parts to `callService`, but the export builds
 * its own address and fetches a file under a time limit.
 */
import { buildQuery } from '#base/buildQuery';
import { withTimeLimit } from '#base/withTimeLimit';
import { tzOffsetForDate } from '#core/format/timeZone';
import { getOwnFile } from '#core/http/getOwnFile';
import type { PartOf } from '#records/operations';
import type { DayText } from '#records/units';
import { callService, type Token } from './callService';
import { servicePath } from './servicePath';

/**
 * In milliseconds, so 30 seconds. It covers the export alone.
 */
const EXPORT_LIMIT_MS = 30_000;

/** Days are those of the user's time zone, so its offset is sent too. */
const periodQuery = (period: string, date?: DayText) => ({
  period,
  date: date || undefined,
  tz_offset_min: tzOffsetForDate(date),
});

/**
 * Repeats the fields of `periodQuery` and adds the account, so a change to how days are sent
 * belongs in both places. The account 'all' is a marker of the client and becomes undefined;
 * another value, such as 'main', is sent as it is.
 */
export const getJournalSummary = (token: Token, period: string, date?: DayText, account = 'all') =>
  callService('GET /journal/summary', {
    token,
    query: {
      period,
      date: date || undefined,
      account: account === 'all' ? undefined : account,
      tz_offset_min: tzOffsetForDate(date),
    },
  });
/**
 * The one call in the journal that sets `keepsCopy`.
 */
export const getJournalLog = (token: Token, period: string, date?: DayText) =>
  callService('GET /journal/log', { token, query: periodQuery(period, date), keepsCopy: true });
export const getJournalBots = (token: Token, period: string, date?: DayText) =>
  callService('GET /journal/bots', { token, query: periodQuery(period, date) });
/**
 * One offset stands for the whole year, that of 1 January: for 2024 it is looked up with
 * `2024-01-01`.
 */
export const getJournalHeatmap = (token: Token, year: number) =>
  callService('GET /journal/heatmap', { token, query: { year, tz_offset_min: tzOffsetForDate(`${year}-01-01`) } });
export const resetJournalCapital = (token: Token, body: PartOf<'POST /journal/capital/reset', 'body'>) =>
  callService('POST /journal/capital/reset', { token, body });
/** The trades of a period as a CSV file. */
export const getJournalExport = (token: Token, period: string, date: DayText) =>
  withTimeLimit(EXPORT_LIMIT_MS, (signal) =>
    getOwnFile(servicePath('GET /journal/export') + buildQuery(periodQuery(period, date)), token, signal),
  );
export const getBroadcastBanner = (token: Token) => callService('GET /journal/broadcast-banner/active', { token });

/**
 * Notes have no id of their own here: the day in the path names the note, for reading and for
 * changing it.
 */
export const getJournalNote = (token: Token, date: DayText) =>
  callService('GET /journal/notes/{date}', { token, path: { date } });
export const updateJournalNote = (token: Token, date: DayText, body: PartOf<'PATCH /journal/notes/{date}', 'body'>) =>
  callService('PATCH /journal/notes/{date}', { token, path: { date }, body });

export const getTradeReview = (token: Token, id: string) =>
  callService('GET /journal/trade-review/{id}', { token, path: { id } });
export const updateTradeReview = (token: Token, id: string, body: PartOf<'PATCH /journal/trade-review/{id}', 'body'>) =>
  callService('PATCH /journal/trade-review/{id}', { token, path: { id }, body });

/**
 * False is passed on as a value here, not turned into undefined.
 */
export const listJournalTags = (token: Token, includeArchived = false) =>
  callService('GET /journal/tags', { token, query: { include_archived: includeArchived } });
export const createJournalTag = (token: Token, body: PartOf<'POST /journal/tags', 'body'>) =>
  callService('POST /journal/tags', { token, body });
