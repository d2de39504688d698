/*
 * Connects the DCA bot routes to the caller's account. `botBuilder` deploys and edits bots,
 * `botCare` finds a bot by kind and id or acts on a group, and handlers shared with the grid bots
 * cover removal, pausing and the like. Lists and least orders also need `prices`, since they are
 * worked out from the price of a pair.
 */
import type { Routes } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { readChoice } from '#service/readText';
import { dcaFills } from '#service/world/bots/botEvents';
import { dcaActivity } from '#service/world/bots/dcaActivity';
import { dcaRecord } from '#service/world/bots/dcaRecord';
import { leastMargin } from '#service/world/bots/leastOrder';
import { dcaPortfolio } from '#service/world/bots/portfolio';
import type { World } from '#service/world/createWorld';
import { askedSpan } from './askedSpan';
import { botLife } from './botLife';
import { readMultiple } from './queryValues';

const DIRECTIONS = ['long', 'short'] as const;

export function dcaBotRoutes(world: World, prices: Prices): Routes {
  // Made once when the routes are built, not per request; the kind given here ties the shared
  // handlers to DCA bots.
  const life = botLife(world, 'dca');

  return {
    'GET /dca': ({ caller }) => {
      const { bots } = world.of(caller.id).account;
      // One collection holds the bots of several kinds, so grid bots must be left out before
      // `dcaRecord` sees them.
      const own = bots.all().filter((bot) => bot.kind === 'dca');
      return { items: own.map((bot) => dcaRecord(bot, bots, prices.priceOf(bot.pair))) };
    },

    'GET /dca/activity-summary': ({ caller, query }) => {
      const { account } = world.of(caller.id);
      // `period` stands after the spread and so wins over one in the query: `?period=daily` still
      // gives the weekly and monthly figures. The other query fields pass through.
      const activityOf = (period: string) => dcaActivity(account.bots, askedSpan({ ...query, period }, account));
      return { week: activityOf('weekly'), month: activityOf('monthly') };
    },

    'POST /dca/deploy': ({ caller, body }) => ({ id: world.of(caller.id).botBuilder.deployDca(body).id }),

    'PATCH /dca/{id}': ({ caller, path, body }) => {
      const { botBuilder, botCare } = world.of(caller.id);
      return { leverage_applies_next_deal: botBuilder.editDca(botCare.known('dca', path.id), body) };
    },

    'DELETE /dca/{id}': life.remove,
    'PATCH /dca/{id}/activate': life.activate,
    'PATCH /dca/{id}/pause': life.pause,
    'PATCH /dca/{id}/resume': life.resume,
    'PATCH /dca/{id}/stop': life.stop,
    'PATCH /dca/{id}/stop-close': life.stopAndClose,
    'GET /dca/{id}/events': life.events,

    'GET /dca/{id}/fills': ({ caller, path }) => {
      const { botCare, account } = world.of(caller.id);
      // The log is read by the id of the bot that `known` returns, so the lookup by kind comes
      // before any reading.
      return { items: dcaFills(account.bots.log(botCare.known('dca', path.id).id)) };
    },

    'POST /dca/{id}/manual-buy': ({ caller, path }) => {
      const { botCare, account } = world.of(caller.id);
      // The reply passes on what `buyNow` returns, so a client learns from `executed` how the
      // request went.
      return { executed: account.bots.buyNow(botCare.known('dca', path.id).id) };
    },

    'GET /dca/group/count': ({ caller, query }) =>
      world
        .of(caller.id)
        .botCare.countGroup(
          readChoice('for_action', query.for_action, ['pause', 'resume']),
          readChoice('direction', query.direction, DIRECTIONS),
        ),
    'POST /dca/group/pause': ({ caller, body }) => world.of(caller.id).botCare.actOnGroup('pause', body),
    'POST /dca/group/resume': ({ caller, body }) => world.of(caller.id).botCare.actOnGroup('resume', body),

    'GET /dca/portfolio-check': ({ caller, query }) => dcaPortfolio(world.of(caller.id).account, query.exchange),

    'GET /dca/min-buy': ({ query }) => {
      const pair = pairNamed(query.pair, query.exchange);
      // Leverage never drops below 1: a missing value counts as 1, 0.5 is raised to 1, and 5 stays
      // 5.
      const leverage = Math.max(readMultiple('leverage', query.leverage) ?? 1, 1);
      return { min_buy_usd: leastMargin(pair, prices.priceOf(pair), leverage) };
    },
  };
}
