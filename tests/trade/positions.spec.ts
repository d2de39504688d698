/*
 * Tests the card of open positions: changing stop and targets, closing a position whole or in
 * part, and the layout of its rows. A close takes two dialogs, closer for the amount and question
 * for the confirmation, and askToClose goes through the first and leaves the second open for the
 * test to answer. Most tests then disturb the request by a delay, a lost answer, a second tab or a
 * moving price. They compare what the page reports with what the service has received, since a
 * close that is sent twice could cost money. openCard has to run before the helpers that look for
 * a row.
 */
import type { Locator, Page } from '@playwright/test';
import type { Position } from '#records/trading';
import { callAs, expect, holdBack, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { cardRow, openTrade, orderPanel, positionsCard, sentTo } from '#tests/tradePage';

/** A position that the trader has opened by hand, the only one on its pair and exchange. */
const MINE = /^SUI ▲ LONG bybit/;
const mine = (page: Page) => cardRow(page, MINE);
const editor = (page: Page) => page.getByRole('dialog', { name: 'Edit SL and TP' });
const closer = (page: Page) => page.getByRole('dialog', { name: 'Close position' });
/**
 * Covers the wordings for a partial and a whole close. Each has "the" in it, so no name that
 * matches here also matches "Close position", and the two dialogs stay distinguishable while both
 * are open.
 */
const question = (page: Page) => page.getByRole('dialog', { name: /^Close (a part of )?the (whole )?position\?$/ });

/** Pixels between the result of a position and its buttons, which cover what is below them. */
const roomBesideResult = (row: Locator) =>
  row.evaluate((cells) => {
    const [result, actions] = ['.result', '.actions'].map((part) => cells.querySelector(part)?.getBoundingClientRect());
    // Without a result the value is minus infinity, and without buttons it is 0 minus the right
    // edge of the result. Neither is above 0 for a row on the screen, so a missing part fails the
    // check.
    return (actions?.left ?? 0) - (result?.right ?? Number.POSITIVE_INFINITY);
  });

/**
 * openTrade also brings a signed-in page, so no test signs in before it. The row of ATOM proves
 * that the list has loaded. Without that, a check that another row is hidden would pass on an
 * empty list.
 */
async function openCard(page: Page): Promise<void> {
  await openTrade(page, 'SUIUSDT');
  await expect(positionsCard(page).getByRole('row', { name: /^ATOM/ })).toBeVisible();
}

/**
 * Stops at the unanswered question, so that a test can first read it or change something behind
 * it. The final button carries the percentage: '50%' leads to 'Close 50%', and 'Close all' to
 * 'Close 100%'.
 */
async function askToClose(page: Page, what: '25%' | '50%' | '75%' | 'Close all'): Promise<void> {
  await mine(page)
    .getByRole('button', { name: /^Close/ })
    .click();
  await closer(page).getByRole('button', { name: what }).click();
  await expect(question(page)).toBeVisible();
}

// Takes one position through its whole life. Every answer is held back or delayed, so the second
// press of each pair falls into the time when the first request is still open.
test('stop and targets are changed, half is closed, then the rest, each once however often it is pressed', async ({
  page,
  service,
}) => {
  await openCard(page);
  await mine(page).getByRole('button', { name: /^Edit/ }).click();
  // A decimal comma has to be understood as a point: the body below holds '1.9'.
  await editor(page).getByLabel('New SL').fill('1,9');
  // Comma and spaces are mixed on purpose. The three prices must be separated correctly in spite
  // of the double space.
  await editor(page).getByLabel('New TP').fill('2.4, 2.5  2.6');
  await expect(editor(page)).not.toHaveAttribute('data-deaf');
  // Keeps the first save unanswered until letGo is called, so that the second Enter certainly
  // meets a save in progress.
  const letGo = await holdBack(page, /sl-tp$/);
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  // The dialog closes with the answer, so later words would be lost.
  await expect(editor(page).getByLabel('New SL')).toBeDisabled();
  letGo();
  await expect(editor(page)).toBeHidden();
  await expect(mine(page)).toContainText('1.9000 · 2.4000 / 2.5000 / 2.6000');
  const changes = await sentTo(service, /sl-tp$/);
  // Several targets go into the list, and the single price is then null. With one target it is the
  // other way round, as the test with two tabs shows.
  expect(changes.map(({ body }) => body)).toEqual([
    { sl_price: '1.9', tp_price: null, tp_prices: ['2.4', '2.5', '2.6'] },
  ]);

  await service.control({ do: 'answer', method: 'POST', path: '/positions/*', delayMs: 700 });
  await askToClose(page, '50%');
  // 261.6 now and the 261.7 that remain below make 523.3 in all. Half of that is 261.65, which is
  // cut to one decimal, so the rest is slightly larger than the part closed.
  await expect(question(page)).toContainText('50% · 261.600000 SUIUSDT');
  await question(page).getByRole('button', { name: 'Close 50%' }).dblclick();
  await expect(closer(page)).toBeHidden();
  await expect(mine(page)).toContainText('261.70 SUI');
  expect((await sentTo(service, /close-partial$/)).map(({ body }) => body)).toEqual([{ qty: '261.6' }]);

  // The delay is set again, so that the double click on the second close also falls into an open
  // request.
  await service.control({ do: 'answer', method: 'POST', path: '/positions/*', delayMs: 700 });
  await askToClose(page, 'Close all');
  await question(page).getByRole('button', { name: 'Close 100%' }).dblclick();
  await expect(mine(page)).toBeHidden();
  await expect(closer(page)).toBeHidden();
  await expect(page.getByText(/: Position closed$/)).toBeVisible();
  // The pattern ends with /close, so the partial close from before is not counted here.
  expect(await sentTo(service, /\/close$/)).toHaveLength(1);
  await expect(positionsCard(page).getByRole('tab', { name: /^Positions/ })).toHaveText(/5$/);
});

// Three entries are stopped for different reasons, and the dialog stays open with each: a stop
// above the price, a price that is out of all proportion, and a stop that the liquidation would
// overtake.
test('a refusal stays in the dialog in words that help, and an unclear price is never ignored', async ({ page }) => {
  await openCard(page);
  await mine(page).getByRole('button', { name: /^Edit/ }).click();
  await editor(page).getByRole('button', { name: 'SL to BE' }).click();
  // The stop of a long position must be below the price, and 2.0299 is above the current 1.9 to
  // 2.0. The refusal has to name both figures.
  await expect(editor(page).getByRole('alert')).toContainText(
    /^SL 2\.0299 must be below the current price, (1\.9|2\.0)/,
  );
  // Read as 5.9 or as 5900, this is far from a price of about 2. The dialog has to say so and must
  // not save the take profit alone.
  await editor(page).getByLabel('New SL').fill('5,900');
  await editor(page).getByLabel('New TP').fill('2.9');
  await editor(page).getByRole('button', { name: 'Save' }).click();
  await expect(editor(page).getByText('This can hardly be a price of this pair.')).toBeVisible();
  await editor(page).getByLabel('New SL').fill('1.2');
  await expect(editor(page)).toContainText('Liquidation comes before the stop loss');
  // Only the stop is corrected. The 2.9 typed earlier has to survive the refusals, and the row
  // shows both values in the end.
  await editor(page).getByLabel('New SL').fill('1.9');
  await editor(page).getByRole('button', { name: 'Save' }).dblclick();
  await expect(editor(page)).toBeHidden();
  await expect(mine(page)).toContainText('1.9000 · 2.9000');
});

// The service closes the position, but the page never gets the answer. It first has to warn
// against another try and then report the true outcome once it knows it.
test('a close whose answer is lost reports what really happened, and is not sent again', async ({ page, service }) => {
  await openCard(page);
  await service.control({ do: 'answer', method: 'POST', path: '/positions/*', cut: 'after' });
  await askToClose(page, 'Close all');
  await question(page).getByRole('button', { name: 'Close 100%' }).click();
  await expect(page.getByText('DO NOT close again')).toBeVisible();
  await expect(mine(page)).toBeHidden();
  await expect(page.getByText('Position closed successfully.')).toBeVisible();
  // Checked once more after the final message, because the row must not come back when the page
  // brings its list up to date.
  await expect(mine(page)).toBeHidden();
  expect(await sentTo(service, /\/close$/)).toHaveLength(1);
});

// The first close stays without an answer for the whole test. It must not block the dialog, the
// buttons or the messages of another position.
test('while the exchange takes long to close one position, the next one can be closed', async ({ page, service }) => {
  await openCard(page);
  await service.control({ do: 'answer', method: 'POST', path: '/positions/*', delayMs: 60_000 });
  await askToClose(page, 'Close all');
  await question(page).getByRole('button', { name: 'Close 100%' }).click();
  const next = cardRow(page, /^ATOM/);
  await next.getByRole('button', { name: /^Close/ }).click();
  await expect(closer(page).getByRole('button', { name: 'Close all' })).toBeEnabled();
  await closer(page).getByRole('button', { name: 'Close all' }).click();
  await question(page).getByRole('button', { name: 'Close 100%' }).click();
  await expect(page.getByText('ATOMUSDT (Bybit): Position closed')).toBeVisible();
  await expect(next).toBeHidden();
  // In the order of sending: the first request has no status yet, as its answer is still delayed,
  // while the second one is done.
  expect((await sentTo(service, /\/close$/)).map(({ status }) => status)).toEqual([null, 200]);
});

test('a partial close whose answer is lost is not sent a second time', async ({ page, service }) => {
  await openCard(page);
  // The part is closed at the service although its answer is lost. A second try would not be
  // refused as with a whole close but would close another part, so the dialog has to go away.
  await service.control({ do: 'answer', method: 'POST', path: '/positions/*', cut: 'after' });
  await askToClose(page, '25%');
  await question(page).getByRole('button', { name: 'Close 25%' }).click();
  await expect(page.getByText('The connection dropped')).toBeVisible();
  await expect(closer(page)).toBeHidden();
  // A quarter of 523.3 is 130.825. With 130.8 closed, 392.5 remain, shown as 392.50.
  await expect(mine(page)).toContainText(/392\.\d0 SUI/);
  expect(await sentTo(service, /close-partial$/)).toHaveLength(1);
});

// Both tabs have their question open before either is answered, so the second yes refers to a
// position that no longer exists.
test('a position that another tab has closed can no longer be closed here', async ({ page, context, service }) => {
  await openCard(page);
  const other = await context.newPage();
  await openCard(other);
  await askToClose(page, 'Close all');
  await askToClose(other, 'Close all');
  await question(other).getByRole('button', { name: 'Close 100%' }).click();
  await expect(other.getByText(/: Position closed$/)).toBeVisible();
  await question(page).getByRole('button', { name: 'Close 100%' }).click();
  await expect(page.getByText('The position is already gone on the exchange.')).toBeVisible();
  await expect(mine(page)).toBeHidden();
  // Two requests are right here, one from each tab. The second finds nothing to close, and the
  // page turns that into a plain message.
  expect(await sentTo(service, /\/close$/)).toHaveLength(2);
});

// The other tab changes stop, then size, while a dialog is open in the first. Fields that the user
// has not touched and figures in the question have to follow without being opened again.
test('open dialogs follow their position: its stop and size as another tab changes them, and its result', async ({
  page,
  context,
  service,
}) => {
  await openCard(page);
  await mine(page).getByRole('button', { name: /^Edit/ }).click();
  await expect(editor(page).getByLabel('New SL')).toHaveValue('1.8623');
  const other = await context.newPage();
  await openCard(other);
  await mine(other).getByRole('button', { name: /^Edit/ }).click();
  await editor(other).getByLabel('New SL').fill('1.8');
  await editor(other).getByRole('button', { name: 'Save' }).click();
  await expect(editor(other)).toBeHidden();
  // Nothing has been typed into this field yet, so the new stop may replace the old one.
  await expect(editor(page).getByLabel('New SL')).toHaveValue('1.8');
  await editor(page).getByLabel('New TP').fill('2.6');
  await editor(page).getByRole('button', { name: 'Save' }).click();
  await expect(mine(page)).toContainText('1.8000 · 2.6000');
  // Index 1 is the save of this tab, after the one of the other. The stop is null because only the
  // target was typed here, so the foreign change to 1.8 is not written over.
  expect((await sentTo(service, /sl-tp$/))[1]?.body).toEqual({ sl_price: null, tp_price: '2.6', tp_prices: null });

  await askToClose(page, 'Close all');
  await expect(question(page)).toContainText(/before fees-\d/);
  // Lifts the price far enough to turn the loss into a profit, so the sign in the open question
  // has to change from minus to plus.
  await service.control({ do: 'setPrice', symbol: 'SUIUSDT', price: 2.2 });
  await expect(question(page)).toContainText(/Mark2\.[12]\d+Unrealised PnL, before fees\+\d/);
  await askToClose(other, '50%');
  await question(other).getByRole('button', { name: 'Close 50%' }).click();
  // The question was opened for 523.3. After the other tab has closed 261.6 it still means 100%,
  // but of the 261.7 that are left.
  await expect(question(page)).toContainText('100% · 261.700000 SUIUSDT');
});

test('a dialog opens with the current stop, even if no event has reported its change', async ({ page, service }) => {
  await openCard(page);
  // Without this connection no event tells the page about the change below. The dialog has to ask
  // for the current stop when it opens.
  await service.control({ do: 'cutOffSockets', socket: 'private' });
  const token = await page.evaluate(() => JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state.accessToken);
  const headers = { Authorization: `Bearer ${token}` };
  const positions: Position[] = await (await page.request.get('/api/v1/positions', { headers })).json();
  // Finds the position by its stop, 1.8623, the value that its dialog shows at the start in the
  // test with two tabs.
  const id = positions.find(({ sl_price }) => sl_price === '1.8623')?.id;
  // Goes to the service directly and past the page's own code, so the page cannot learn of the
  // change from a request of its own.
  await page.request.patch(`/api/v1/positions/${id}/sl-tp`, { headers, data: { sl_price: '1.8' } });
  await mine(page).getByRole('button', { name: /^Edit/ }).click();
  await expect(editor(page).getByLabel('New SL')).toHaveValue('1.8');
});

test('an open dialog says so when its position is closed elsewhere', async ({ page, service }) => {
  await openCard(page);
  await mine(page)
    .getByRole('button', { name: /^Close/ })
    .click();
  // 1.8 is below the stop at 1.8623, so the position is closed by its stop and not by a user.
  await service.control({ do: 'setPrice', symbol: 'SUIUSDT', price: 1.8 });
  await expect(closer(page).getByText('This position is closed already.')).toBeVisible();
  await expect(closer(page).getByRole('button', { name: 'Close all' })).toBeDisabled();
});

// The pointer rests on a Close button while rows come and go. If the list shifted, a click would
// close a different position, so the button has to keep its place to the pixel.
test('no position moves away from under the pointer when others open above it or close', async ({ page, service }) => {
  await page.setViewportSize({ width: 1440, height: 800 });
  await openTrade(page, 'AVAXUSDT');
  const limit = { pair: 'DOTUSDT', exchange: 'bybit', source: 'MANUAL', direction: 'long', type: 'limit', leverage: 5 };
  // At 2 the limit order to buy at 1.9 waits. It is filled later, when the price falls to 1.8,
  // which is still above its stop at 1.5.
  await service.control({ do: 'setPrice', symbol: 'DOTUSDT', price: 2 });
  await callAs(page, 'POST /trade/place', { ...limit, qty: '20', price: '1.9', sl_price: '1.5', tp_price: null });
  // From here on an order takes a minute to fill. The AVAX position therefore stays at OPENING
  // until the clock is moved by 60,000 ms.
  await service.control({ do: 'setFillTime', seconds: 60 });
  const panel = orderPanel(page);
  await panel.getByRole('textbox', { name: 'Quantity' }).fill('2');
  await panel.getByRole('textbox', { name: 'SL price' }).fill('12');
  await panel.getByRole('button', { name: /^Market Long/ }).click();
  await page.getByRole('button', { name: /^Send order/ }).click();
  await expect(cardRow(page, /^AVAX/)).toContainText('OPENING');

  const closeOf = (name: RegExp) => cardRow(page, name).getByRole('button', { name: /^Close/ });
  const placeOf = async (part: Locator) => (await part.boundingBox())?.y;
  // The pointer has to be on the button before its place is measured, since holding still matters
  // only for the row under it.
  await closeOf(MINE).hover();
  const first = await placeOf(closeOf(MINE));
  await service.control({ do: 'moveClock', ms: 60_000 });
  await expect(closeOf(/^AVAX/)).toBeVisible();
  await service.control({ do: 'setPrice', symbol: 'DOTUSDT', price: 1.8 });
  await expect(closeOf(/^DOT/)).toBeVisible();
  // By now AVAX has its Close button and DOT has become a position, so the list has changed twice
  // under a resting pointer.
  expect(await placeOf(closeOf(MINE))).toBe(first);

  // Scrolls the list a little first, so that the case of a closing row is tested away from the
  // top.
  await page.locator('.position-rows .scroll').evaluate((box) => box.scrollTo(0, 80));
  await closeOf(/^ATOM/).hover();
  const last = await placeOf(closeOf(/^ATOM/));
  // Falls below the SUI stop at 1.8623, so this row leaves the list while the pointer is on ATOM.
  await service.control({ do: 'setPrice', symbol: 'SUIUSDT', price: 1.8 });
  await expect(mine(page)).toBeHidden();
  expect(await placeOf(closeOf(/^ATOM/))).toBe(last);
});

// The answer to a close arrives after the user has signed out. Its message must not appear to
// whoever sits at the page next.
test('signing out during a close leaves nothing behind for the next user', async ({ page, service }) => {
  await openCard(page);
  await service.control({ do: 'answer', method: 'POST', path: '/positions/*', delayMs: 1500 });
  await askToClose(page, 'Close all');
  await question(page).getByRole('button', { name: 'Close 100%' }).click();
  await expect(mine(page)).toBeHidden();
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  // Waits until the close has really been answered. Checked sooner, the missing message below
  // would prove nothing.
  await expect.poll(async () => (await sentTo(service, /\/close$/))[0]?.status).toBe(200);
  await expect(page.getByText(/: Position closed$/)).toBeHidden();
  await openCard(page);
  await expect(mine(page)).toBeHidden();
});

// Two cases in which the page has to hold back: a position that it may show but not manage, and a
// user who has no exchange connected.
test('a position from elsewhere has no actions, and without a key no positions are requested', async ({
  page,
  service,
}) => {
  await openCard(page);
  const orphan = cardRow(page, /OUTSIDE/);
  await expect(orphan).toContainText('Manage on exchange');
  // The one button left is the pair itself. Pressing it further down opens that pair.
  await expect(orphan.getByRole('button')).toHaveCount(1);
  await page.setViewportSize({ width: 1280, height: 900 });
  const hidden = await orphan.evaluate((row) => {
    const { scrollWidth = 0, clientWidth = 0 } = row.closest('.scroll') ?? {};
    return scrollWidth - clientWidth;
  });
  expect(hidden, 'the words beside it cover no result').toBe(0);
  await page.setViewportSize({ width: 1101, height: 900 });
  // Asked repeatedly, because the layout may need a moment to settle after the window has changed
  // its size.
  await expect.poll(() => roomBesideResult(orphan)).toBeGreaterThan(0);
  await orphan.getByRole('button').click();
  await expect(page).toHaveURL(/pair=LTCUSDT/);

  // Clears the state first. The trader's own requests for positions would otherwise still be in
  // the log that is searched below.
  await service.control({ do: 'reset' });
  await signIn(page, 'new', { language: 'en' });
  await page.goto('/?tab=Trade');
  await expect(positionsCard(page)).toContainText('Connect an API key first');
  expect((await service.log()).filter(({ path }) => /^\/(positions|orders)/.test(path))).toEqual([]);
});

test('among dozens of positions no figure covers another, however long it is, and result and Close stay visible', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  // Long figures in every column, but in the order of a real short: stop and liquidation above the
  // entry, targets below it.
  const position = {
    ...{ pair: '1000QUACKUSDT', exchange: 'bybit', source: 'MANUAL', direction: 'short', qty: '123456789' },
    ...{ entry_price: '98000', mark_price: '97000', liq_price: '150000', sl_price: '100000', tp_price: '96000' },
    ...{ tps: ['96000', '95000', '94000'], upnl_usd: '1000', upnl_pct: '5', created_at: '2026-05-14T00:00:00Z' },
  };
  // Each copy gets an id of its own, p0 to p59, so that the page can tell the 60 rows apart.
  const body = Array.from({ length: 60 }, (_, index) => ({ ...position, id: `p${index}` }));
  await service.control({ do: 'answer', method: 'GET', path: '/positions', status: 200, body, times: 20 });
  await page.goto('/?tab=Trade&pair=SUIUSDT');
  const cells = cardRow(page, /QUACK/).first().locator('> *');
  // Waits until the row is complete. The measurement after it takes whatever cells exist at that
  // moment.
  await expect(cells).toHaveCount(9);
  // A cell whose content is wider than itself spills over its neighbour. The texts of such cells
  // are returned, so a failure names the figure.
  const tooWide = await cells.evaluateAll((all) =>
    all.filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth).map(({ textContent }) => textContent),
  );
  expect(tooWide).toEqual([]);
  for (const width of [769, 1101, 1366]) {
    await page.setViewportSize({ width, height: 900 });
    // The first cell is brought into view, and the last one must then be visible without further
    // scrolling, at each of the three widths.
    await cells.first().scrollIntoViewIfNeeded();
    await expect(cells.last().getByRole('button', { name: /^Close/ })).toBeInViewport({ ratio: 1 });
    await expect.poll(() => roomBesideResult(cardRow(page, /QUACK/).first())).toBeGreaterThan(0);
  }
  // Answers inside the browser, before the request reaches the service with its 60 positions. The
  // list shrinks to one row with a longer result.
  await page.route(/\/api\/v1\/positions/, (route) =>
    route.fulfill({ json: [{ ...position, id: 'p0', upnl_usd: '-23456' }] }),
  );
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.reload();
  // One row instead of 60 shows that the new list is in place before it is measured.
  await expect(cardRow(page, /QUACK/)).toHaveCount(1);
  expect(await roomBesideResult(cardRow(page, /QUACK/)), 'a short list has other widths').toBeGreaterThan(0);
});

