/*
 * Serves the equity and profit reports of a caller. Each handler passes the caller's account to a
 * report function; the history also needs a time span, and today's profit a time zone.
 */
import type { Routes } from '#service/http';
import type { People } from '#service/people/createPeople';
import type { World } from '#service/world/createWorld';
import { decimalText } from '#service/world/decimalText';
import { equityHistory, equitySummary, realisedToday, upnlHistory } from '#service/world/reports/equityReport';
import { zoneOffset } from '#service/world/zoneOffset';
import { askedSpan } from './askedSpan';

export const equityRoutes = (world: World, people: People): Routes => ({
  'GET /profile/equity-summary': ({ caller }) => equitySummary(world.of(caller.id).account),

  'GET /profile/equity-history': ({ caller, query }) => {
    const { account } = world.of(caller.id);
    const span = askedSpan(query, account);
    // Only the exact text `true` turns the adjustment on; `1` or a missing value leaves it off.
    return equityHistory(account, span, query.adjust_flow === 'true');
  },

  'GET /profile/upnl-history': ({ caller }) => upnlHistory(world.of(caller.id).account),

  'GET /pnl/today': ({ caller }) => {
    const { account } = world.of(caller.id);
    // The offset is taken for the account's present time, because daylight saving can change it
    // within a year.
    const offset = zoneOffset(people.get(caller.id).preferences.timezone, account.now());
    return { realized_usd: decimalText(realisedToday(account, offset)) };
  },
});
