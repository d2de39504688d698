/*
 * Checks the ready-made past of the trader through whole worlds that run on a clock set by the
 * test. The first tests start worlds at different moments and compare what they share, since a
 * past must not depend on when the service was started. The others look at one world: what it
 * holds at a start, whether its money adds up, and what the scanner does once the clock moves on.
 * Each test reads the account through `trader()` and stops the world before its final checks.
 */
import BigNumber from 'bignumber.js';
import { describe, expect, test, vi } from 'vitest';
import { toSeconds, type UnixMs } from '#records/units';
import { createDetector } from '#service/market/createDetector';
import { createNews } from '#service/news/createNews';
import { createPeople } from '#service/people/createPeople';
import { createPrices } from '#service/prices/createPrices';
import { createWorld } from '#service/world/createWorld';
import { isCounted, sumOf } from '#service/world/exchange/ClosedTrade';
import { unlabelled } from '#service/world/exchange/testAccount';
import { equityAt, equityHistory, equitySummary } from '#service/world/reports/equityReport';
import { journalSummary } from '#service/world/reports/journalSummary';
import { tradeRecord } from '#service/world/reports/journalTrade';

/**
 * In milliseconds, because the clock of these tests is; the `DAY` of the service counts seconds.
 */
const DAY = 24 * 3600_000;

/** Calculating a past takes long on a busy machine. */
vi.setConfig({ testTimeout: 60_000 });

/** Starts a world for the trader at a given moment. */
function startAt(moment: UnixMs) {
  // Prices and world share this variable as their clock, so `wait` moves both at once without real
  // time passing.
  let now = moment;
  const prices = createPrices(() => now);
  const world = createWorld({
    prices,
    people: createPeople(),
    detector: createDetector(prices),
    news: createNews(prices, () => 'http://client.test'),
    tell: () => {},
    sendPush: () => {},
    scans: true,
  });
  return {
    trader: () => world.of('trader'),
    wait(ms: number): void {
      now += ms;
    },
    stop: world.stop,
  };
}

// In each case the bots begin on the same day for both starts: 21 days before 6 or 7 January lies
// in December, and 21 days before 28 February or 1 March lies in February.
describe.each(['2026-01-06T20:10:00Z', '2026-02-28T16:58:21Z'])('a start at %s', (date) => {
  const moment = Date.parse(date);

  /** Everything that had happened until `moment`, for a service that was started at `start`. */
  function historyOf(start: UnixMs) {
    const { trader, stop } = startAt(start);
    const { account, inbox, history, alerts } = trader();
    // Stopping before the checks means that a failed expectation can't leave the world running.
    stop();
    const until = toSeconds(moment);
    /** Only the last 15 days are compared, because alerts are only kept for some weeks. */
    const hasCome = (time: string) => moment - 15 * DAY < Date.parse(time) && Date.parse(time) <= moment;
    const wallets = account.wallets();
    // Each list is cut off at `moment` or earlier, because the later start has already lived
    // beyond it.
    return {
      trades: account.book
        .trades()
        .filter(({ closedAt }) => closedAt <= until)
        .map((trade) => tradeRecord(trade)),
      equity: Array.from({ length: 90 }, (_, i) => equityAt(account, wallets, until - i * 86_399).toNumber()),
      orders: account
        .state()
        .orders.filter(({ placedAt }) => placedAt <= until)
        .map(({ id, placedAt, price }) => [id, placedAt, price?.toNumber()]),
      refusals: account
        .state()
        .orders.filter(({ placedAt, rejection }) => rejection?.tries === 5 && placedAt < until - 86_400)
        .map(({ id, rejection }) => [id, rejection]),
      notices: inbox
        .items()
        .filter(({ created_at }) => hasCome(created_at))
        .map(({ read_at: _, ...notice }) => notice),
      hits: history.list(500).filter(({ fired_at }) => hasCome(fired_at)),
      alerts: alerts
        .list()
        .filter(({ created_at }) => hasCome(created_at))
        .map(({ id }) => id),
    };
  }

  // Ten minutes later is still the same UTC day, so both starts use one name in the cache of
  // pasts. A day later has another name.
  test.each([10 * 60_000, DAY])('has the same past as one that comes %d ms later', (later) => {
    // The later start comes first, because the earlier one can't use what was cached for it.
    const [second, first] = [historyOf(moment + later), historyOf(moment)];
    // Two empty histories would be equal too, so these minimums keep the comparison meaningful.
    expect(first.trades.length).toBeGreaterThan(60);
    expect(first.refusals.length).toBeGreaterThan(60);
    expect(second).toEqual(first);
  });
});

