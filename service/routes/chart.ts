/*
 * Answers the chart routes for one caller, whose data is found through `world.of` with the
 * caller's id. The export gathers rows from the order book, the open orders and the journal into
 * one reply, while drawings and replay state are read from and saved to the caller's `charts`.
 */
import type { Routes } from '#service/http';
import { isoTime } from '#service/isoTime';
import type { World } from '#service/world/createWorld';
import { isCounted } from '#service/world/exchange/ClosedTrade';
import { journalTrade } from '#service/world/reports/journalTrade';

const PARTS = ['zones', 'positions', 'trades', 'indicators'];

export const chartRoutes = (world: World): Routes => ({
  'GET /chart/export': ({ caller, query }) => {
    const { account, journal, pendings } = world.of(caller.id);
    // A missing or empty `include` means all parts. Names must match exactly: `zones,trades` fills
    // those two lists and leaves `positions` as an empty array, not absent.
    const wanted = query.include ? query.include.split(',') : PARTS;
    const options = { offset: 0, isOneDay: false, labelsOf: journal.reviews.labelsOf };
    // Rows come as a function, so a part that was not asked for is never computed.
    const listed = (part: string, rows: () => readonly object[]) => (wanted.includes(part) ? rows() : []);
    return {
      exported_at: isoTime(account.now()),
      zones: listed('zones', pendings.list),
      positions: listed('positions', () => account.positions({})),
      closed_trades: listed('trades', () =>
        account.book
          .trades()
          .filter(isCounted)
          .map((trade) => journalTrade(trade, options)),
      ),
      // Only the client knows the indicators of a chart.
      indicator_config: {},
    };
  },

  'GET /chart/drawings': ({ caller, query }) => ({ drawings: world.of(caller.id).charts.drawings(query.symbol) }),
  'PUT /chart/drawings': ({ caller, query, body }) => {
    world.of(caller.id).charts.saveDrawings(query.symbol, body.drawings);
    return { saved: true };
  },

  'GET /replay/state': ({ caller }) => ({ state: world.of(caller.id).charts.replay() }),
  'PUT /replay/state': ({ caller, body }) => {
    world.of(caller.id).charts.saveReplay(body.state);
    return { saved: true };
  },
});
