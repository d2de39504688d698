/*
 * Trades with practice money during a replay of past prices, through the large panel and through
 * the small quick bar. `startReplay` comes first in the tests, because the practice forms take the
 * place of those for real orders while a replay runs. Wide windows show the panel; narrow ones and
 * fullscreen show the bar, from which the panel can be opened. Both work on the same order, so
 * what is set in one has to be found in the other.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, restHand, type Service, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { allowReplays, openTrade, replayControls, tradeChart } from '#tests/tradePage';

const BARS = 1000;

/**
 * Without the exact match this would also find the region `Quick practice trading`, whose name
 * contains this one.
 */
const panel = (page: Page) => page.getByRole('region', { name: 'Practice trading', exact: true });
const field = (page: Page, name: string) => panel(page).getByRole('textbox', { name, exact: true });
const button = (page: Page, name: string | RegExp) => panel(page).getByRole('button', { name, exact: true });
/**
 * Only the beginning of the name is fixed, so the pattern leaves the rest open and covers both
 * sides.
 */
const submit = (page: Page) => panel(page).getByRole('button', { name: /^Practice (buy|sell)/ });
const bar = (page: Page) => page.getByRole('region', { name: 'Quick practice trading' });

/**
 * Needs the page to have its size already, because that decides whether the chart is behind a tab.
 * Leaves the replay at position 500, which the controls show as bar 501, with half of the history
 * still to come.
 */
async function startReplay(page: Page, service: Service): Promise<void> {
  await allowReplays(service, BARS);
  await openTrade(page, 'BTCUSDT');
  const chartTab = page.getByRole('tab', { name: 'Chart', exact: true });
  // Below 769 pixels the chart has a tab of its own and must be brought up first.
  if ((page.viewportSize()?.width ?? 0) < 769) await chartTab.click();
  await tradeChart(page).getByRole('button', { name: 'Replay (play history again)' }).click();
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  await replayControls(page).getByLabel('Move the replay in time').fill('500');
}

async function chooseType(page: Page, type: 'Market' | 'Limit' | 'Stop'): Promise<void> {
  await panel(page).getByRole('combobox', { name: 'Order type' }).click();
  // The options are looked up on the whole page, not inside the panel.
  await page.getByRole('option', { name: type, exact: true }).click();
}

test('the practice panel places no order with an unclear number, and says why', async ({ page, service }) => {
  await startReplay(page, service);
  await expect(page.getByRole('region', { name: 'Order panel' })).toBeHidden();

  // `5,000` could be five or five thousand, so it is refused and not guessed at. `999999,5`
  // further down can be read in one way only and is accepted as a number.
  for (const text of ['5,000', '-5', 'abc', '0']) {
    await field(page, 'Stop loss').fill(text);
    await expect(submit(page)).toBeDisabled();
    await expect(panel(page)).toContainText(`“${text}” is unclear as a number`);
  }
  // The field is emptied first, so that the only thing left to complain about is the missing stop.
  await field(page, 'Stop loss').fill('');
  await panel(page).getByRole('radio', { name: 'Risk' }).check();
  await expect(submit(page)).toBeDisabled();
  await expect(panel(page)).toContainText('Sizing by risk needs a stop loss.');
  await button(page, 'SL').click();
  await expect(submit(page)).toBeEnabled();

  // On the wrong side of the price for a long.
  await field(page, 'Stop loss').fill('999999,5');
  // The number is clear, so the button can be pressed. The refusal comes afterwards, as an alert,
  // and no position may result.
  await submit(page).click();
  await expect(panel(page).getByRole('alert')).toHaveText('For a long, the SL must be below the entry.');
  await expect(panel(page)).toContainText('No practice position yet');
});

test('practice orders are placed, changed, halved, closed and undone by one press each', async ({ page, service }) => {
  test.slow();
  await startReplay(page, service);
  // A hasty double press must give one order, not two.
  await submit(page).dblclick();
  await expect(panel(page).getByRole('status')).toHaveText('Practice order placed.');
  const size = panel(page).locator('.position .n').first();
  // `parseFloat` stops at the first character that doesn't belong to a number, so a unit after the
  // size does no harm.
  const whole = Number.parseFloat(await size.innerText());
  await button(page, 'Close 50%').dblclick();
  // Two digits allow a difference of less than 0.005 for rounding. Had both presses counted, a
  // quarter would be left.
  await expect.poll(async () => Number.parseFloat(await size.innerText()) / whole).toBeCloseTo(0.5, 2);
  // With a position open this button sets the stop of the position. The field for the next order
  // therefore stays empty.
  await button(page, 'SL').click();
  await expect(button(page, 'SL')).toHaveAttribute('aria-pressed', 'true');
  await expect(field(page, 'Stop loss')).toHaveValue('');
  await button(page, 'Close all').click();
  // Closing one half and then the rest counts as two trades.
  await expect(panel(page)).toContainText('Trades: 2');

  await panel(page).getByRole('radio', { name: 'Short' }).check();
  await chooseType(page, 'Limit');
  await expect(field(page, 'Order price')).not.toHaveValue('');
  // Far above the market, so a short with this limit waits and isn't filled at once.
  await field(page, 'Order price').fill('999999');
  await submit(page).click();
  // Type, side and price stand in separate elements, whose texts are joined without spaces.
  await expect(panel(page)).toContainText('LimitS999,999');
  // The button stays disabled after the order until something in the form changes, which the new
  // price and type below do.
  await expect(submit(page)).toBeDisabled();
  // A stop for a short waits below the market, so 1 is never reached. The price is typed before
  // the type is changed and has to survive that.
  await field(page, 'Order price').fill('1');
  await chooseType(page, 'Stop');
  await submit(page).click();
  await expect(panel(page)).toContainText('StopS1');
  expect(await accessibilityFaults(page, '.practice-panel')).toEqual([]);
  // Cancels one order by its name; the next button cancels all that are left.
  await button(page, 'Cancel Limit 999,999').click();
  await button(page, 'Cancel Waiting orders').click();
  await expect(panel(page)).not.toContainText('Waiting orders');

  await replayControls(page).getByRole('button', { name: 'Forward 1 bar' }).click();
  await panel(page).locator('.trade').first().click();
  // One step took the replay from bar 501 to 502, and the press on a trade must not move it. The
  // space after the number keeps a longer number from matching.
  await expect(replayControls(page)).toContainText('Bar 502 ');
  await button(page, 'Reset practice wallet').click();
  await expect(panel(page).locator('.balances')).toContainText('Balance10,000');
  await expect(panel(page).locator('.trade')).toHaveCount(0);
  await replayControls(page).getByRole('button', { name: 'Leave replay' }).click();
  await expect(page.getByRole('region', { name: 'Order panel' })).toBeVisible();
});

