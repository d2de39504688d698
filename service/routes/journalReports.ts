/*
 * Turns a user's closed trades into a log, a CSV export, a summary, a bot report and a heatmap.
 * The handlers for these call `asked` first, which finds the caller's world and works out the time
 * span and the offset from the query; they then pass its parts to a report function. The capital
 * reset is different: it changes the account and takes no period.
 */
import { toMs } from '#records/units';
import type { Routes } from '#service/http';
import { invalidQuery } from '#service/invalidValue';
import type { World } from '#service/world/createWorld';
import { isCounted } from '#service/world/exchange/ClosedTrade';
import { botsReport } from '#service/world/reports/botsReport';
import { journalCsv } from '#service/world/reports/journalCsv';
import { journalHeatmap } from '#service/world/reports/journalHeatmap';
import { readOffset } from '#service/world/reports/journalPeriod';
import { journalSummary, tradesWithin } from '#service/world/reports/journalSummary';
import { journalTrade } from '#service/world/reports/journalTrade';
import { askedSpan } from './askedSpan';

/**
 * The words accepted in the `account` parameter of the summary. The match is exact, so `Bot` is
 * refused.
 */
const FILTERS = ['all', 'bot', 'manual'] as const;

export function journalReportRoutes(world: World): Routes {
  /** Data for a user's reports on one period. */
  function asked(user: string, query: Parameters<typeof askedSpan>[0]) {
    const { account, journal } = world.of(user);
    const [span, offset] = [askedSpan(query, account), readOffset(query.tz_offset_min)];
    // `labelsOf` is handed on as a bare function, so it must keep working when it isn't called on
    // `reviews`.
    return { account, days: journal.days, span, offset, labelsOf: journal.reviews.labelsOf };
  }

  return {
    'GET /journal/log': ({ caller, query }) => {
      const { account, span, offset, labelsOf } = asked(caller.id, query);
      const options = { offset, isOneDay: query.period === 'daily', labelsOf };
      // Oldest first, as the client expects it.
      return {
        entries: tradesWithin(account, span)
          .filter(isCounted)
          .map((trade) => journalTrade(trade, options)),
      };
    },

    'GET /journal/export': ({ caller, query, response }) => {
      const { account, span, offset, labelsOf } = asked(caller.id, query);
      response.setHeader('Content-Type', 'text/csv; charset=utf-8');
      // The handler writes the response itself and returns nothing. It applies the same
      // `isCounted` filter as the log, so both hold the same trades for the same period.
      response.end(journalCsv(tradesWithin(account, span).filter(isCounted), offset, labelsOf));
    },

    'GET /journal/summary': ({ caller, query }) => {
      // Leaving the parameter out means `all`. An unknown word finds nothing and is refused before
      // the account is read.
      const filter = FILTERS.find((each) => each === (query.account ?? 'all'));
      if (!filter) throw invalidQuery('account', 'Must be all, bot or manual');
      const { account, days, span, offset, labelsOf } = asked(caller.id, query);
      const summary = journalSummary(account, { span, filter, offset, labelsOf });
      // The checklist belongs to a single day, so longer periods are answered without that field.
      if (query.period !== 'daily') return summary;
      // The offset is added before formatting because `toISOString` writes UTC. A day that starts
      // at 17:00 UTC for a user seven hours ahead becomes 00:00 of the next date, which is the key
      // of that day's notes.
      const day = new Date(toMs(span.from + offset)).toISOString().slice(0, 10);
      return { ...summary, pretrading_checklist: days.get(day).structured?.pretrading_checklist ?? [] };
    },

    'GET /journal/bots': ({ caller, query }) => {
      const { account, span, offset } = asked(caller.id, query);
      return botsReport(account, span, offset);
    },

    'POST /journal/capital/reset': ({ caller, body }) => {
      world.of(caller.id).account.capital.restart(body.exchange, body.slot);
      return {};
    },

    'GET /journal/heatmap': ({ caller, query: { year, tz_offset_min } }) => {
      // A yearly query is built here so that `asked` can be reused: the year 2024 becomes the date
      // 2024-01-01. A period sent by the client has no effect.
      const query = { period: 'yearly', date: `${year}-01-01`, tz_offset_min };
      const { account, span, offset, labelsOf } = asked(caller.id, query);
      return journalHeatmap(journalSummary(account, { span, filter: 'all', offset, labelsOf }));
    },
  };
}
