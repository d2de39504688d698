import { listDcaBotEvents, listDcaFills } from '#core/api/dcaBots';
import { getGridAggregateCapital, listGridBotEvents } from '#core/api/gridBots';
import { defineQuery } from '#core/query/defineQuery';

/** All events of a bot, newest first. */
export const botEventsQuery = (kind: 'grid' | 'dca', id: string) =>
  defineQuery({
    key: ['strategies', kind, id, 'events'],
    fetch: (token) => (kind === 'grid' ? listGridBotEvents : listDcaBotEvents)(id, token),
  });

/** Trades of a grid, newest first. */
export const gridFillsQuery = (id: string | null) =>
  defineQuery({
    key: ['strategies', 'grid', id, 'fills'],
    fetch: id === null ? null : (token) => listGridBotEvents(id, token, { events: 'level_order_filled', limit: 5000 }),
  });

/** Purchases of a DCA bot, oldest first. */
export const dcaFillsQuery = (id: string | null) =>
  defineQuery({
    key: ['strategies', 'dca', id, 'fills'],
    fetch: id === null ? null : (token) => listDcaFills(id, token),
  });

/** Events with which the bot's deals have ended. */
export const dcaExitsQuery = (id: string | null) =>
  defineQuery({
    key: ['strategies', 'dca', id, 'exits'],
    fetch:
      id === null
        ? null
        : (token) => listDcaBotEvents(id, token, { events: 'dca_exit_fill,position_closed', limit: 1000 }),
  });

/** Share of an exchange's balance that all grids there use. */
export const gridCapitalQuery = (exchange: string | null) =>
  defineQuery({
    key: ['strategies', 'grid', 'aggregate-capital', exchange],
    fetch: exchange === null ? null : (token) => getGridAggregateCapital(exchange, token),
    staleTime: 30_000,
  });