// Opens a position and closes another without the mouse. When a row disappears the browser loses
// the focus with it, so the page has to move it to a neighbouring row.
test('by keyboard alone a position is closed once, and the focus is at the next one', async ({ page, service }) => {
  await openCard(page);
  const panel = orderPanel(page);
  await panel.getByRole('textbox', { name: 'Quantity' }).fill('20');
  await panel.getByRole('textbox', { name: 'SL price' }).fill('1.2');
  await panel.getByRole('button', { name: /^Market Long/ }).press('Enter');
  const send = page.getByRole('dialog', { name: /^Place / }).getByRole('button', { name: /^Send order/ });
  await send.press('Enter');
  await expect(page.getByText('SUIUSDT order confirmed').first()).toBeVisible();

  await restHand(page);
  await cardRow(page, /^ATOM/)
    .getByRole('button', { name: /^Close/ })
    .press('Enter');
  await expect(closer(page)).not.toHaveAttribute('data-deaf');
  // Needs the exact name, as 'Close all' would match otherwise.
  await expect(closer(page).getByRole('button', { name: 'Close', exact: true })).toHaveCount(0);
  await closer(page).getByRole('button', { name: 'Close all' }).press('Enter');
  await expect(question(page)).not.toHaveAttribute('data-deaf');
  await question(page).getByRole('button', { name: 'Close 100%' }).press('Enter');
  // Comes right after the answer and must neither close again nor press a button on the row that
  // receives the focus.
  await page.keyboard.press('Enter');
  await expect(closer(page)).toBeHidden();
  await expect(
    cardRow(page, /^SUI ▲ LONG binance/)
      .getByRole('button')
      .first(),
  ).toBeFocused();
  expect(await sentTo(service, /\/close$/)).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a position is listed from the order on, and is closed once by a double tap', async ({ page, service }) => {
    await service.control({ do: 'setFillTime', seconds: 60 });
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Trade&pair=AVAXUSDT');
    const panel = page.getByRole('region', { name: 'Order panel' });
    await panel.getByRole('combobox', { name: 'How the stop loss is set' }).tap();
    await page.getByRole('option', { name: 'ATR 1.0×' }).tap();
    await panel.getByRole('switch', { name: 'Manual' }).tap();
    await panel.getByRole('button', { name: /^Market Long/ }).tap();
    await page.getByRole('button', { name: /^Send order/ }).click();
    const position = cardRow(page, /^AVAX/);
    await expect(position).toContainText('OPENING');
    // While the order is being filled the row has a single button. Close appears only after the
    // minute that the next step lets pass.
    await expect(position.getByRole('button')).toHaveCount(1);
    await service.control({ do: 'moveClock', ms: 60_000 });
    await position.getByRole('button', { name: /^Close/ }).tap();

    await closer(page).getByRole('button', { name: 'Close all' }).click();
    const answer = question(page).getByRole('button', { name: 'Close 100%' });
    // Makes sure that the question takes presses before its button is measured, since the raw taps
    // below wait for nothing.
    await answer.click({ trial: true });
    const { x, y } = (await answer.boundingBox()) ?? { x: 0, y: 0 };
    await page.touchscreen.tap(x + 20, y + 20);
    // Taps a point on the screen, not an element. It therefore hits whatever is there after the
    // first tap, as a real finger would.
    await page.touchscreen.tap(x + 20, y + 20);
    await expect(position).toBeHidden();
    await expect(closer(page)).toBeHidden();
    await expect(page.getByText(/: Position closed$/)).toBeVisible();
    expect(await sentTo(service, /\/close$/)).toHaveLength(1);
  });

  test('a wide table scrolls by itself and never widens the page', async ({ page }) => {
    await openCard(page);
    const pageWidth = () => page.evaluate(() => document.documentElement.scrollWidth);
    for (const tab of await positionsCard(page).getByRole('tab').all()) {
      await tab.tap();
      // Row 0 is the header. The second row shows that the content of the tab has loaded, as an
      // empty table could not widen the page.
      await expect(positionsCard(page).getByRole('row').nth(1)).toBeVisible();
      // Equals the width of the screen, so nothing sticks out to the side. The name of the tab
      // serves as the message if it fails.
      expect(await pageWidth(), await tab.innerText()).toBe(390);
    }
    // The loop has left its last tab open, and this check refers to that one.
    const result = positionsCard(page).getByRole('columnheader', { name: 'PnL' });
    await expect(result, 'nobody has to scroll the history sideways').toBeInViewport({ ratio: 1 });
  });

  test('the smallest phone shows the result of a position and its buttons whole, without scrolling', async ({
    page,
  }) => {
    await page.setViewportSize({ width: 360, height: 640 });
    await openCard(page);
    const pair = await mine(page).getByRole('rowheader').boundingBox();
    const result = await mine(page).locator('.result').boundingBox();
    const edit = await mine(page).getByRole('button', { name: /^Edit/ }).boundingBox();
    // The result has to begin to the right of where the pair ends, so the two do not overlap. If
    // the pair is missing, the limit becomes 360, the full width, and the check fails.
    expect(result?.x).toBeGreaterThan((pair?.x ?? 0) + (pair?.width ?? 360));
    expect((edit?.x ?? 360) + (edit?.width ?? 0)).toBeLessThanOrEqual(360);
  });

  test('the buttons of a position are large enough on a phone that lies on its side', async ({ page }) => {
    // Wider than the upright phone but only 390 high, so a layout that goes by width alone could
    // fall back to small buttons for a mouse.
    await page.setViewportSize({ width: 844, height: 390 });
    await openCard(page);
    // Measures the buttons of the first row only, then those of the dialog that Close opens. An
    // empty list means that none is too small.
    expect(await tooSmallForFingers(page, '.positions tbody > :first-child .actions')).toEqual([]);
    await mine(page)
      .getByRole('button', { name: /^Close/ })
      .tap();
    expect(await tooSmallForFingers(page, '.dialog')).toEqual([]);
  });
});