test('trades that came from orders do not depend on when the bots began', () => {
  // The two starts lie on either side of a change of month for the bots: 21 days before 21 March
  // is 28 February, so they begin in February, but 21 days before 23 March is 2 March, so they
  // begin in March.
  const moment = Date.UTC(2026, 2, 21, 9);
  const [first, second] = [moment, moment + 2 * DAY].map((now) => {
    const { trader, stop } = startAt(now);
    const { account } = trader();
    stop();
    const trades = account.book.trades().filter((trade) => isCounted(trade) && trade.closedAt < toSeconds(moment));
    return {
      begun: account.bots.all().map(({ createdAt }) => createdAt),
      trades: trades.map(({ id, quantity, pnl }) => [id, quantity, pnl]),
    };
  });
  // Without this difference the next check would prove nothing.
  expect(second?.begun).not.toEqual(first?.begun);
  // Ids are compared as well, so bots that begin at another time must not shift the ids of these
  // trades.
  expect(second?.trades).toEqual(first?.trades);
});

// The first moment is ten seconds into a new year, when the past has just moved to a new 1 October
// and is at its shortest, about 92 days.
test.each(['2026-01-01T00:00:10Z', '2026-01-18T09:30:00Z', '2026-03-14T21:10:33Z'])(
  'at %s the trader has positions, waiting orders and bots',
  (date) => {
    const { trader, stop } = startAt(Date.parse(date));
    const { account, paperLab } = trader();
    stop();
    const held = account.positions({ exchange: 'bybit' }).filter(({ orphan }) => !orphan);
    expect(held.length).toBeGreaterThanOrEqual(2);
    // Equal sets mean that both sources occur and no third one does.
    expect(new Set(held.map(({ source }) => source))).toEqual(new Set(['AUTO', 'MANUAL']));
    expect(account.positions({ exchange: 'binance' }).length).toBeGreaterThanOrEqual(2);
    // The array must match in length too, so there is exactly one orphan, with neither stop nor
    // targets.
    expect(account.positions({}).filter(({ orphan }) => orphan)).toMatchObject([{ sl_price: null, tps: [] }]);
    const waiting = account.orders({ status: 'pending' }, 10).data;
    expect(waiting.map(({ type }) => type).sort()).toEqual(['limit', 'limit', 'limit', 'trigger']);
    expect(account.givenUpLimits(48)).not.toEqual([]);

    const bots = account.bots.all();
    expect(bots.map(({ kind }) => kind).sort()).toEqual(['dca', 'dca', 'grid', 'grid']);
    // Just one bot has halted: the holding one, whose drawdown limit was picked to be reached
    // within 18 days of its deployment.
    expect(bots.flatMap(({ haltedBy }) => haltedBy?.reason ?? [])).toEqual(['rcb_max_dd']);
    expect(paperLab.history()).toMatchObject([{ sumber: 'aktif', start_equity: 1000 }]);
  },
);

