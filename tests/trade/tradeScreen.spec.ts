/*
 * Tests the trade screen as a whole: its charts, the pair in the address, the order panel and the
 * quick order bar over or under a chart. The tests begin with openTrade and then work the page as
 * a user would, while the service sets prices, refuses orders or cuts connections. What the
 * service received decides whether an order was sent. The groups at the end repeat this with touch
 * on a tablet and on phones, where swapping width and height stands for turning the phone, and a
 * draft must survive the change of layout.
 */
import type { Page } from '@playwright/test';
import { expect, holdBack, isUncovered, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { cardRow, orderPanel, sentOrders } from '#tests/tradePage';

/**
 * The upright phone layout has no such slot, so the count also tells which layout is shown: 0
 * upright, 1 or 2 on a wide screen.
 */
const charts = (page: Page) => page.locator('.trade-chart-slot');
/**
 * Charts are counted from 0. The exact match matters for short names such as "4h", which could
 * otherwise be found inside longer ones.
 */
const tool = (page: Page, chart: number, name: string) =>
  charts(page).nth(chart).getByRole('button', { name, exact: true });
/**
 * The label goes on with the pair, so tests also read from this button which pair and direction
 * would be traded.
 */
const execute = (page: Page) => orderPanel(page).getByRole('button', { name: /^Market (Long|Short)/ });
const quickOrder = (page: Page) => page.getByRole('region', { name: 'Quick order' });

/**
 * Returns once the order button is visible, so that the panel is there before a test uses it.
 */
async function openTrade(page: Page, address = '/?tab=Trade&pair=ETHUSDT&exch=bybit'): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(address);
  await expect(execute(page)).toBeVisible();
}

test('another pair replaces the last one, in the address too', async ({ page }) => {
  await openTrade(page);
  // The length is compared after the change of pair: it must be the same, since the new address
  // replaces the entry instead of adding one. Back then leaves the screen rather than going
  // through old pairs.
  const entries = await page.evaluate(() => history.length);
  await page.getByRole('button', { name: 'Open the SOLUSDT chart' }).click();
  await expect(execute(page)).toHaveText(/SOLUSDT/);
  // The address must match in full, so the exch=bybit of the last pair has to be gone.
  await expect(page).toHaveURL('/?tab=Trade&pair=SOLUSDT');
  await expect(page.getByRole('region', { name: 'Market figures of SOLUSDT' })).toBeInViewport();
  expect(await page.evaluate(() => history.length)).toBe(entries);
});

test('a half-typed order stays when its pair is removed from the watchlist', async ({ page }) => {
  await openTrade(page, '/?tab=Trade');
  await expect(page.getByRole('button', { name: 'Open the BTCUSDT chart' })).toBeVisible();
  // The typed price is the draft at stake. The address names no pair, so a change of the watchlist
  // could easily move the panel to another one.
  await orderPanel(page).getByLabel('SL price').fill('118000');
  await page.getByRole('button', { name: /^BTCUSDT BYBIT/ }).click();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /: BTCUSDT$/ })
    .click();
  await expect(page.getByText('BTCUSDT removed from your watchlist')).toBeVisible();
  await page.keyboard.press('Escape');
  // First makes sure that the pair has left the list. Only then does it mean something that the
  // form and its pair are still there.
  await expect(page.getByRole('button', { name: 'Open the BTCUSDT chart' })).toHaveCount(0);
  await expect(orderPanel(page).getByLabel('SL price')).toHaveValue('118000');
  await expect(execute(page)).toHaveText(/BTCUSDT/);
});

test('closing the second chart keeps its pair if that was traded', async ({ page }) => {
  await openTrade(page);
  await tool(page, 0, 'Two charts').click();
  await expect(charts(page)).toHaveCount(2);
  await tool(page, 0, 'Trade this chart').click();
  await expect(execute(page)).toHaveText(/BTCUSDT/);
  // After a reload both charts are back, but the panel trades ETHUSDT again. The choice of the
  // traded chart therefore has to be repeated below.
  await page.reload();
  await expect(charts(page)).toHaveCount(2);
  await expect(execute(page)).toHaveText(/ETHUSDT/);

  await tool(page, 0, 'Trade this chart').click();
  await tool(page, 0, 'Close the second chart').click();
  await expect(charts(page)).toHaveCount(1);
  await expect(execute(page)).toHaveText(/BTCUSDT/);
  // The remaining chart takes over the address: BTCUSDT was being traded, so it replaces the
  // ETHUSDT that the page was opened with.
  await expect(page).toHaveURL('/?tab=Trade&pair=BTCUSDT');
});

