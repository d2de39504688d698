import { DAY, HOUR } from '#base/durations';
import { signOf, toDecimalText, type UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { findPair } from '#service/prices/pairs';
import { randomFrom, seedOf } from '#service/prices/random';
import { attempt } from '#service/world/attempt';
import type { Account } from '#service/world/exchange/createAccount';
import type { Step } from './Step';
import { tradedBalance } from './tradedBalance';
import { momentBetween } from './wakingHours';

interface Wish {
  readonly symbol: string;
  readonly exchange: string;
  readonly isBot: boolean;
  /** Days in which the price doesn't reach the order, and the least distance that it keeps, as a fraction. */
  readonly days: number;
  readonly away: number;
}

function placeLimit(account: Account, foresight: Prices, wish: Wish, seed: number): string | null {
  const { symbol, exchange, isBot, days, away } = wish;
  const now = account.now();
  const pair = findPair(symbol, exchange);
  if (!pair) return null;
  const market = foresight.priceOf(pair, now);
  const hour = now - (now % HOUR);
  const { low, high } = foresight.between(pair, hour, hour + HOUR + days * DAY - 1);
  const direction = market - low < high - market ? 'long' : 'short';
  const side = signOf(direction);
  const price = (direction === 'long' ? low : high) * (1 - side * (away + 0.01 * randomFrom(seed, now)()));
  const distance = price * pair.dailyMove * 0.8;
  const text = (level: number) => toDecimalText(level, pair.priceDecimals);
  const balance = tradedBalance(account, account.walletFor(exchange, isBot ? 'AUTO' : 'MANUAL'));
  const { id } = account.place(
    {
      pair: symbol,
      exchange,
      direction,
      type: 'limit',
      qty: toDecimalText((balance * 0.008) / distance, pair.quantityDecimals),
      price: text(price),
      leverage: 5,
      sl_price: text(price - side * distance),
      tp_price: text(price + 2 * side * distance),
      tf: '4h',
      expire_hours: days * 24,
    },
    { source: isBot ? 'AUTO' : 'MANUAL', setup: 'Pullback' },
  );
  return id;
}

/** Keeps a limit at a price that the market doesn't reach, and replaces it every few days. */
export function keepLimit(symbol: string, exchange: string, foresight: Prices, at: UnixSeconds): Step {
  return {
    at,
    isBot: false,
    act(account) {
      const random = randomFrom(seedOf(symbol), account.now());
      const days = 3 + Math.floor(3 * random());
      const wish = { symbol, exchange, isBot: false, days, away: 0.005 };
      attempt(() => placeLimit(account, foresight, wish, seedOf(symbol)));
      const end = account.now() + days * DAY;
      return [keepLimit(symbol, exchange, foresight, momentBetween(end - 10 * HOUR, end - 60, random))];
    },
  };
}

/** Distance from the market at which the exchange rejects a limit, as a fraction. */
const TOO_FAR = 0.12;
const REFUSAL = { cause: 'harga', quote: 'Order price is out of the permissible range' };

/**
 * Lets the scanner place limits too far from the market. The exchange rejects each one, and after a day the scanner
 * gives it up.
 */
export function keepFailing(
  symbols: readonly string[],
  exchange: string,
  foresight: Prices,
  at: UnixSeconds,
  before: string | null = null,
): Step {
  return {
    at,
    isBot: false,
    act(account) {
      const random = randomFrom(seedOf('refused'), account.now());
      const symbol = symbols[Math.floor(random() * symbols.length)] ?? '';
      let id: string | null = null;
      attempt(() => {
        if (before) account.rejectOrder(before, { ...REFUSAL, tries: 5 }, true);
      });
      attempt(() => {
        id = placeLimit(account, foresight, { symbol, exchange, isBot: true, days: 1, away: TOO_FAR }, seedOf(symbol));
        if (id) account.rejectOrder(id, { ...REFUSAL, tries: 2 }, false);
      });
      const next = account.now() + Math.round((21 + 2.8 * random()) * HOUR);
      return [keepFailing(symbols, exchange, foresight, next, id)];
    },
  };
}
