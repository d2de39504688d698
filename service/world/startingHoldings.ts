/*
 * Puts together two open positions and three orders for an account to start with. Each position
 * takes its entry from the price at its opening time, and its stop and target from the price range
 * since then. A filled market order is then derived from each position, so the two agree on
 * quantity, entry and time. The third order is a limit bid that is still pending.
 */
import { randomUUID } from 'node:crypto';
import BigNumber from 'bignumber.js';
import type { Order } from '#records/trading';
import { toMs } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import type { Holdings } from './createAccount';
import { decimalText } from './decimalText';
import type { OpenPosition } from './OpenPosition';

/**
 * Counted in seconds like the times from prices, so toMs has to come before any Date is made.
 */
const HOUR = 3600;

/** What the ready-made trader did in the last days, at the prices that the market really had then. */
export function startingHoldings(prices: Prices): Holdings {
  const short = openedAgo(prices, 9 * HOUR, {
    pair: pairNamed('ETHUSDT'),
    source: 'AUTO',
    direction: 'short',
    quantity: new BigNumber(4.25),
    leverage: 5,
  });
  const long = openedAgo(prices, 31 * HOUR, {
    pair: pairNamed('BTCUSDT'),
    source: 'MANUAL',
    direction: 'long',
    quantity: new BigNumber(0.12),
    leverage: 10,
  });
  return { positions: [short, long], orders: [restingBid(prices), orderBehind(short), orderBehind(long)] };
}

/**
 * Rounds to the decimals that the pair's prices have; with 2 decimals, 94.527 becomes 94.53.
 */
const onStep = (pair: Pair, price: number) => new BigNumber(price).dp(pair.priceDecimals);

type Deal = Pick<OpenPosition, 'pair' | 'source' | 'direction' | 'quantity' | 'leverage'>;

function openedAgo(prices: Prices, seconds: number, deal: Deal): OpenPosition {
  const time = prices.now() - seconds;
  const entry = prices.priceOf(deal.pair, time);
  const since = prices.between(deal.pair, time, prices.now());
  // Stop and target lie where the price has not been since, or the position would be gone.
  const below = onStep(deal.pair, Math.min(since.low * 0.995, entry * 0.97));
  // A long takes the lower level as its stop and the upper one as its target, a short the reverse.
  // With an entry of 100 and a range since then of 95 to 102, the lower level is min(94.525, 97) =
  // 94.525 and the upper one is max(102.51, 103) = 103, before rounding.
  const above = onStep(deal.pair, Math.max(since.high * 1.005, entry * 1.03));
  return {
    ...deal,
    id: randomUUID(),
    exchange: 'bybit',
    entry: new BigNumber(entry),
    stop: deal.direction === 'long' ? below : above,
    targets: [deal.direction === 'long' ? above : below],
    openedAt: toMs(time),
  };
}

/** The market order that opened a position. */
function orderBehind({ pair, exchange, source, direction, quantity, entry, openedAt }: OpenPosition): Order {
  return {
    id: randomUUID(),
    pair: pair.symbol,
    exchange,
    type: 'market',
    direction,
    source,
    qty: decimalText(quantity),
    price: null,
    sl: null,
    tp1: null,
    tp2: null,
    tp3: null,
    tps: [],
    status: 'filled',
    fill_qty: decimalText(quantity),
    avg_fill_price: decimalText(entry),
    created_at: new Date(openedAt).toISOString(),
    expires_at: null,
  };
}

function restingBid(prices: Prices): Order {
  const pair = pairNamed('SOLUSDT');
  const placed = prices.now() - 2 * HOUR;
  // Asked for without the time of placing, unlike the entries of the positions. If the price is
  // 100, the bid is 94, its target 99.64 and its stop 91.18.
  const price = prices.priceOf(pair) * 0.94;
  const target = decimalText(onStep(pair, price * 1.06));
  return {
    id: randomUUID(),
    pair: pair.symbol,
    exchange: 'bybit',
    type: 'limit',
    direction: 'long',
    source: 'MANUAL',
    qty: '35',
    price: decimalText(onStep(pair, price)),
    sl: decimalText(onStep(pair, price * 0.97)),
    tp1: target,
    tp2: null,
    tp3: null,
    tps: [target],
    status: 'pending',
    fill_qty: '0',
    avg_fill_price: null,
    created_at: new Date(toMs(placed)).toISOString(),
    expires_at: new Date(toMs(placed + 72 * HOUR)).toISOString(),
    exchange_resting: true,
  };
}
