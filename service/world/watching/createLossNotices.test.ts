/*
 * Trades on a test account whose price and clock are moved by hand, and checks which loss notices
 * go out and for what time. Each test acts through `startTrading` and then calls `newlyTold`,
 * which advances the notices to the present and empties the list, so each expectation covers just
 * what came since the last one.
 */
import { expect, test } from 'vitest';
import { DAY, HOUR, MINUTE } from '#base/durations';
import type { RiskOverrides } from '#records/risk';
import { pairNamed } from '#service/prices/pairs';
import { marketOrder, testAccount } from '#service/world/exchange/testAccount';
import { createLossNotices } from './createLossNotices';

const BTC = pairNamed('BTCUSDT');

/** An account of 10,000 USDT that has just bought a bitcoin's tenth at 100,000 USDT. */
function startTrading(risk: RiskOverrides) {
  let limits = risk;
  const { account, prices, leap, wait } = testAccount();
  const told: string[] = [];
  const notices = createLossNotices({
    account,
    limits: () => ({ risk: limits, offset: () => 0 }),
    // The number is the notice's time relative to now: 0 for the present, negative for a moment
    // found afterwards.
    notify: ({ event_key }, at) => told.push(`${event_key} ${at - prices.now()}`),
    since: prices.now(),
  });
  const buy = () => account.place({ ...marketOrder, leverage: 2 });
  prices.setPrice(BTC, 100_000);
  buy();
  return {
    buy,
    wait,
    setLimit(limit: RiskOverrides) {
      limits = limit;
    },
    /** Looks at every quarter of the last hours, like the report of a day. */
    lookBack(hours: number) {
      const quarters = Array.from({ length: 4 * hours }, (_, quarter) => prices.now() - quarter * 15 * MINUTE);
      account.book.standings.lookBack(quarters);
    },
    leap: (price: number) => leap(BTC, price),
    sell: () => account.closePosition(account.positions({})[0]?.id ?? ''),
    newlyTold() {
      notices.advance(prices.now());
      return told.splice(0);
    },
  };
}

test.each([{ journal_dd_threshold_pct: 4 }, { journal_dd_threshold_usd: 400 }])(
  'a drawdown is told once, and again only after a new peak: %o',
  (risk) => {
    const { leap, sell, newlyTold } = startTrading(risk);
    const after = (price: number) => {
      leap(price);
      return newlyTold();
    };
    // A tenth of a bitcoin loses 300 USDT at 97,000, which is under the limit, and 500 at 95,000.
    // The 600 at 94,000 still count from the same peak, so nothing is told.
    expect([97_000, 95_000, 100_000, 94_000, 108_000].map(after)).toEqual([[], ['drawdown 0'], [], [], []]);
    // The peak is now a profit of 800, so a fall of 700 from 10,800 is about 6.5%.
    expect(after(101_000)).toEqual(['drawdown 0']);
    sell();
    expect(newlyTold()).toEqual([]);
  },
);

test('a drawdown is told again after its limit was raised, but not after it was lowered or the journal was read', () => {
  const { leap, wait, setLimit, lookBack, newlyTold } = startTrading({ journal_dd_threshold_pct: 4 });
  wait(12 * HOUR);
  leap(94_000);
  expect(newlyTold()).toEqual(['drawdown 0']);
  lookBack(12);
  expect(newlyTold()).toEqual([]);
  setLimit({ journal_dd_threshold_pct: 3 });
  expect(newlyTold()).toEqual([]);
  // The fall of 6% is below the raised limit. Only the 10% at 90,000 reach it, and they are news
  // because 8 is more than the 4 told before.
  setLimit({ journal_dd_threshold_pct: 8 });
  expect(newlyTold()).toEqual([]);
  leap(90_000);
  expect(newlyTold()).toEqual(['drawdown 0']);
});

test('the daily loss limit is told once a day, unless it was raised, also when nobody has looked since', () => {
  const { buy, leap, sell, wait, setLimit, newlyTold } = startTrading({ safety_daily_loss_pct: 5 });
  leap(94_000);
  expect(newlyTold()).toEqual([]);
  sell();
  expect(newlyTold()).toEqual(['daily_loss 0']);
  buy();
  sell();
  expect(newlyTold()).toEqual([]);
  setLimit({ safety_daily_loss_pct: 8 });
  buy();
  leap(91_000);
  sell();
  expect(newlyTold()).toEqual(['daily_loss 0']);
  wait(DAY);
  leap(100_000);
  buy();
  leap(91_000);
  sell();
  wait(2 * DAY);
  // The loss was closed two days ago, so the notice carries that time and not the time of the
  // check.
  expect(newlyTold()).toEqual([`daily_loss ${-2 * DAY}`]);
});
