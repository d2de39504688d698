/*
 * Drives the journal in a browser against a test service whose clock and answers the tests can
 * set. The longest test makes one trade shortly after New Year in Jakarta, tags it, and compares
 * its result, as the service reports it, with the text shown in five periods, first in Jakarta
 * time and then in UTC. Its helpers share one page, so their steps must run one after another: the
 * trade has to be closed and its review saved before any figure is read. The remaining tests
 * measure the layout at fixed screen sizes.
 */
import type { Page } from '@playwright/test';
import { formatSignedUsd } from '#core/format/signedUsd';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, signIn, test } from '#tests/fixtures';
import { runAhead } from '#tests/testClock';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { cardRow, openTrade, orderPanel } from '#tests/tradePage';

/** In Jakarta the new year has begun, in UTC it has not. */
const NEW_YEAR_NIGHT = Date.UTC(2026, 11, 31, 18, 30);

/**
 * The name must match in full, and the first match is taken, so that a second region of the same
 * name doesn't make Playwright refuse an ambiguous locator.
 */
const part = (page: Page, name: string) => page.getByRole('region', { name, exact: true }).first();

/** Opens a position at market price, and closes all of it again. */
async function trade(page: Page): Promise<void> {
  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await orderPanel(page).getByRole('switch', { name: 'Manual' }).click();
  await orderPanel(page)
    .getByRole('button', { name: /^Market Long/ })
    .click();
  await page
    .getByRole('dialog', { name: /^Place / })
    .getByRole('button', { name: /^Send order/ })
    .click();
  await cardRow(page, /^AVAX/)
    .getByRole('button', { name: /^Close/ })
    .click();
  await page.getByRole('dialog', { name: 'Close position' }).getByRole('button', { name: 'Close all' }).click();
  await page
    .getByRole('dialog', { name: /^Close the whole position/ })
    .getByRole('button', { name: 'Close 100%' })
    .click();
  // The journal is opened right after this, so the closing must have gone through first.
  await expect(cardRow(page, /^AVAX/)).toHaveCount(0);
}

interface Seen {
  readonly period: 'Daily' | 'Weekly' | 'Monthly' | 'Yearly' | 'All time';
  /** Time of the trade as the log shows it. */
  readonly time: string;
  readonly result: string;
  /** Whether it is the only trade of the period. */
  readonly isAlone?: boolean;
}

/** Checks the trade everywhere a period shows it. */
async function seeTrade(page: Page, { period, time, result, isAlone = false }: Seen): Promise<void> {
  await page.getByRole('tab', { name: period, exact: true }).click();
  await expect(part(page, 'Trade log').getByRole('row', { name: time })).toContainText(result);
  await expect(part(page, 'Tags').getByRole('listitem').filter({ hasText: '=1+1' })).toContainText(result);
  // Months are shown in whole dollars, so their cells don't contain the exact result.
  const cell = page.locator(`.heat-cell[title*="${result}"]`);
  if (!/Yearly|All time/.test(period)) await expect(cell).toBeVisible();
  // Picking the day's cell in the week must narrow the log to this one trade, even when the week
  // has others.
  if (period === 'Weekly') {
    await cell.click();
    await expect(part(page, 'Trade log')).toContainText('1 of 1');
    await expect(part(page, 'Trade log')).toContainText(result);
  }
  // From here on totals are compared with the result of the single trade, which agree when nothing
  // else was closed in the period.
  if (!isAlone) return;
  await expect(page.locator('.kpi-tile').first()).toContainText(result);
  await expect(page.getByRole('img', { name: `Equity, trade by trade: ${result}` })).toBeVisible();
  await expect(part(page, 'Where the PnL comes from')).toContainText(`MANUAL${result}`);
  await expect(part(page, 'Playbooks')).toContainText(result);
}