test('a replay goes on when the tablet is turned, and no form for real orders takes its place', async ({
  page,
  service,
}) => {
  await startReplay(page, service);
  await replayControls(page).getByRole('button', { name: 'Play', exact: true }).click();
  // 768 pixels is just inside the narrow layout. The bar takes over from the panel, and `Pause`
  // shows that the replay is still playing.
  await page.setViewportSize({ width: 768, height: 1024 });
  await expect(bar(page)).toBeVisible();
  await expect(page.getByRole('region', { name: 'Order panel' })).toBeHidden();
  await expect(replayControls(page).getByRole('button', { name: 'Pause', exact: true })).toBeVisible();
});

test('in fullscreen the practice bar floats where it was dragged, and never leaves the window', async ({
  page,
  service,
}) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  await startReplay(page, service);
  await expect(bar(page)).toBeHidden();
  await tradeChart(page).getByRole('button', { name: 'Fullscreen' }).click();
  const handle = await bar(page).locator('.handle').boundingBox();
  if (!handle) throw new Error('the bar has no handle');
  await page.mouse.move(handle.x + 5, handle.y + 5);
  await page.mouse.down();
  // Pulls far past the left edge of the window. The bar must stop 8 pixels from it and not follow
  // the pointer out.
  await page.mouse.move(-300, 300, { steps: 4 });
  await page.mouse.up();
  await expect.poll(async () => (await bar(page).boundingBox())?.x).toBe(8);

  // The second press must not run on into the next step: `Place` still has to be there, waiting
  // for a press of its own.
  await bar(page).getByRole('button', { name: 'Short' }).dblclick();
  await expect(bar(page).getByRole('button', { name: 'Place' })).toBeVisible();
  await bar(page).getByRole('button', { name: 'Change to Limit' }).click();
  await bar(page).getByRole('button', { name: 'Place' }).click();
  // Set in the bar and then looked for in the panel, which has to show the same waiting order and
  // the same target.
  await bar(page).getByRole('button', { name: 'TP' }).click();
  await bar(page).getByRole('button', { name: 'Open the practice panel' }).click();
  await expect(panel(page)).toContainText('LimitS');
  await expect(button(page, 'TP')).toHaveAttribute('aria-pressed', 'true');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('the practice bar replaces the one for real orders', async ({ page, service }) => {
    await startReplay(page, service);
    /** Waits between taps: a second one that comes too soon would count as part of the first. */
    const tap = async (name: string) => {
      await restHand(page);
      await bar(page).getByRole('button', { name, exact: true }).tap();
    };
    await expect(page.getByRole('region', { name: 'Quick order' })).toBeHidden();

    await tap('Open the practice panel');
    // Chosen in the panel, but it must also hold for the order that the bar places next.
    await panel(page).getByRole('radio', { name: 'Risk' }).check();
    await page.getByRole('button', { name: 'Close the practice panel' }).tap();
    await tap('Long');
    // The order begun with `Long` must outlast both a smaller window and a step of the replay, or
    // there would be no `Place` to tap.
    await page.setViewportSize({ width: 320, height: 640 });
    await replayControls(page).getByRole('button', { name: 'Forward 1 bar' }).tap();
    await tap('Place');
    await expect(bar(page).getByRole('alert')).toHaveText('Sizing by risk needs a stop loss.');
    await tap('SL');
    await tap('Place');
    // The position was opened at the current price, so its result starts at zero.
    await expect(bar(page)).toContainText('+0');
    await expect(bar(page).getByRole('alert')).toBeHidden();
    await tap('Close');
    await expect(bar(page).getByRole('button', { name: 'Long' })).toBeVisible();

    await tap('Open the practice panel');
    await chooseType(page, 'Limit');
    // Sizing by value needs no stop loss, so this order can be placed without one.
    await panel(page).getByRole('radio', { name: 'Value' }).check();
    await submit(page).tap();
    await expect(panel(page)).toContainText('Waiting orders');
    expect(await accessibilityFaults(page)).toEqual([]);
    expect(await tooSmallForFingers(page, '.sheet')).toEqual([]);
    await page.getByRole('button', { name: 'Close the practice panel' }).tap();
    // The closed panel must be gone from the page, not just out of sight.
    await expect(panel(page)).toHaveCount(0);
    expect(await tooSmallForFingers(page, '.practice-bar')).toEqual([]);
  });
});