test('in fullscreen orders are sent from a bar over the chart, and the panel opens beside it', async ({
  page,
  service,
}) => {
  await openTrade(page);
  await tool(page, 0, 'Fullscreen').click();
  // Changes the interval in fullscreen, where the menu has to be usable over the chart. The button
  // is then named after the choice, hence the look for "4h".
  await tool(page, 0, '15m').click();
  await page.getByRole('menuitemcheckbox', { name: '4h' }).click();
  await expect(tool(page, 0, '4h')).toBeVisible();
  const bar = quickOrder(page);
  await bar.getByRole('button', { name: 'Short' }).click();
  // Choosing a side isn't enough to send an order here. After "SL" is pressed, the order can go
  // out.
  await expect(bar.getByRole('button', { name: 'Send order' })).toBeDisabled();
  await bar.getByRole('button', { name: 'SL' }).click();
  await expect(bar.getByRole('button', { name: 'SL' })).toHaveAttribute('aria-pressed', 'true');
  const error = { code: 'ORDER_REJECTED', message: 'Margin is insufficient' };
  await service.control({
    do: 'answer',
    method: 'POST',
    path: '/trade/place',
    status: 422,
    body: { detail: { error } },
  });
  // The double click must lead to one order. The refused one is in the list as well, so the count
  // below is 1 and not 0.
  await bar.getByRole('button', { name: 'Send order' }).dblclick();
  // The reason for the refusal must be on the screen itself, not in a part of the page that
  // fullscreen hides.
  await expect(page.getByText(/Margin is insufficient/)).toBeInViewport();
  expect(await sentOrders(service)).toHaveLength(1);
  await expect(page.getByRole('button', { name: /^Remove.* SL/ }), 'the stop of no position').toHaveCount(0);

  await bar.getByRole('button', { name: 'Open the order panel' }).click();
  await expect(execute(page)).toBeInViewport();
  // The bar and the panel take turns: opening the panel removes the bar.
  await expect(bar).toHaveCount(0);
  await page.getByRole('button', { name: 'Close the order panel' }).click();
  await expect(execute(page)).toBeHidden();
});

test('the bar over the chart sends no market order whose price has moved too far', async ({ page, service }) => {
  await openTrade(page);
  // A stop that is derived from the ATR completes the order without a typed price, so it could be
  // sent if the price had not moved.
  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await expect(execute(page)).toBeEnabled();
  const last = page.locator('.pair-strip .last');
  // Number() can't read thousands separators, so "3,000.5" becomes "3000.5" first.
  const lastPrice = async () => Number((await last.innerText()).replaceAll(',', ''));
  const price = await lastPrice();
  // Keeps the panel's own polls back, so that it still has the old price.
  const letPricesCome = await holdBack(page, /markets\/pair/);
  // From 3,000 the price goes to 3,090. The wait below is content with more than 3,060, which
  // leaves room for small moves.
  await service.control({ do: 'setPrice', symbol: 'ETHUSDT', price: price * 1.03 });
  // The strip follows the new price although the panel's requests are held back. The two now
  // differ, which is the state the order must be refused in.
  await expect.poll(lastPrice).toBeGreaterThan(price * 1.02);
  await tool(page, 0, 'Fullscreen').click();
  await quickOrder(page).getByRole('button', { name: 'Long' }).click();
  await quickOrder(page).getByRole('button', { name: 'Send order' }).click();
  await expect(page.getByText('The price has moved too far meanwhile.')).toBeVisible();
  expect(await sentOrders(service)).toEqual([]);
  // Released after the checks. Earlier, the panel could get the new price and the order would no
  // longer be out of date.
  letPricesCome();
});