test('a trade has the same figures everywhere in the journal, on either side of New Year', async ({
  page,
  service,
}) => {
  test.slow();
  // Read before the reset, so that the difference afterwards is how far the service's clock has
  // jumped.
  const before = service.now();
  await service.control({ do: 'reset', at: NEW_YEAR_NIGHT });
  // Init scripts run when a page loads, so this must come before openTrade for the browser to
  // share the service's time.
  await page.addInitScript(runAhead, service.now() - before);
  await openTrade(page, 'AVAXUSDT', 'admin');
  await trade(page);

  await page.getByRole('banner').getByRole('link', { name: 'Journal' }).click();
  await part(page, 'Trade log')
    .getByRole('button', { name: /^Details of AVAX/ })
    .click();
  await page.getByRole('combobox', { name: 'Playbook' }).click();
  await page.getByRole('option', { name: /^Breakout range/ }).click();
  await page.getByRole('button', { name: '+ Tag' }).click();
  await page.getByRole('searchbox').fill('=1+1');
  await page.getByRole('button', { name: 'Create “=1+1”' }).click();
  await page.getByRole('button', { name: 'Save review' }).click();
  // Waits until tag and playbook are stored, because seeTrade expects the result under both.
  await expect(page.getByText(/^Saved /)).toBeVisible();

  // At an offset of 420 minutes, 18:30 UTC on December 31 is 01:30 on January 1, so the trade
  // belongs to the first day of 2027.
  const { entries } = await callAs(page, 'GET /journal/log?period=daily&date=2027-01-01&tz_offset_min=420');
  expect(entries).toHaveLength(1);
  const [{ time, pnl }] = entries;
  const result = formatSignedUsd(pnl);
  await seeTrade(page, { period: 'Daily', time, result, isAlone: true });
  // Longer periods put month and day before the time. Without isAlone, the totals of the week
  // aren't compared with the single trade.
  await seeTrade(page, { period: 'Weekly', time: `01-01 ${time}`, result });
  await seeTrade(page, { period: 'Monthly', time: `01-01 ${time}`, result, isAlone: true });
  await seeTrade(page, { period: 'Yearly', time: `01-01 ${time}`, result, isAlone: true });
  await seeTrade(page, { period: 'All time', time: `01-01 ${time}`, result });

  await callAs(page, 'PATCH /profile/preferences', { timezone: 'UTC' });
  await page.reload();
  // Jakarta is seven hours ahead, so UTC shows a time 17 hours later on the day before: 01:30
  // becomes 18:30. This holds for hours from 00 to 06, which the clock set above provides.
  const utcTime = `${Number(time.slice(0, 2)) + 17}${time.slice(2)}`;
  await expect(page.getByRole('banner')).toBeVisible();
  await expect(page.getByText('Thursday, December 31, 2026')).toBeVisible();
  await seeTrade(page, { period: 'Daily', time: utcTime, result, isAlone: true });
  // In UTC the trade counts toward December and 2026, where it is no longer alone, so isAlone is
  // left out.
  for (const period of ['Weekly', 'Monthly', 'Yearly', 'All time'] as const)
    await seeTrade(page, { period, time: `12-31 ${utcTime}`, result });
});

test('an average loss of thousands fits its tile', async ({ page, service }) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  await signIn(page, 'trader', { language: 'en' });
  const summary = await callAs(page, 'GET /journal/summary?period=all-time');
  const body = { ...summary, avg_win: 9310.21, avg_loss: -5358.01 };
  await service.control({ do: 'answer', method: 'GET', path: '/journal/summary', status: 200, body, times: 9 });
  await page.goto('/?tab=Journal&jperiod=all-time');
  const figure = page.locator('.kpi-tile', { hasText: 'Average win / loss' }).locator('.v');
  await expect(figure).toHaveText('+$9,310.21 / −$5,358.01');
  // Content wider than its box makes scrollWidth exceed clientWidth, so a difference of zero means
  // that the figure fits.
  expect(await figure.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('beside another panel, the capital shows all its figures', async ({ page }) => {
  await page.setViewportSize({ width: 1101, height: 900 });
  await signIn(page, 'trader', { language: 'id' });
  await page.goto('/?tab=Journal&jperiod=all-time');
  const box = page.locator('.capital-table .scroll');
  await expect(box.getByRole('row', { name: /^BYBIT/ })).toBeVisible();
  expect(await box.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('on an upright tablet, results stand beside their pair, in sight without scrolling sideways', async ({ page }) => {
  await page.setViewportSize({ width: 820, height: 1180 });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Journal&jperiod=monthly');
  for (const name of ['Trade log', 'Bot executions']) {
    await expect(part(page, name).getByRole('columnheader').nth(2)).toHaveText('PnL');
  }
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('every period fits the screen, and works for fingers and screen readers', async ({ page }) => {
    test.slow();
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Journal&jperiod=plan');
    for (const period of ['Plan', 'Daily', 'Weekly', 'Monthly', 'Yearly', 'All time']) {
      await test.step(period, async () => {
        await page.getByRole('tab', { name: period, exact: true }).tap();
        await expect(page.getByRole('region', { name: period === 'Plan' ? /./ : 'Trade log' }).first()).toBeVisible();
        expect(await tooSmallForFingers(page, '.journal-page')).toEqual([]);
        expect(await accessibilityFaults(page, '.journal-page')).toEqual([]);
        // Ending at 390 leaves the page at the phone's width for the next period and for the
        // measurement after the loop.
        for (const width of [320, 390]) {
          await page.setViewportSize({ width, height: 844 });
          expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
        }
      });
    }
    const capital = part(page, 'Capital');
    // A hidden header has no box. The substitute then gives 390 + 0 = 390, which isn't less than
    // 390, so the check fails instead of passing by accident.
    const { x, width } = (await capital.getByRole('columnheader', { name: 'ROI' }).boundingBox()) ?? {
      x: 390,
      width: 0,
    };
    expect(x + width, 'the return is visible without scrolling').toBeLessThan(390);
    // Cells follow each other without spaces in the row's text, so a gain and a return run
    // together, as in +$12.34+5.67%$.
    await expect(capital.getByRole('row', { name: /^BYBIT/ })).toHaveText(/^BYBIT.*\+\$\d+\.\d\d\+\d+\.\d\d%\$/);
  });
});
