import type { Routes } from '#service/http';
import { invalidQuery } from '#service/invalidValue';
import type { World } from '#service/world/createWorld';
import { readOffset } from '#service/world/reports/journalPeriod';
import { journalSummary, tradesWithin } from '#service/world/reports/journalSummary';
import { journalTrade } from '#service/world/reports/journalTrade';
import { askedSpan } from './askedSpan';

const FILTERS = ['all', 'bot', 'manual'] as const;

export const journalRoutes = (world: World): Routes => ({
  'GET /journal/log': ({ caller, query }) => {
    const { account } = world.of(caller.id);
    const span = askedSpan(query, account);
    const offset = readOffset(query.tz_offset_min);
    // Oldest first, as the client expects it.
    const trades = tradesWithin(account, span);
    return { entries: trades.map((trade) => journalTrade(trade, offset, query.period === 'daily')) };
  },

  'GET /journal/summary': ({ caller, query }) => {
    const { account } = world.of(caller.id);
    const filter = FILTERS.find((each) => each === (query.account ?? 'all'));
    if (!filter) throw invalidQuery('account', 'Must be all, bot or manual');
    const span = askedSpan(query, account);
    return journalSummary(account, { span, filter, offset: readOffset(query.tz_offset_min) });
  },
});
