import type { CDPSession } from '@playwright/test';
import { median } from '#bench/median';
import type { Position } from '#records/trading';
import { COINS } from '#service/prices/coins';
import { expect, signIn, test } from '#tests/fixtures';

const POSITIONS = 200;
const GOAL_MS = 33;
/** As fast as a wheel or a finger scrolls. */
const STEP_PX = 60;

const positions = COINS.slice(0, POSITIONS).map(([base, , price], at): Position => {
  const entry = Number(price);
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

/** What the page's main thread has worked since its start, in ms, without the time in which other programs had its core. */
async function workOf(session: CDPSession): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
}

test('scrolling 200 positions while their prices go on', async ({ page, service }) => {
  await service.control({ do: 'answer', method: 'GET', path: '/positions', times: 1000, status: 200, body: positions });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=BTCUSDT');
  const card = page.getByRole('region', { name: 'Positions and orders' });
  await expect(card.getByRole('tab', { name: 'Positions' })).toHaveText(/200$/, { timeout: 20_000 });
  const box = card.locator('.scroll');
  await expect(box).toBeVisible();
  await page.waitForTimeout(3000);

  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const before = await workOf(session);
  const frames = await box.evaluate(async (scroller, step) => {
    const times: number[] = [];
    let last = await new Promise<number>(requestAnimationFrame);
    while (scroller.scrollTop + scroller.clientHeight < scroller.scrollHeight - 1) {
      scroller.scrollTop += step;
      const now = await new Promise<number>(requestAnimationFrame);
      times.push(now - last);
      last = now;
    }
    return times;
  }, STEP_PX);
  const work = ((await workOf(session)) - before) / frames.length;
  await expect(card.getByRole('row').last()).toContainText(COINS[POSITIONS - 1]?.[0] ?? '');
  console.log(
    `scrolling ${POSITIONS} positions by ${STEP_PX} px a frame: the longest frame takes ` +
      `${Math.round(Math.max(...frames))} ms, the usual one ${Math.round(median(frames))} ms (goal: ${GOAL_MS} ms); ` +
      `the page works ${work.toFixed(1)} ms in each`,
  );
});
