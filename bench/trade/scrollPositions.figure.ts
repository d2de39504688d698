/*
 * Measures how smoothly a long list of positions scrolls. One position is made for each of the
 * first coins, the service is told to answer with them before the page opens, and `scrollThrough`
 * times the scrolling once the list is visible.
 */
import type { Position } from '#records/trading';
import { COINS } from '#service/prices/coins';
import { expect, signIn, test } from '#tests/fixtures';
import { scrollThrough } from './scrollThrough';

const POSITIONS = 200;

const positions = COINS.slice(0, POSITIONS).map(([base, , price], at): Position => {
  const entry = Number(price);
  // Rounding hides the noise of binary fractions: 200 × 1.1 is 220.00000000000003 but becomes
  // `220`. A short from 200 thus has its stop at 220 and its targets at 180 and 160.
  const text = (share: number) => `${Number((entry * share).toPrecision(6))}` as const;
  return {
    id: `position-${at}`,
    pair: `${base}USDT`,
    exchange: 'bybit',
    source: at % 3 ? 'MANUAL' : 'AUTO',
    direction: at % 2 ? 'short' : 'long',
    qty: '12.5',
    entry_price: text(1),
    mark_price: text(1.01),
    liq_price: text(0.5),
    sl_price: text(at % 2 ? 1.1 : 0.9),
    tp_price: null,
    tps: [text(at % 2 ? 0.9 : 1.1), text(at % 2 ? 0.8 : 1.2)],
    upnl_usd: '12.50',
    upnl_pct: '3.10',
    created_at: '2026-05-14T07:00:00Z',
  };
});

test('scrolling 200 positions while their prices change', async ({ page, service }) => {
  await service.control({ do: 'answer', method: 'GET', path: '/positions', times: 1000, status: 200, body: positions });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=BTCUSDT');
  const card = page.getByRole('region', { name: 'Positions and orders' });
  // The 200 here and in the title is written out, so it must change together with `POSITIONS`.
  await expect(card.getByRole('tab', { name: 'Positions' })).toHaveText(/200$/, { timeout: 20_000 });
  const box = card.locator('.scroll');
  await expect(box).toBeVisible();
  await page.waitForTimeout(3000);

  await scrollThrough(page, box, `${POSITIONS} positions`);
  await expect(card.getByRole('row').last()).toContainText(COINS[POSITIONS - 1]?.[0] ?? '');
});
