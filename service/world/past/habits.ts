import { HOUR } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { randomFrom } from '#service/prices/random';
import { attempt } from '#service/world/attempt';
import { tradeElsewhere } from '#service/world/exchange/tradeElsewhere';
import { keepFailing, keepLimit } from './restingOrders';
import type { Step } from './Step';
import { type Habit, tradeBy } from './tradeBy';
import { momentBetween } from './wakingHours';

const BOT_PAIRS = ['BCHUSDT', 'AAVEUSDT', 'INJUSDT', 'HBARUSDT', 'NEARUSDT', 'APTUSDT', 'FILUSDT', 'ATOMUSDT'];

const swings: Habit = {
  name: 'swings',
  isBot: false,
  exchange: 'bybit',
  pairs: ['BTCUSDT', 'ETHUSDT', 'BNBUSDT', 'LINKUSDT', 'AVAXUSDT', 'DOGEUSDT', 'SUIUSDT'],
  timeframes: ['1h', '4h'],
  hours: [30, 168],
  reach: [1.2, 2.2],
  risk: [0.0063, 0.0117],
};
const quickTrades: Habit = {
  ...swings,
  name: 'quick',
  timeframes: ['15m', '1h'],
  hours: [0.1, 14],
  reach: [0.25, 0.5],
  risk: [0.0042, 0.0078],
  restHours: [48, 130],
};
/** The scanner has pairs of its own, because in one wallet a pair is traded by hand or by the scanner. */
const scanner: Habit = {
  name: 'scanner',
  isBot: true,
  exchange: 'bybit',
  pairs: BOT_PAIRS,
  timeframes: ['15m', '1h', '4h'],
  hours: [30, 192],
  reach: [1.2, 2.2],
  risk: [0.0042, 0.0078],
};
const elsewhere = { exchange: 'binance', hours: [72, 300], reach: [1.8, 3] } as const;

const HABITS: { readonly [user: string]: readonly Habit[] | undefined } = {
  trader: [
    swings,
    quickTrades,
    scanner,
    { ...swings, ...elsewhere, name: 'swings elsewhere' },
    { ...scanner, ...elsewhere, name: 'scanner elsewhere' },
  ],
  admin: [{ ...swings, name: 'admin', hours: [48, 240], reach: [1, 2] }],
  secure: [{ ...swings, name: 'secure', hours: [48, 240], reach: [1, 2] }],
};

/** Dollars that are deposited each month. */
const SAVINGS = 250;

/** Makes a deposit on the same day of each month. */
function save(at: UnixSeconds): Step {
  return {
    at,
    isBot: false,
    act({ book, now }) {
      const [wallet] = book.wallets();
      if (wallet) book.deposit(wallet, SAVINGS, now());
      const day = new Date(at * 1000);
      return [save(day.setUTCMonth(day.getUTCMonth() + 1) / 1000)];
    },
  };
}

/** Trades in the exchange's own application: ends the old trades there and makes new ones, every eight to ten days. */
function tradeElsewhereToo(foresight: Prices, at: UnixSeconds): Step {
  return {
    at,
    isBot: false,
    act(account) {
      for (const { id, type } of account.waiting()) if (type === 'trigger') account.cancelOrder(id);
      for (const { id, isOrphan } of account.book.positions()) if (isOrphan) account.closePosition(id);
      attempt(() => tradeElsewhere(account, foresight));
      const later = at + 8 * 24 * HOUR;
      return [tradeElsewhereToo(foresight, momentBetween(later, later + 40 * HOUR, randomFrom(at)))];
    },
  };
}

/** First decisions of a ready-made user; null for users who have not traded. */
export function firstSteps(user: string, foresight: Prices, start: UnixSeconds): readonly Step[] | null {
  const habits = HABITS[user];
  if (!habits) return null;
  const trades = habits.map((habit, index) => tradeBy(habit, foresight, start + (index + 1) * 1117));
  if (user !== 'trader') return trades;
  return [
    ...trades,
    keepLimit('SOLUSDT', 'bybit', foresight, start + 2 * HOUR + 771),
    keepLimit('BNBUSDT', 'bybit', foresight, start + 3 * HOUR + 1312),
    keepFailing(BOT_PAIRS, 'bybit', foresight, start + 5 * HOUR + 2429),
    tradeElsewhereToo(foresight, start + 7 * HOUR + 218),
    save(start + 24 * 24 * HOUR),
  ];
}