test('every cent of the whole past is accounted for', () => {
  const { trader, stop } = startAt(Date.UTC(2026, 1, 20, 5, 11, 3));
  const { account } = trader();
  stop();
  const { book } = account;
  const trades = book.trades();
  for (const wallet of account.wallets()) {
    const own = trades.filter(({ position }) => position.wallet === wallet);
    const earned = sumOf(own.map(({ pnl }) => pnl));
    expect(own.length).toBeGreaterThan(5);
    // Compared as text with two decimals, so a wallet may not be off by a single cent.
    expect(book.balanceOf(wallet).toFixed(2)).toBe(book.depositsOf(wallet).plus(earned).toFixed(2));
  }
  // Trades of bots are left out, because they include fractions of a cent from the trade before.
  for (const trade of trades.filter(isCounted)) {
    const { entry, exit, qty, side, pnl, pnl_fee, pnl_funding } = tradeRecord(trade);
    // A SELL of 2 from 100 to 90 gives (90 - 100) * 2 * -1 = 20. Fee and funding carry their own
    // sign: with -0.10 and 0.02, `pnl` should be 19.92.
    const moved = (Number(exit) - entry) * qty * (side === 'BUY' ? 1 : -1);
    // Leaves room for half a cent of rounding and a little floating-point error.
    expect(Math.abs(pnl - moved - Number(pnl_fee) - Number(pnl_funding))).toBeLessThan(0.0051);
  }

  const span = { from: 0, to: account.now() + 1 };
  const { pnl_usd, capital_total_all: capital } = journalSummary(account, {
    span,
    filter: 'all',
    offset: 0,
    labelsOf: unlabelled,
  });
  const { equity_usd, per_exchange, per_exchange_slot } = equitySummary(account);
  // Equity less balance is the result of what is still open. Added to that of the closed trades,
  // it must give `real_pnl`.
  const open = sumOf(account.wallets().map((each) => book.equityOf(each, account.now()).minus(book.balanceOf(each))));
  expect(capital?.equity_now).toBe(Number(equity_usd));
  expect(capital?.real_pnl).toBeCloseTo(open.plus(pnl_usd).toNumber(), 6);
  expect(equityHistory(account, span, false).points.at(-1)).toBe(Number(equity_usd));
  expect(sumOf(Object.values(per_exchange).map((each) => new BigNumber(each))).toFixed()).toBe(equity_usd);
  // The order of the keys counts here, not just their presence.
  expect(Object.keys(per_exchange_slot.binance ?? {})).toEqual(['manual', 'bot']);
});

test('two weeks later only the scanner has traded, on its own pairs, with the user’s risk and no big loss', () => {
  const moment = Date.UTC(2026, 0, 15, 13, 5, 44);
  const { trader, wait, stop } = startAt(moment);
  const before = Number(equitySummary(trader().account).equity_usd);
  // Collected before the clock moves, so it holds the pairs of the past only.
  const byHand = new Set(
    trader()
      .account.state()
      .orders.flatMap(({ source, pair }) => (source === 'MANUAL' ? pair.symbol : [])),
  );
  wait(14 * DAY);
  const { account } = trader();
  stop();
  const fresh = account.state().orders.filter(({ placedAt }) => placedAt > toSeconds(moment));
  // With no new orders the loop below would pass without checking anything.
  expect(fresh.length).toBeGreaterThan(0);
  for (const { source, pair, wallet, quantity, fillPrice, stop, placedAt } of fresh) {
    expect(source).toBe('AUTO');
    expect(byHand).not.toContain(pair.symbol);
    // Here `stop` is the order's stop price, not the function above. A quantity of 10 filled at 50
    // with its stop at 48 can lose 20, which is 0.02 of a balance of 1000. An order without a stop
    // counts as 0 and fails.
    const loss = quantity.times(stop?.minus(fillPrice ?? 0).abs() ?? 0);
    // The balance is that of the moment of the order, since later results change it. Two digits
    // accept a difference below 0.005, so roughly 1.5% to 2.5%.
    expect(loss.div(account.book.balanceOf(wallet, placedAt)).toNumber()).toBeCloseTo(0.02, 2);
  }
  expect(account.positions({ source: 'AUTO' })).not.toEqual([]);
  expect(Number(equitySummary(account).equity_usd) / before).toBeGreaterThan(0.9);
});
