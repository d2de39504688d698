/*
 * Measures how smoothly the lists of open orders and past trades scroll. The test has the service
 * answer with made-up orders and trades, opens the trade tab, and hands the scroll box of each
 * list to `scrollThrough`, which does the timing and printing. The answers are set before the
 * sign-in, so that the page finds them on its first request.
 */
import type { Order } from '#records/trading';
import { COINS } from '#service/prices/coins';
import { expect, signIn, test } from '#tests/fixtures';
import { scrollThrough } from './scrollThrough';

const ORDERS = 100;
const TRADES = 500;

const orders = COINS.slice(0, ORDERS).map(([base, , price], at): Order => {
  // Rounds to six significant digits, and `Number` then drops trailing zeros: 65000 at a share of
  // 1.001 becomes `65065`, not `65065.0`.
  const text = (share: number) => `${Number((Number(price) * share).toPrecision(6))}` as const;
  return {
    id: `order-${at}`,
    pair: `${base}USDT`,
    exchange: 'bybit',
    type: 'limit',
    direction: at % 2 ? 'short' : 'long',
    source: at % 3 ? 'MANUAL' : 'AUTO',
    qty: '12.5',
    price: text(1 + at / 1000),
    sl: text(0.9),
    tp1: text(1.1),
    tp2: null,
    tp3: null,
    tps: [text(1.1), text(1.2)],
    status: 'pending',
    fill_qty: '0',
    avg_fill_price: null,
    created_at: '2026-05-14T07:00:00Z',
    expires_at: '2026-05-16T07:00:00Z',
    bot_managed: true,
    exchange_resting: true,
  };
});

test(`scrolling ${ORDERS} orders and the trades of a year while prices change`, async ({ page, service }) => {
  const answer = (path: string, body: object) =>
    service.control({ do: 'answer', method: 'GET', path, times: 1000, status: 200, body });
  await answer('/orders', { data: orders, cursor_next: null });
  // Trades borrow their pairs from the orders in turn, so trade 100 has the pair of order 0 again.
  const trades = Array.from({ length: TRADES }, (_, at) => ({
    id: `trade-${at}`,
    time: '05-13 16:54',
    pair: orders[at % ORDERS]?.pair,
    side: at % 2 ? 'SELL' : 'BUY',
    source: at % 3 ? 'MANUAL' : 'AUTO',
    exchange: at % 5 ? 'bybit' : 'okx',
    entry: 100,
    exit: 101,
    pnl: at - 900,
    rr: 1.5,
    r_multiple: 0.4,
    outcome: at > 900 ? 'win' : 'loss',
    qty: 1,
    duration_min: at,
    close_reason: 'TP_HIT',
  }));
  await answer('/journal/log', { entries: trades });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=BTCUSDT');
  const card = page.getByRole('region', { name: 'Positions and orders' });
  for (const [name, count] of [
    ['Open orders', ORDERS],
    ['History', TRADES],
  ] as const) {
    const tab = card.getByRole('tab', { name });
    await tab.click();
    // The count in the tab shows that the list has arrived. It also needs `COINS` to hold at least
    // 100 entries, since `slice` returns fewer without complaint.
    await expect(tab).toContainText(String(count), { timeout: 20_000 });
    await page.waitForTimeout(3000);
    await scrollThrough(page, card.locator('.tbl-frame > .scroll'), `${count} rows of “${name}”`);
  }
});
