/*
 * Compares the practice account on the page with one that the engine calculates here from the same
 * candles. `findOrder` picks a suitable trade, `accountAt` works out the account at any bar, and
 * `expectAccount` looks for its figures in the panel. Positions count from zero in the code and
 * from one on the page. Other tests cover what several charts, users and tabs share; there the
 * stop loss is found by reading the pixels of the canvas.
 */
import type { Locator, Page } from '@playwright/test';
import { formatBalanceShort } from '#core/format/decimals';
import { readCandles } from '#engines/candles/readCandles';
import { newPracticeAccount, type PracticeAccount } from '#engines/practice/practiceAccount';
import { applyPracticeCommand } from '#engines/practice/practiceCommands';
import { freeMargin, practiceEquity } from '#engines/practice/practiceMargin';
import { processPracticeBars } from '#engines/practice/processPracticeBar';
import type { Candle } from '#records/market';
import { expect, type Service, screenOf, signIn, test } from '#tests/fixtures';
import { allowReplays, openTrade, replayControls, tradeChart } from '#tests/tradePage';

const BARS = 1000;
/**
 * The value of the test order in money. `buy` types it into the form and `accountAt` turns it into
 * a quantity, so both sides trade the same size.
 */
const WORTH = 5000;
const QUARTERS_IN_HOUR = 4;

const startButton = (page: Page) => tradeChart(page).getByRole('button', { name: 'Replay (play history again)' });
const panel = (page: Page) => page.getByRole('region', { name: 'Practice trading' });
const closeButton = (page: Page) => panel(page).getByRole('button', { name: 'Close all' });

async function openChart(page: Page, service: Service, who: 'trader' | 'new' = 'trader'): Promise<void> {
  await allowReplays(service, BARS);
  await openTrade(page, 'BTCUSDT', who);
  await expect(tradeChart(page)).toContainText(/O\d/);
}

/**
 * For the first replay in a browser context, as it expects the offer to download the history.
 * Later replays press the start button directly.
 */
async function startReplay(page: Page, bar: number): Promise<void> {
  await startButton(page).click();
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  await goToBar(page, bar);
}

/**
 * The slider starts at zero and the label at one: position 500 shows as `Bar 501 / 1000`. Waiting
 * for the label makes sure the replay has arrived before figures are compared.
 */
async function goToBar(page: Page, bar: number): Promise<void> {
  await replayControls(page).getByLabel('Move the replay in time').fill(String(bar));
  await expect(replayControls(page).locator('.place')).toContainText(`Bar ${bar + 1} / ${BARS}`);
}

/** The 15-minute bars that the replay counts. */
async function quarters(page: Page, service: Service): Promise<readonly Candle[]> {
  // Must ask for the same symbol, timeframe and number of bars as the replay, or the positions
  // would point at different candles.
  const path = `${service.origin}/api/v1/markets/candles?symbol=BTCUSDT&tf=15&limit=${BARS}&exchange=bybit`;
  return readCandles(await (await page.request.get(path)).json());
}

async function pickTimeframe(page: Page, label: string): Promise<void> {
  await tradeChart(page).locator('.timeframe-btn').click();
  await page.getByRole('menuitemcheckbox', { name: label, exact: true }).click();
  await expect(tradeChart(page).locator('.timeframe-btn')).toContainText(label);
}

interface Order {
  readonly bar: number;
  readonly sl: number;
  readonly tp: number;
}

/** The account that the engine alone makes of an order at some bar. */
function accountAt(candles: readonly Candle[], { bar, sl, tp }: Order, seen: number): PracticeAccount {
  // Starts from a new account on every call, so the result depends only on the order and the last
  // bar seen, not on the way the replay got there. At a price of 50,000 the quantity is 5000 /
  // 50,000 = 0.1.
  const account = newPracticeAccount();
  const marketPrice = candles[bar]?.close ?? 0;
  const order = { side: 'long', type: 'market', qty: WORTH / marketPrice, leverage: 10, sl, tp } as const;
  applyPracticeCommand(account, { kind: 'order', bar, marketPrice, ...order });
  processPracticeBars(account, candles, bar, seen);
  return account;
}

/** A buy near the middle of the history whose target fills at the end of an hour, some bars later. */
function findOrder(candles: readonly Candle[]): Order & { readonly filled: number } {
  // The range leaves room on both sides: earlier bars to go back to, and 40 later ones for the
  // target to fill, at most up to 939.
  for (let bar = 400; bar < 900; bar += 1) {
    const price = candles[bar]?.close ?? 0;
    // The stop is 1% below the price and the target 0.4% above it. At 50,000 that makes 49,500 and
    // 50,200.
    const order = { bar, sl: Math.round(price * 0.99), tp: Math.round(price * 1.004) };
    const [trade] = accountAt(candles, order, bar + 40).trades;
    // Times are in seconds and a bar lasts 900. The bar that begins at 10:45 has the number 38,700
    // / 900 = 43 within its day, and 43 % 4 = 3 marks the last quarter of an hour. Filling there
    // makes the 15-minute and the hourly chart end at the same moment.
    const isFullHour = ((candles[trade?.closedBar ?? 0]?.time ?? 0) / 900) % QUARTERS_IN_HOUR === 3;
    if (trade?.cause === 'tp' && trade.closedBar > bar + 8 && isFullHour) return { ...order, filled: trade.closedBar };
  }
  // Fails loudly if the test prices ever change, so the test can't pass without a fill.
  throw new Error('the prices have no such stretch');
}

