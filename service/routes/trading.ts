/*
 * Translates trading requests into calls on the account of the caller, found through
 * `world.of(caller.id)`, and shapes the answers. Most handlers just pass values on; what the
 * account refuses by throwing reaches the client before a success answer is built. The calculation
 * of a stop is the exception: it needs no account, just the body and the current prices.
 */
import BigNumber from 'bignumber.js';
import { signOf } from '#records/units';
import type { Routes } from '#service/http';
import { stopRange } from '#service/market/stopRange';
import type { Prices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { readAmount } from '#service/readAmount';
import { readChoice } from '#service/readText';
import type { World } from '#service/world/createWorld';
import { decimalText } from '#service/world/decimalText';
import { readLimit, readWhole } from './queryValues';

const MOST_ORDERS = 100;

export const tradingRoutes = (world: World, prices: Prices): Routes => ({
  'GET /positions': ({ caller, query }) => world.of(caller.id).account.positions(query),

  'POST /positions/{id}/close': ({ caller, path }) => {
    world.of(caller.id).account.closePosition(path.id);
    return { closed: true };
  },

  'POST /positions/{id}/close-partial': ({ caller, path, body }) => {
    world.of(caller.id).account.closePart(path.id, body.qty);
    return { closed: true };
  },

  'POST /positions/{id}/move-be': ({ caller, path }) => world.of(caller.id).account.moveToBreakEven(path.id),

  'PATCH /positions/{id}/sl-tp': ({ caller, path, body }) => world.of(caller.id).account.changeExits(path.id, body),

  'GET /orders': ({ caller, query }) =>
    world.of(caller.id).account.orders(query, readLimit(query.limit, MOST_ORDERS), query.cursor),

  'GET /orders/rejected-limits': ({ caller, query }) => ({
    data: world.of(caller.id).account.givenUpLimits(readWhole('hours', query.hours) ?? 48),
  }),

  'DELETE /orders/{id}': ({ caller, path }) => {
    // Picks out two fields, so the rest of the cancelled order does not become part of the answer.
    const { id, status } = world.of(caller.id).account.cancelOrder(path.id);
    return { id, status };
  },

  'POST /trade/place': ({ caller, body }) => {
    world.of(caller.id).account.place(body);
    return {};
  },

  'POST /trade/preview': ({ caller, body }) => world.of(caller.id).account.preview(body),

  'POST /trade/compute-sl': ({ body }) => {
    const pair = pairNamed(String(body.pair), body.exchange);
    const entry = readAmount('entry_price', body.entry_price);
    const multiplier = readAmount('atr_multiplier', body.atr_multiplier);
    // The stop below is calculated from this unrounded range; rounding happens once, in the
    // answer.
    const atr = new BigNumber(stopRange(prices, pair));
    const direction = readChoice('direction', body.direction, ['long', 'short']);
    // The sign puts the stop on the losing side of the entry. With entry 41, range 2 and
    // multiplier 1.5, a sign of 1 gives 38 and a sign of -1 gives 44. A wide range on a cheap coin
    // could lead below zero, so the answer is cut off at 0.
    const stop = entry.minus(atr.times(multiplier).times(signOf(direction)));
    return {
      atr: decimalText(atr.dp(pair.priceDecimals + 2)),
      suggested_sl: decimalText(BigNumber.max(stop, 0).dp(pair.priceDecimals)),
    };
  },
});
