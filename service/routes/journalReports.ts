import { toMs } from '#records/units';
import type { Routes } from '#service/http';
import { invalidQuery } from '#service/invalidValue';
import type { World } from '#service/world/createWorld';
import { readOffset } from '#service/world/reports/journalPeriod';
import { journalSummary, tradesWithin } from '#service/world/reports/journalSummary';
import { journalTrade } from '#service/world/reports/journalTrade';
import { askedSpan } from './askedSpan';

const FILTERS = ['all', 'bot', 'manual'] as const;

export const journalReportRoutes = (world: World): Routes => ({
  'GET /journal/log': ({ caller, query }) => {
    const { account, journal } = world.of(caller.id);
    const { labelsOf } = journal.reviews;
    const options = { offset: readOffset(query.tz_offset_min), isOneDay: query.period === 'daily', labelsOf };
    // Oldest first, as the client expects it.
    return { entries: tradesWithin(account, askedSpan(query, account)).map((trade) => journalTrade(trade, options)) };
  },

  'GET /journal/summary': ({ caller, query }) => {
    const { account, journal } = world.of(caller.id);
    const filter = FILTERS.find((each) => each === (query.account ?? 'all'));
    if (!filter) throw invalidQuery('account', 'Must be all, bot or manual');
    const span = askedSpan(query, account);
    const offset = readOffset(query.tz_offset_min);
    const summary = journalSummary(account, { span, filter, offset, labelsOf: journal.reviews.labelsOf });
    if (query.period !== 'daily') return summary;
    const day = new Date(toMs(span.from + offset)).toISOString().slice(0, 10);
    return { ...summary, pretrading_checklist: journal.days.get(day).structured?.pretrading_checklist ?? [] };
  },
});