async function buy(page: Page, { sl, tp }: Pick<Order, 'sl' | 'tp'>): Promise<void> {
  await panel(page).getByRole('textbox', { name: 'Value' }).fill(String(WORTH));
  await panel(page).getByRole('textbox', { name: 'Stop loss' }).fill(String(sl));
  await panel(page).getByRole('textbox', { name: 'Take profit' }).fill(String(tp));
  await panel(page)
    .getByRole('button', { name: /^Practice buy/ })
    .click();
}

async function expectAccount(page: Page, account: PracticeAccount, price = 0): Promise<void> {
  const { balance, position, trades } = account;
  // The expected amounts come from the engine's own functions, and below they go through the app's
  // own formatter, so they are rounded as on the page.
  const figures = [
    ['Equity', practiceEquity(account, price)],
    ['Balance', balance],
    ['Free margin', freeMargin(account, price)],
  ] as const;
  for (const [label, amount] of figures) {
    await expect(panel(page).locator('.balances')).toContainText(`${label}${formatBalanceShort(amount)}`);
  }
  // The button to close exists only while a position is open, so its count tells which of the two
  // is the case.
  await expect(closeButton(page)).toHaveCount(position ? 1 : 0);
  await expect(panel(page).locator('.trade')).toHaveCount(trades.length);
}

test('a practice account is as the engine calculates it, wherever its replay goes', async ({ page, service }) => {
  test.slow();
  await openChart(page, service);
  const candles = await quarters(page, service);
  const order = findOrder(candles);
  const { bar, filled } = order;
  // Both the account and the price are taken at the last bar seen, since equity depends on the
  // price of an open position.
  const expectAt = (seen: number) => expectAccount(page, accountAt(candles, order, seen), candles[seen]?.close);

  await startReplay(page, bar);
  await expectAccount(page, newPracticeAccount());
  await buy(page, order);
  await expectAt(bar);
  await replayControls(page).getByRole('button', { name: 'Forward 1 bar' }).click();
  await expectAt(bar + 1);
  // One bar before the fill the position must still be open; on the next bar it must be closed,
  // with a trade in the list.
  await goToBar(page, filled - 1);
  await expectAt(filled - 1);
  await goToBar(page, filled);
  await expectAt(filled);

  await pickTimeframe(page, '1h');
  // Hourly bars are numbered differently. Once the old number is gone, the replay has changed over
  // and the account can be compared.
  await expect(replayControls(page).locator('.place')).not.toContainText(`Bar ${filled + 1} `);
  await expectAt(filled);
  await replayControls(page).getByRole('button', { name: 'Forward 1 bar' }).click();
  // One step on the hourly chart covers four of the bars that the engine counts.
  await expectAt(filled + QUARTERS_IN_HOUR);
  await pickTimeframe(page, '15m');
  await expect(replayControls(page).locator('.place')).toContainText(`Bar ${filled + QUARTERS_IN_HOUR + 1} `);
  // Going back before the fill must open the position again and take the trade off the list.
  await goToBar(page, filled - 1);
  await expectAt(filled - 1);

  await page.getByRole('link', { name: 'Markets' }).click();
  await page.getByRole('link', { name: 'Trade' }).first().click();
  // Position `filled - 1` shows as bar `filled`. The replay and its account must outlast a visit
  // to another page.
  await expect(replayControls(page).locator('.place')).toContainText(`Bar ${filled} / ${BARS}`);
  await expectAt(filled - 1);
  // Before the bar of the order there was no order, so the account is as good as new.
  await goToBar(page, bar - 1);
  await expectAccount(page, newPracticeAccount());
});

/** Height of a chart's stop loss line on the page; null if there is none. */
async function stopLine(chart: Locator): Promise<number | null> {
  return chart.locator('.chart-canvas').evaluate((stage) => {
    // A chart is made of several canvases, and the line may be on any of them.
    for (const canvas of stage.querySelectorAll('canvas')) {
      const { width, height } = canvas;
      const { data } = canvas.getContext('2d')?.getImageData(0, 0, width, height) ?? { data: [] };
      for (let y = 0; y < height; y += 1) {
        let count = 0;
        for (let x = 0; x < width; x += 1) {
          // Each pixel takes four bytes: red, green, blue and opacity. In a canvas 800 wide, the
          // pixel at x 10 in row 2 starts at (2 * 800 + 10) * 4 = 6440.
          const at = (y * width + x) * 4;
          if (data[at] === 0xef && data[at + 1] === 0x44 && data[at + 2] === 0x44) count += 1;
        }
        // Other things may have the same red, but only a line fills more than a quarter of a row.
        // Adding the row to the top of the canvas assumes that a canvas pixel is as large as a
        // page pixel.
        if (count > width / 4) return canvas.getBoundingClientRect().top + y;
      }
    }
    return null;
  });
}