test('on a small screen two charts keep their height, and one fills it in fullscreen', async ({ page }) => {
  // A chart without a box counts as height 0, so the polls below go on until it is laid out.
  const heightOf = async (chart: number) => (await charts(page).nth(chart).boundingBox())?.height ?? 0;
  await page.setViewportSize({ width: 1180, height: 820 });
  await openTrade(page);
  await tool(page, 0, 'Two charts').click();
  await expect(charts(page)).toHaveCount(2);
  for (const chart of [0, 1]) await expect.poll(() => heightOf(chart)).toBeGreaterThan(340);

  await tool(page, 0, 'Close the second chart').click();
  await page.setViewportSize({ width: 1100, height: 820 });
  await tool(page, 0, 'Fullscreen').click();
  // Of the window's 820 pixels, more than 800 must belong to the chart.
  await expect.poll(() => heightOf(0)).toBeGreaterThan(800);
});

test('repeated clicks or a held key on a side of the bar only choose that side', async ({ page, service }) => {
  await openTrade(page);
  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await expect(execute(page)).toBeEnabled();
  await tool(page, 0, 'Fullscreen').click();
  const bar = quickOrder(page);
  const side = bar.getByRole('button', { name: 'Short' });
  // Measured before the click, because choosing a side changes what the bar shows.
  const sides = await side.boundingBox();
  // The first click chooses the side. The other two hit the same spot and must not reach a button
  // that has appeared there.
  await side.click({ clickCount: 3 });
  const sendButton = bar.getByRole('button', { name: 'Send order' });
  await expect(sendButton).toBeEnabled();
  const above = await sendButton.boundingBox();
  // y grows downwards, so the send button must end above the upper edge of where the side button
  // was. If either box is missing, the value isn't true and the check fails.
  expect(above && sides && above.y + above.height <= sides.y, 'slower clicks don’t reach it either').toBe(true);
  expect(await sentOrders(service)).toEqual([]);

  await bar.getByRole('button', { name: 'Cancel' }).click();
  await side.focus();
  // Pressing a key down again without releasing it counts as a held key: the first one chooses the
  // side, and the other three are repeats.
  for (let repeat = 0; repeat < 4; repeat += 1) await page.keyboard.down('Enter');
  // The focus moves to the bar itself, so the repeats press none of its buttons. "SL" would be the
  // first to show it.
  await expect(bar).toBeFocused();
  await expect(bar.getByRole('button', { name: 'SL' })).toHaveAttribute('aria-pressed', 'false');
});

/** Replaces texts as the translator of a browser does: each text node by an element. */
function translatePage(): void {
  // Runs inside the page, so it can use nothing from this module. The list is fixed when it is
  // made, so the new elements aren't visited themselves.
  for (const element of document.body.querySelectorAll<HTMLElement>('*')) {
    // This property is inherited: an element is also skipped if one around it forbids translation.
    if (!element.translate) continue;
    // childNodes changes while the loop runs. As one node takes the place of another, the
    // positions stay the same and none is skipped.
    for (const text of element.childNodes) {
      if (text.nodeType !== Node.TEXT_NODE) continue;
      const translated = document.createElement('font');
      translated.textContent = text.textContent;
      // The old text node is now outside the page. Code that went on writing into it would change
      // nothing on the screen, which is what the test looks for.
      text.replaceWith(translated);
    }
  }
}

test('prices and the order follow on a page that the browser was told to translate', async ({ page, service }) => {
  await openTrade(page, '/?tab=Trade&pair=AVAXUSDT');
  const market = page.getByRole('region', { name: 'Market figures of AVAXUSDT' });
  await expect(market).toContainText(/\d\.\d{3}/);
  // Chrome asks the whole page whether it may be translated, Firefox only the body and what is in it.
  await page.evaluate(translatePage);
  // The first pass respected what the html element says. Without that attribute, the second one
  // finds what the body and the elements in it allow by themselves.
  await page.evaluate(() => document.documentElement.removeAttribute('translate'));
  await page.evaluate(translatePage);
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 30 });
  await expect(market).toContainText(/30\.0\d/);
  await orderPanel(page).getByText('Short', { exact: true }).click();
  await expect(execute(page)).toHaveText(/Short/);
});

test('without a connection prices and results no longer look current', async ({ page, service }) => {
  // Four waits of up to 45 seconds each add up to 180.
  test.setTimeout(180_000);
  await openTrade(page);
  const market = page.getByRole('region', { name: 'Market figures of ETHUSDT' });
  const result = cardRow(page, /^SUI ▲ LONG bybit/).locator('.result');
  await expect(market).not.toHaveClass(/old/);
  await expect(result).not.toHaveClass(/old/);
  await page.context().setOffline(true);
  // Refusing comes before cutting off, or the page could connect again in between.
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: true });
  await service.control({ do: 'cutOffSockets', socket: 'public' });
  await expect(market, 'after 15 seconds of silence').toHaveClass(/old/, { timeout: 45_000 });
  // The last price stays readable and is merely marked as old.
  await expect(market).toContainText(/\d,\d{3}\.\d/);
  await expect(result).toHaveClass(/old/, { timeout: 45_000 });
  // Sockets are allowed before the page is online again, so that its first attempt to connect can
  // succeed.
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: false });
  await page.context().setOffline(false);
  await expect(market).not.toHaveClass(/old/, { timeout: 45_000 });
  await expect(result).not.toHaveClass(/old/, { timeout: 45_000 });
});

test.describe('on a tablet', () => {
  test.use({ viewport: { width: 820, height: 1180 }, hasTouch: true, isMobile: true });

  test('a finger can use the menus of a chart, close them by a tap on it, and scroll on below two charts', async ({
    page,
  }) => {
    await openTrade(page);
    for (const menu of ['15m', 'Indicators']) {
      await tool(page, 0, menu).tap();
      // The helper returns what is too small, so an empty list is the pass and a failure names the
      // culprits.
      expect(await tooSmallForFingers(page, '.floating')).toEqual([]);
      await page.keyboard.press('Escape');
    }
    await tool(page, 0, 'Chart settings').tap();
    const settings = page.getByRole('dialog', { name: 'Chart settings' });
    // The difference is the width that sticks out sideways; 0 means that the dialog needs no
    // horizontal scrolling.
    expect(await settings.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
    // The position is measured from the canvas's upper left corner. The tap lands on the chart
    // itself, which has to close the dialog.
    await page.locator('.chart-canvas').tap({ position: { x: 20, y: 200 } });
    await expect(settings).toBeHidden();

    await tool(page, 0, 'Two charts').tap();
    await expect(charts(page)).toHaveCount(2);
    await charts(page)
      .first()
      .evaluate((chart) => chart.scrollIntoView());
    // With the first chart scrolled into view, part of the order panel must still be on the
    // screen, so that a finger has something besides charts to scroll by.
    await expect(orderPanel(page)).toBeInViewport();
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a half-typed order survives a turn of the phone', async ({ page }) => {
    await openTrade(page);
    const stop = orderPanel(page).getByLabel('SL price');
    await stop.fill('3000');
    // The order type belongs to the draft too: the limit price must still be there after the turn.
    await orderPanel(page).getByRole('tab', { name: 'Limit' }).tap();
    await page.setViewportSize({ width: 844, height: 390 });
    await expect(charts(page), 'the layout for wide screens').toHaveCount(1);
    await expect(stop).toHaveValue('3000');
    await expect(orderPanel(page).getByLabel('Limit price')).toBeVisible();
    // Puts the cursor behind "3000" before the phone is turned back.
    await stop.press('End');
    await page.setViewportSize({ width: 390, height: 844 });
    await expect(charts(page)).toHaveCount(0);
    // Types without touching the field again. "3000.5" results only if the focus and the cursor
    // have survived the change of layout.
    await page.keyboard.type('.5');
    await expect(stop).toHaveValue('3000.5');
  });

  test('the chart tab is open again after the phone was turned for a wider chart and back', async ({ page }) => {
    await openTrade(page);
    const chart = page.getByRole('tab', { name: 'Chart' });
    await chart.tap();
    await page.setViewportSize({ width: 844, height: 390 });
    // The wide layout has no use for this tab. That it was open must be remembered while it is
    // hidden.
    await expect(chart).toBeHidden();
    await page.setViewportSize({ width: 390, height: 844 });
    await expect(chart).toHaveAttribute('aria-selected', 'true');
  });

  test('a chart in fullscreen fills the screen however the phone is turned', async ({ page }) => {
    // As on iPhones. Playwright can't turn a page that is in real fullscreen.
    await page.addInitScript(() => {
      // With real fullscreen refused, the page has to fill the window by its own layout. The
      // script is added before openTrade, since it takes effect when a page loads.
      Element.prototype.requestFullscreen = () => Promise.reject(new TypeError('not here'));
    });
    const [upright, onItsSide] = [
      { width: 390, height: 844 },
      { width: 844, height: 390 },
    ];
    // The pixels between the chart's lower edge and the window's. A chart that ends too early
    // gives a larger number, one that runs past the edge a smaller or negative one.
    const marginBelow = () =>
      page.locator('.chart-stage').evaluate((stage) => innerHeight - stage.getBoundingClientRect().bottom);
    await openTrade(page);
    await page.getByRole('tab', { name: 'Chart' }).tap();
    await page.getByRole('button', { name: 'Chart settings' }).tap();
    await page.getByRole('button', { name: 'Fullscreen' }).tap();
    // Starts with the phone on its side because it is upright now, so each of the three sizes is a
    // real turn.
    for (const size of [onItsSide, upright, onItsSide]) {
      await page.setViewportSize(size);
      await expect.poll(marginBelow).toBe(14);
    }
    await page.getByRole('button', { name: 'Leave fullscreen' }).tap();

    // The loop ended with the phone on its side, where the chart has a slot and its own tools
    // again.
    await tool(page, 0, 'Fullscreen').tap();
    await expect.poll(marginBelow, 'beside the order panel').toBe(14);
    await quickOrder(page).getByRole('button', { name: 'Open the order panel' }).tap();
    await orderPanel(page).getByText('Short', { exact: true }).tap();
    // Turns the phone while the panel is open beside the chart. After the panel is closed, the
    // chart must fill the new height, not the old one.
    await page.setViewportSize(upright);
    await page.getByRole('button', { name: 'Close the order panel' }).tap();
    await expect.poll(marginBelow).toBe(14);
  });

  test('the bars at both edges never cover the field with the focus', async ({ page }) => {
    await openTrade(page);
    // A low window brings both bars close together, so there is little room for the field between
    // them.
    await page.setViewportSize({ width: 390, height: 400 });
    const stop = orderPanel(page).getByLabel('SL price');
    /** Focuses the field when its upper edge is this far below the window's, and returns where it is then. */
    const focusAt = (top: number) =>
      stop.evaluate((field, wanted) => {
        // A field that has the focus already would not be scrolled into view by focus(), so it has
        // to lose it first.
        field.blur();
        // A field at 500 that is wanted at 370 needs the page to scroll down by 130.
        window.scrollBy(0, field.getBoundingClientRect().top - wanted);
        field.focus();
        return field.getBoundingClientRect().toJSON();
      }, top);
    const upper = await page.locator('.mobile-trade-bar').boundingBox();
    const lower = await page.locator('.bottom-nav').boundingBox();
    // At 370 of 400 pixels the field would lie under the lower bar. The focus has to move it up
    // until it ends where that bar begins.
    expect((await focusAt(370)).bottom).toBeLessThanOrEqual(lower?.y ?? 0);
    // At 10 the field would lie under the upper bar, whose height is also its lower edge at the
    // top of the window. The fallbacks 0 and 999 make both checks fail if a bar has no box.
    expect((await focusAt(10)).top).toBeGreaterThanOrEqual(upper?.height ?? 999);
  });

  test('the order button stays in view, below the field that is typed in', async ({ page }) => {
    await openTrade(page);
    await page.setViewportSize({ width: 390, height: 600 });
    expect(await isUncovered(execute(page))).toBe(true);
    const stop = orderPanel(page).getByLabel('SL price');
    await stop.focus();
    expect(await isUncovered(stop)).toBe(true);
    // Both are checked after the focus, which may scroll the page: moving the field into view must
    // not push the button out, nor may the button cover the field.
    expect(await isUncovered(execute(page))).toBe(true);
  });

  test('a stop that is being changed survives a turn of the phone', async ({ page }) => {
    await openTrade(page);
    await page
      .getByRole('button', { name: /^Edit ATOMUSDT/ })
      .first()
      .tap();
    const stop = page.getByRole('dialog').getByLabel('New SL');
    await stop.fill('2.5');
    for (const size of [
      { width: 844, height: 390 },
      { width: 390, height: 844 },
    ]) {
      await page.setViewportSize(size);
      // 844 is wider than 768 and gives one slot, 390 gives none. Waiting for that count makes
      // sure that the layout has changed before the field is read.
      await expect(charts(page)).toHaveCount(size.width > 768 ? 1 : 0);
      await expect(stop).toHaveValue('2.5');
    }
  });

  test('the bar under the chart controls the order panel, which opens above the chart', async ({ page, service }) => {
    await openTrade(page);
    await page.getByRole('tab', { name: 'Chart' }).tap();
    const chart = page.locator('.chart-stage');
    // The chart gets its height after the tab is opened, hence the poll. More than 500 of the 844
    // pixels must be its own.
    await expect.poll(async () => (await chart.boundingBox())?.height, 'it fills the screen').toBeGreaterThan(500);
    const bar = quickOrder(page);
    await expect(page.locator('.bottom-nav'), 'it would take the focus under the bar').toBeHidden();
    await bar.getByRole('button', { name: 'Open the order panel' }).tap();
    await expect(orderPanel(page)).toBeInViewport();
    await page.getByRole('button', { name: 'Close the order panel' }).tap();
    await expect(orderPanel(page)).toBeHidden();
    await bar.getByRole('button', { name: 'Open the order panel' }).tap();
    await expect(orderPanel(page)).toBeInViewport();
    // Opening the panel has added a step to the history, so Back takes that step away and the
    // chart stays.
    await page.goBack();
    await expect(orderPanel(page)).toBeHidden();
    await expect(chart, 'Back has closed the panel, not the screen').toBeVisible();

    await bar.getByRole('button', { name: 'Long' }).tap();
    // SL is now where the finger was: a second tap that comes too soon would count as part of the first.
    await restHand(page);
    await bar.getByRole('button', { name: 'SL' }).tap();
    await bar.getByRole('button', { name: 'Send order' }).tap();
    await expect(page.locator('.toast', { hasText: 'ETHUSDT order confirmed' })).toBeVisible();
    // The toast above has confirmed the order, so the log is complete. The list must match in
    // length too: one order, accepted with 200.
    expect(await sentOrders(service)).toMatchObject([{ body: { direction: 'long', type: 'market' }, status: 200 }]);
    await bar.getByRole('button', { name: 'Long' }).tap();
    // "SL" isn't pressed again for this order, so the stop must come from the choice made for the
    // last one.
    await expect(page.getByRole('button', { name: /New SL/ }), 'the next order has it too').toBeVisible();
    await bar.getByRole('button', { name: 'Open the order panel' }).tap();
    // At the top of the screen the messages leave the buttons of the open panel free.
    await expect(page.locator('.toast-container'), 'away from its buttons').toHaveCSS('top', '8px');
  });

  test('the bar under the chart says that a limit order will be filled at once', async ({ page }) => {
    await openTrade(page);
    await orderPanel(page).getByRole('tab', { name: 'Limit' }).tap();
    const limit = orderPanel(page).getByLabel('Limit price');
    // Waits for the price that the panel fills in itself. An empty field would count as 0 in the
    // next line.
    await expect(limit).not.toHaveValue('');
    // 0.2% above the price, for example 3,006 instead of 3,000. A long with such a limit finds
    // sellers at once, whereas a short would wait.
    await limit.fill(String(Number(await limit.inputValue()) * 1.002));
    await page.getByRole('tab', { name: 'Chart' }).tap();
    await quickOrder(page).getByRole('button', { name: 'Long' }).tap();
    await restHand(page);
    await quickOrder(page).getByRole('button', { name: 'SL' }).tap();
    await expect(quickOrder(page).getByRole('status')).toContainText('it is filled at once');
  });

  test('a long quantity stays in its button on a narrow phone', async ({ page }) => {
    // Set before the page opens, so the narrow width applies from the first layout on.
    await page.setViewportSize({ width: 360, height: 740 });
    // A long name and a low price per unit, which makes for large quantities, give the button a
    // lot to hold.
    await openTrade(page, '/?tab=Trade&pair=1000PEPEUSDT');
    await page.getByRole('tab', { name: 'Chart' }).tap();
    await quickOrder(page).getByRole('button', { name: 'Long' }).tap();
    await restHand(page);
    await quickOrder(page).getByRole('button', { name: 'SL' }).tap();
    const send = quickOrder(page).getByRole('button', { name: 'Send order' });
    await expect(send).toContainText('1000PEPE');
    // The number of pixels by which the content is wider than the button; 0 means that it fits.
    const overflow = () => send.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth);
    expect(await overflow()).toBe(0);
    // The text has to fit again at 320 pixels, without loading the page anew.
    await page.setViewportSize({ width: 320, height: 740 });
    expect(await overflow()).toBe(0);
  });
});