async function dragStop(chart: Locator, pixels: number): Promise<void> {
  let y: number | null = null;
  // The scale may still be making room for the line.
  await expect
    .poll(async () => {
      // Done when two readings in a row give the same height, so the poll runs at least twice. A
      // missing line never counts as settled.
      const before = y;
      y = await stopLine(chart);
      return y !== null && y === before;
    })
    .toBe(true);
  const box = await chart.boundingBox();
  if (y === null || !box) throw new Error('the chart has no stop loss');
  const { mouse } = chart.page();
  await mouse.move(box.x + 100, y);
  await mouse.down();
  // A negative distance goes up the page, towards higher prices.
  await mouse.move(box.x + 100, y + pixels, { steps: 3 });
  await mouse.up();
}

test('two charts show the same stop, and only the one with the replay can move it', async ({ page, service }) => {
  test.slow();
  // Runs before the page's own scripts, so the second chart is there from the first load.
  await page.addInitScript(() => localStorage.setItem('trade:dua-chart', '1'));
  await openChart(page, service);
  await startReplay(page, 500);
  const stop = panel(page).getByRole('textbox', { name: 'Stop loss' });
  await panel(page).getByRole('button', { name: 'SL', exact: true }).click();
  const first = await stop.inputValue();
  expect(Number(first)).toBeGreaterThan(0);

  const [second, main] = [screenOf(page, 'Trade').locator('.chart-card').first(), tradeChart(page)];
  // This chart has no replay, so the drag must leave the price in the panel as it was.
  await dragStop(second, -20);
  await expect(stop).toHaveValue(first);
  await dragStop(main, -20);
  await expect(stop).not.toHaveValue(first);
  const moved = await stop.inputValue();
  expect(Number(moved)).toBeGreaterThan(Number(first));

  // Handing the replay over keeps the stop, but swaps the roles: now the drag on the main chart
  // has no effect and the one on the second chart counts.
  await second.getByRole('button', { name: 'Take the replay over on this chart' }).click();
  await expect(second.getByRole('group', { name: 'Replay controls' })).toBeVisible();
  await expect(stop).toHaveValue(moved);
  await dragStop(main, 10);
  await expect(stop).toHaveValue(moved);
  await dragStop(second, 10);
  await expect(stop).not.toHaveValue(moved);
});

test('the next user on the device finds the history, but nothing of the practice', async ({ page, service }) => {
  test.slow();
  await signIn(page, 'new', { language: 'en' });
  await openChart(page, service);
  await startReplay(page, 500);
  // Stop and target are so far from the price that neither is reached, and the position stays open
  // until the sign-out.
  await buy(page, { sl: 1, tp: 1_000_000 });
  await expect(closeButton(page)).toBeVisible();

  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  await page.getByLabel('Email').fill('new@corvane.test');
  await page.getByLabel('Password', { exact: true }).fill('corvane-demo');
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
  await page.getByRole('link', { name: 'Trade' }).first().click();
  await expect(startButton(page)).toBeEnabled();
  await expect(panel(page)).toBeHidden();
  // No download is asked for this time, because the history is still on the device. The replay
  // begins at the last bar and not at the earlier user's place.
  await startButton(page).click();
  await expect(replayControls(page).locator('.place')).toContainText(`Bar ${BARS} / ${BARS}`);
  await expectAccount(page, newPracticeAccount());
  // Looks at the canvas too, where a leftover stop would show even if the panel were empty.
  expect(await stopLine(tradeChart(page))).toBeNull();
});

test('two tabs trade with one wallet, and the results of both count', async ({ context, page, service }) => {
  test.slow();
  const other = await context.newPage();
  await openChart(page, service);
  await startReplay(page, 500);
  await openChart(other, service);
  // The first tab has already fetched the history for this context, so the replay starts without a
  // download.
  await startButton(other).click();
  await goToBar(other, 700);

  const candles = await quarters(page, service);
  // Buys and closes at the same bar and price, so what is missing from the 10,000 is purely the
  // cost of trading.
  const lossAt = (bar: number) => {
    const order = { bar, sl: 1, tp: 1_000_000 };
    const account = accountAt(candles, order, bar);
    applyPracticeCommand(account, { kind: 'close', bar, marketPrice: candles[bar]?.close ?? 0 });
    return 10_000 - account.balance;
  };
  for (const tab of [page, other]) {
    await buy(tab, { sl: 1, tp: 1_000_000 });
    await closeButton(tab).click();
  }
  for (const tab of [page, other]) await replayControls(tab).getByRole('button', { name: 'Leave replay' }).click();
  await startButton(page).click();
  // Both costs come off one wallet. If they were 6 and 5, the new replay would have to start with
  // 9,989; a tab that overwrote the other's result would leave 9,994 or 9,995.
  await expectAccount(page, newPracticeAccount({ saldoAwal: 10_000 - lossAt(500) - lossAt(700) }));
});
