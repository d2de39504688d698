/*
 * Drives the trade page through waiting zones, waiting signals, price alerts and the controls of
 * automatic trading. A test signs in, sets prices and creates its records straight at the service,
 * then opens a card of the page and acts on it as a user would. The checks go both ways: what the
 * row, dialog or toast shows, and which requests sentTo finds at the service, so that a doubled or
 * outdated press is noticed even if the page looks right. Prices, clock, lost answers and delays
 * are steered through service.control. Records have to exist before a row is used, and signing in
 * comes before everything that calls the service as the user.
 */
import type { Page } from '@playwright/test';
import type { Position } from '#records/trading';
import type { Zone } from '#records/zones';
import { callAs, expect, holdBack, restHand, type Service, signIn, test } from '#tests/fixtures';
import { runAhead } from '#tests/testClock';
import { cardRow, cardTab, positionsCard, sentTo } from '#tests/tradePage';

/** The trader has nothing on this pair, so prices that a test sets trigger nothing else. */
const PAIR = 'DOTUSDT';

/**
 * A name given as a string matches a part of the accessible name, in upper or lower case. The
 * locator searches anew at each use, so one constant serves a dialog that closes and opens again.
 */
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
/**
 * Text given as a string matches a part of the toast, so a single word such as 'already' is enough
 * to tell the answers apart.
 */
const told = (page: Page, text: string | RegExp) => page.locator('.toast', { hasText: text });

/**
 * English is fixed here because the tests find buttons, dialogs and messages by their English
 * words.
 */
const begin = (page: Page) => signIn(page, 'trader', { language: 'en' });

/**
 * Loads the page from the start, so it sees the records that were created before. It opens on
 * BTCUSDT and not on PAIR, which lets a test notice when a click on a row switches the pair.
 */
async function openCard(page: Page, name: string): Promise<void> {
  await page.goto('/?tab=Trade&pair=BTCUSDT');
  await cardTab(page, name).click();
}

/** A zone to buy in, right below a price that the test sets. */
async function installZone(page: Page, service: Service): Promise<void> {
  // The price of 5 lies above the upper edge of 4.9, so the zone waits. A test makes it trade by
  // setting a price inside the band, such as 4.8.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5 });
  // The filter starts switched off, and the tests compare the bodies of later changes with that.
  // The timeframe H1 appears on the page as 1h.
  const band = { zone_low: 4.7, zone_high: 4.9, direction: 'BUY', tf: 'H1', wick_filter: false };
  await callAs(page, 'POST /zones', {
    symbol: PAIR,
    ...band,
    tp_mode: 'fixed',
    rr: '1:2',
    expire_hours: 24,
    leverage: 5,
  });
}

/**
 * At a price of 5 the signal waits, since it buys lower, at 4.8. The stop is a parameter because
 * its distance from the entry decides which leverage is possible and whether the page refuses an
 * execution by itself.
 */
const sendSignal = (page: Page, sl = 4.5) =>
  callAs(page, 'POST /signal/manual', {
    mode: 'pending',
    symbol: PAIR,
    direction: 'BUY',
    entry: 4.8,
    sl,
    tps: [5.5],
    leverage: 5,
    tf: 'H4',
  });

/** Changes a waiting zone or signal on the pair, as another device would. */
async function changeElsewhere(page: Page, kind: 'zone' | 'signal', changes: object): Promise<void> {
  // Zones and signals come from the same address and differ only by kind, and both are changed
  // under the same path below. That is why one helper serves the two.
  const { items } = await callAs(page, `GET /zones?kind=${kind}`);
  // Takes the first record on the pair, so a test should have only one of that kind there. Without
  // a record the destructuring throws, and the test ends here instead of patching nothing.
  const { id } = items.find(({ symbol }: Zone) => symbol === PAIR);
  await callAs(page, `PATCH /zones/id/${id}`, changes);
}

// Follows one zone from waiting to traded. The first half changes it in its dialog, where a
// refused number and a doubled Enter must not add requests. The second half lets it trade while
// the dialog is open again, which has to block saving.
test('a zone follows the live price, and leaves its open dialog once it has traded', async ({ page, service }) => {
  await begin(page);
  await installZone(page, service);
  await openCard(page, 'Pending zones');
  const zone = cardRow(page, /^DOT ▲ DEMAND/);
  // The live price may drift a little, so 4.99 to 5.01 is accepted, with two more digits. The
  // percentage is the way down to the upper edge: from 5 to 4.9 is 0.1, or 2.00%, and from 4.99 it
  // is about 1.80%.
  await expect(zone).toContainText(/4\.7000 – 4\.9000.*(4\.99|5\.0[01])\d\d · [12]\.\d\d%.*— Waiting.*24h/);

  await zone.getByRole('button', { name: 'Edit' }).click();
  const editor = dialog(page, 'Edit zone');
  // The dialog has to refuse this entry with a message. That nothing was sent for it shows further
  // down, where the list of changes holds a single body, the one with 48 hours.
  await editor.getByLabel('Expires in').fill('65,000');
  await editor.getByRole('button', { name: 'Save' }).click();
  await expect(editor.getByText('Enter a number of hours from 1')).toBeVisible();
  await editor.getByLabel('Expires in').fill('48');
  await editor.getByLabel('Leverage').fill('7');
  await page.keyboard.press('Enter');
  // The second press arrives while the first save may still be under way or the dialog is closing.
  // It must neither save again nor open anything.
  await page.keyboard.press('Enter');
  await expect(zone).toContainText('48h');
  await expect(editor).toBeHidden();
  const changes = await sentTo(service, /^\/zones\/id/);
  // Both edited fields go out as numbers. The filter goes along though nobody touched it, while
  // untouched values such as the edges of the zone stay out of the body.
  expect(changes.map(({ body }) => body)).toEqual([{ leverage: 7, expire_hours: 48, wick_filter: false }]);

  await zone.getByRole('button', { name: 'Edit' }).click();
  await editor.getByLabel('Leverage').fill('20');
  // 4.8 lies between 4.7 and 4.9, so the zone trades while its dialog is open with an unsaved
  // leverage of 20.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 4.8 });
  await expect(editor.getByText('This zone is no longer pending')).toBeVisible();
  await expect(editor.getByRole('button', { name: 'Save' })).toBeDisabled();
  // A disabled button alone does not prove that the keyboard cannot submit the form. The count
  // below still has to be 1, the request from the first half.
  await page.keyboard.press('Enter');
  await editor.getByRole('button', { name: 'Cancel' }).click();
  await expect(zone).toBeHidden();
  expect(await sentTo(service, /^\/zones\/id/)).toHaveLength(1);
  await cardTab(page, 'Positions').click();
  await expect(cardRow(page, /^DOT ▲ LONG/)).toBeVisible();
});

// The dialog sends the filter with every change seen here, so a value from an outdated list would
// silently switch it off again. It therefore has to open with the current value.
test('a wick filter that another device has switched on stays on when the zone is changed here', async ({
  page,
  service,
}) => {
  await begin(page);
  await installZone(page, service);
  await openCard(page, 'Pending zones');
  const edit = cardRow(page, /^DOT/).getByRole('button', { name: 'Edit' });
  // The row must be on the page before the other device changes the zone. Otherwise the page might
  // load the new value from the start, and the test would prove nothing.
  await expect(edit).toBeVisible();
  await changeElsewhere(page, 'zone', { wick_filter: true });
  await edit.click();
  const editor = dialog(page, 'Edit zone');
  await expect(editor.getByRole('radio', { name: 'On' })).toBeChecked();
  await editor.getByLabel('Leverage').fill('7');
  await editor.getByRole('button', { name: 'Save' }).click();
  await expect(editor).toBeHidden();
  // The last request is the one from the dialog. changeElsewhere has sent a PATCH to the same path
  // before it, so the position in the list matters.
  expect((await sentTo(service, /^\/zones\/id/)).at(-1)?.body).toEqual({ leverage: 7, wick_filter: true });
});

// Each press that matters is doubled, by mouse for the watch and by Enter for the cancellation,
// and each has to reach the service once. A later, separate press on Watch is allowed and gets its
// own answer.
test('a zone is watched once, and cancelled once by keyboard alone', async ({ page, service }) => {
  await begin(page);
  await installZone(page, service);
  await openCard(page, 'Pending zones');
  const zone = cardRow(page, /^DOT/);
  await zone.getByRole('button', { name: 'Watch' }).dblclick();
  await expect(told(page, 'Zone watch created')).toBeVisible();
  expect(await sentTo(service, /zone-watch/)).toHaveLength(1);
  // Separates the next click from the double one before it, because this click is meant as a new
  // decision and must not be swallowed as a repetition.
  await restHand(page);
  await zone.getByRole('button', { name: 'Watch' }).click();
  await expect(told(page, 'already')).toBeVisible();

  await zone.getByRole('button', { name: 'Cancel' }).focus();
  await page.keyboard.press('Enter');
  const question = dialog(page, 'Cancel this zone?');
  await expect(question, 'tells it from others on the same pair').toContainText('4.7000 – 4.9000 · 1h');
  // This press follows the one that opened the question. It must not answer it in either
  // direction, so the question has to be still there afterwards.
  await page.keyboard.press('Enter');
  await expect(question, 'answered by the second press of a double one').toBeVisible();
  // The attribute has to be gone before the real answer. An Enter pressed earlier could be taken
  // for a part of the press that opened the question.
  await expect(question).not.toHaveAttribute('data-deaf');
  await question.getByRole('button', { name: 'Yes, cancel it' }).focus();
  await page.keyboard.press('Enter');
  // The doubled Enter must not cancel twice or reach the page behind the question. The count below
  // allows one request.
  await page.keyboard.press('Enter');
  await expect(zone).toBeHidden();
  expect(await sentTo(service, /^\/zones\/id/)).toHaveLength(1);
});

test('a zone or signal that has traded without an event can no longer be changed or executed, and disappears', async ({
  page,
  service,
}) => {
  // Switched off before signing in, so the page never hears by an event that a record has traded.
  // It has to find out when the user presses Save or Execute.
  await service.control({ do: 'setRealtime', on: false });
  await begin(page);
  await installZone(page, service);
  await openCard(page, 'Pending zones');
  await cardRow(page, /^DOT/).getByRole('button', { name: 'Edit' }).click();
  const editor = dialog(page, 'Edit zone');
  const save = editor.getByRole('button', { name: 'Save' });
  // Waits until the dialog takes presses. Otherwise the page could find out by itself first.
  await save.click({ trial: true });
  await service.control({ do: 'setPrice', symbol: PAIR, price: 4.8 });
  // The service trades a zone within a second after the price has reached it.
  await service.control({ do: 'moveClock', ms: 2000 });
  await save.click();
  await expect(editor.getByText('This zone is no longer pending')).toBeVisible();
  await editor.getByRole('button', { name: 'Cancel' }).click();

  // Back above the entry of 4.8, so that the signal created next waits instead of trading at once.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5 });
  // With a nearer stop loss the page would refuse by itself once it knows the next price.
  await sendSignal(page, 4);
  await openCard(page, 'Pending signals');
  await cardRow(page, /^DOT/).getByRole('button', { name: 'Execute' }).click();
  const execute = dialog(page, 'Execute the signal now?').getByRole('button', { name: 'Execute now' });
  await execute.click({ trial: true });
  // 4.75 is just below the entry of 4.8 and far above the stop at 4, so the signal trades and its
  // position stays open. The question on the page still shows it as waiting.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 4.75 });
  await service.control({ do: 'moveClock', ms: 2000 });
  await execute.click();
  await expect(execute).toBeHidden();
  await expect(cardRow(page, /^DOT/)).toBeHidden();
  // The page has to look at the signal again after the press and before it sends anything. An
  // execution that the service merely refused would appear in this list and fail the test.
  expect(await sentTo(service, /execute$/)).toEqual([]);
});

// What the user agrees to is the signal as the question shows it. The test changes it once before
// the question opens, once while it is open, and finally makes its current state impossible to
// load.
test('a signal is executed only as its question shows it, and not without knowing how it is now', async ({
  page,
  service,
}) => {
  await begin(page);
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5 });
  await sendSignal(page, 4.4);
  await openCard(page, 'Pending signals');
  const execute = cardRow(page, /^DOT/).getByRole('button', { name: 'Execute' });
  await expect(execute).toBeVisible();
  // The list on the page still holds a leverage of 5 when this happens, so the question has to
  // load the signal anew to show anything else.
  await changeElsewhere(page, 'signal', { leverage: 20 });
  await execute.click();
  const question = dialog(page, 'Execute the signal now?');
  // The stop at 4.4 is about 8.3% below the entry of 4.8. At 20× a liquidation would come after
  // roughly 5%, before the stop, while 7× leaves roughly 14%.
  await expect(question, 'the service lowers it, so that the stop comes first').toContainText('7×');
  await changeElsewhere(page, 'signal', { leverage: 12 });
  await question.getByRole('button', { name: 'Execute now' }).click();
  await expect(told(page, 'The signal has changed meanwhile')).toBeVisible();
  // The large number of repetitions makes further attempts and regular refreshes fail too. One
  // successful answer in between would let the question open.
  await service.control({ do: 'answer', method: 'GET', path: '/zones', status: 503, body: {}, times: 100 });
  await execute.click();
  await expect(told(page, 'The service does not answer')).toBeVisible();
  await expect(question).toBeHidden();
  expect(await sentTo(service, /execute$/)).toEqual([]);
});

test('a signal is not executed if the price has passed a target, or moves too far while the question is read', async ({
  page,
  service,
}) => {
  await begin(page);
  // 5.6 is above the take profit of 5.5. The signal still waits, as its entry of 4.8 is lower, but
  // executing it now would buy beyond its own target.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5.6 });
  await sendSignal(page);
  await openCard(page, 'Pending signals');
  const execute = cardRow(page, /^DOT/).getByRole('button', { name: 'Execute' });
  await execute.click();
  const question = dialog(page, 'Execute the signal now?');
  await expect(question.getByRole('alert')).toHaveText('The price has already passed a take profit.');
  await expect(question.getByRole('button', { name: 'Execute now' })).toBeDisabled();
  await question.getByRole('button', { name: 'Cancel' }).click();

  // 5.2 lies between the entry of 4.8 and the target of 5.5, so this time the question can be
  // answered.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5.2 });
  await execute.click();
  await expect(question).toContainText(/Price now5\.[12]/);
  // A trial click checks that the button can be pressed without pressing it. The question is then
  // complete at 5.2 before the price moves.
  await question.getByRole('button', { name: 'Execute now' }).click({ trial: true });
  // A fall from 5.2 to 4.9 is nearly 6%. It stays above the entry of 4.8, so the signal keeps
  // waiting and the refusal can only come from the size of the move.
  await service.control({ do: 'setPrice', symbol: PAIR, price: 4.9 });
  // The question already shows the new price when the button is pressed. Even so, the press has to
  // be refused, as the price has left the one at which the question opened.
  await expect(question).toContainText(/Price now4\.[89]/);
  await question.getByRole('button', { name: 'Execute now' }).click();
  await expect(page.getByText('The price has moved too far')).toBeVisible();
  expect(await sentTo(service, /execute$/)).toEqual([]);
});

// The first yes answers a question that is an hour old. It has to reload the question instead of
// executing, and only a second yes to the current values may send the request.
test('a yes to a question from before a sleep sends nothing, and the question opens again with current values', async ({
  page,
  service,
}) => {
  await begin(page);
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5 });
  await sendSignal(page);
  await openCard(page, 'Pending signals');
  await cardRow(page, /^DOT/).getByRole('button', { name: 'Execute' }).click();
  const question = dialog(page, 'Execute the signal now?');
  await expect(question).toContainText('5×');
  await changeElsewhere(page, 'signal', { leverage: 9 });
  // 60 × 60,000 ms is one hour. The function runs inside the page, in contrast to moveClock, which
  // is a command to the service.
  await page.evaluate(runAhead, 60 * 60_000);
  await question.getByRole('button', { name: 'Execute now' }).click();
  // 9× instead of 5× shows that the question was loaded again, and not merely left open.
  await expect(question).toContainText('9×');
  expect(await sentTo(service, /execute$/)).toEqual([]);
  await restHand(page);
  await question.getByRole('button', { name: 'Execute now' }).click();
  await expect(question).toBeHidden();
  await expect(cardRow(page, /^DOT/)).toBeHidden();
  expect(await sentTo(service, /execute$/)).toHaveLength(1);
});

// Opens two questions in a row, with the answer for the first arriving last. If the late one took
// over, the user's next press could execute a signal that he wants to cancel.
test('a question that took long to load does not replace another one that is open', async ({ page, service }) => {
  await begin(page);
  await sendSignal(page);
  await openCard(page, 'Pending signals');
  const signal = cardRow(page, /^DOT/);
  await expect(signal).toBeVisible();
  // Held back only after the row is visible, because the list of waiting signals may come from the
  // same address and could otherwise never appear.
  const letGo = await holdBack(page, /zones\?kind=signal/);
  await signal.getByRole('button', { name: 'Execute' }).click();
  await restHand(page);
  await signal.getByRole('button', { name: 'Cancel' }).click();
  const question = dialog(page, 'Cancel this signal?');
  await expect(question).toBeVisible();
  // Starts listening before the answer is let go. In the other order the answer could pass
  // unnoticed, and the test would wait in vain.
  const answered = page.waitForResponse(/zones\?kind=signal/);
  letGo();
  await answered;
  // Leaves the page a moment with the late answer, so that a wrongly opened question would be
  // there before the next press.
  await restHand(page);
  await question.getByRole('button', { name: 'Yes, cancel it' }).click();
  await expect(signal).toBeHidden();
  expect(await sentTo(service, /execute$/)).toEqual([]);
});

test('a row opens the pair and the timeframe of its signal', async ({ page, service }) => {
  await begin(page);
  await installZone(page, service);
  // The zone on the same pair has the timeframe H1 and the signal H4. Only the one of the signal
  // leads to the button with 4h that is expected below.
  await sendSignal(page);
  await openCard(page, 'Pending signals');
  await cardRow(page, /^DOT/).getByRole('button', { name: /^DOT/ }).click();
  await expect(page).toHaveURL(/pair=DOTUSDT/);
  await expect(page.getByRole('button', { name: /^4h/ })).toBeVisible();
});

test.describe('on a phone', () => {
  // Holds for the tests in this block only. tap() works only in a context with touch.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a signal is executed once, however often it is tapped', async ({ page, service }) => {
    await begin(page);
    await service.control({ do: 'setPrice', symbol: PAIR, price: 5 });
    await sendSignal(page);
    await openCard(page, 'Pending signals');
    await positionsCard(page).evaluate((card) => card.scrollIntoView());
    const cancel = cardRow(page, /^DOT/).getByRole('button', { name: /^Cancel/ });
    // A ratio of 1 asks for the whole button. By default a single visible pixel would satisfy the
    // check.
    await expect(cancel, 'nobody has to scroll sideways').toBeInViewport({ ratio: 1 });
    await expect(cardRow(page, /^DOT/).getByText('Entry 4.8000')).toBeInViewport({ ratio: 1 });
    const list = positionsCard(page).locator('.scroll');
    // The difference is the part of the list that can be scrolled to. At 0 the list has no
    // scrolling of its own.
    const hidden = await list.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight);
    expect(hidden, 'a swipe moves the page, not the list').toBe(0);
    await cardRow(page, /^DOT/).getByRole('button', { name: 'Execute' }).tap();
    const question = dialog(page, 'Execute the signal now?');
    // Labels and values follow each other without a space, since the text of neighbouring elements
    // is joined as it stands.
    await expect(question).toContainText(
      /Planned entry4\.8000.*Stop loss4\.5000.*Take profit5\.5000.*Price now(4\.99|5\.0[01])/,
    );
    const confirm = question.getByRole('button', { name: 'Execute now' });
    await confirm.tap();
    // With force the second tap does not wait until the button is ready, so it comes as fast as a
    // real double tap. The button may be gone already, so failing after 300 ms is allowed.
    await confirm.tap({ force: true, timeout: 300 }).catch(() => {});
    await expect(cardRow(page, /^DOT/)).toBeHidden();
    expect(await sentTo(service, /execute$/)).toHaveLength(1);
    await cardTab(page, 'Positions').tap();
    await expect(cardRow(page, /^DOT ▲ LONG/)).toBeVisible();
  });
});

test('alerts of every kind are described in words, with the distance that the price has to go', async ({
  page,
  service,
}) => {
  await begin(page);
  await service.control({ do: 'setPrice', symbol: PAIR, price: 5 });
  const on = { pair: PAIR, exchange: 'bybit' };
  await callAs(page, 'POST /alerts', { type: 'price', ...on, direction: 'above', target_price: '6' });
  // 1.5% of 5 is 0.075, so the band reaches from 4.925 to 5.075. The price of about 5 is inside,
  // and the row says so instead of giving a distance.
  await callAs(page, 'POST /alerts/proximity', { ...on, direction: 'any', target_price: '5', proximity_pct: '1.5' });
  // The timeframe is given in minutes here: 240 is shown as 4h.
  await callAs(page, 'POST /alerts', { type: 'zone', ...on, detector_id: 'sd_zone', tf: '240' });
  await callAs(page, 'POST /alerts', { type: 'news', ...on, keywords: ['parachain', 'treasury'] });
  await openCard(page, 'Alerts');
  const rows = cardRow(page, /^DOT/);
  // The array demands exactly four rows in this order, the reverse of the one in which the alerts
  // were created. From 5 to 6 is +20%, and the last pattern leaves room for a small drift: 4.99
  // gives 20.2%, 5.01 gives 19.8%.
  await expect(rows).toHaveText([
    /no target.*News.*crypto headline matches keyword: parachain, treasury.*ACTIVE/,
    /no target.*Zone.*price touches subscribed zone · 4h.*ACTIVE/,
    /In band.*Proximity.*price within 1\.5% around target 5.*ACTIVE/,
    /\+(19\.[6-9]|20\.[0-3])\d%.*Price.*crosses above 6.*ACTIVE/,
  ]);
});

test.describe('automatic trading', () => {
  const status = (page: Page) => page.getByRole('region', { name: 'Bot status' });

  /** Gives the trader an administrator's rights: the ready-made administrator has no positions of the scanner. */
  async function beginAsAdministrator(page: Page): Promise<void> {
    await begin(page);
    // Changes only the session that the page keeps in this tab. It needs the stored session of a
    // signed-in user, so signing in comes first.
    await page.evaluate(() => {
      const session = JSON.parse(sessionStorage.getItem('cv.auth') ?? '');
      Object.assign(session.state.user, { role: 'admin', is_superuser: true });
      sessionStorage.setItem('cv.auth', JSON.stringify(session));
    });
    // Loads the page again, so that it starts from the changed session. The three AUTO positions
    // awaited below are what the tests of this block count on.
    await page.goto('/?tab=Trade&pair=BTCUSDT');
    await expect(status(page)).toContainText('AUTO 3');
  }

  test('an emergency stop lists what it closes, and is sent once even if its answer is lost', async ({
    page,
    service,
  }) => {
    await beginAsAdministrator(page);
    // The service carries out the stop and the connection breaks before its answer arrives. The
    // page has to find out the result by itself, without sending the stop again.
    await service.control({ do: 'answer', method: 'POST', path: '/bot/emergency-stop', cut: 'after' });
    // Read before the stop, while the positions still exist, so that the question can be compared
    // with each of them.
    const auto: Position[] = await callAs(page, 'GET /positions?source=AUTO');
    await status(page).getByRole('button', { name: 'Emergency stop' }).dblclick();
    const question = dialog(page, '⚠ Emergency close · AUTO positions');
    await expect(question).toContainText(/Open AUTO positions3.*Exposure\$\d+\.\d\d/);
    for (const { pair, direction } of auto) {
      await expect(question).toContainText(`${pair} ${direction.toUpperCase()}`);
    }
    const confirm = question.getByRole('button', { name: 'Yes, emergency close' });
    // The word has to be typed exactly: in small letters it leaves the button disabled.
    await question.getByRole('textbox').fill('darurat');
    await expect(confirm).toBeDisabled();
    await question.getByRole('textbox').fill('DARURAT');
    await confirm.dblclick();
    await expect(told(page, 'The connection dropped')).toBeVisible();
    await expect(page.getByText('The emergency stop is active.')).toBeVisible();
    await expect(status(page)).toContainText('AUTO 0');
    await expect(cardRow(page, /AUTO/)).toHaveCount(0);
    expect(await sentTo(service, /emergency-stop/)).toHaveLength(1);
  });

  test('an emergency stop says which positions it could not close', async ({ page, service }) => {
    await beginAsAdministrator(page);
    const body = { closed_count: 2, failed_count: 1, detail: 'DOTUSDT' };
    // A ready answer replaces the real one, because the test needs a stop that succeeds only in
    // part. The toast has to be put together from these three values.
    await service.control({ do: 'answer', method: 'POST', path: '/bot/emergency-stop', status: 200, body });
    // A minute is longer than the checks wait. The question must take its figure of 3 from what
    // the page already knows, since an emergency cannot wait for a list.
    await service.control({ do: 'answer', method: 'GET', path: '/positions*', delayMs: 60_000, times: 9 });
    await status(page).getByRole('button', { name: 'Emergency stop' }).click();
    const question = dialog(page, '⚠ Emergency close · AUTO positions');
    await expect(question, 'without waiting for the list').toContainText(/Open AUTO positions3/);
    await question.getByRole('textbox').fill('DARURAT');
    await page.keyboard.press('Tab');
    await question.getByRole('button', { name: 'Yes, emergency close' }).click();
    await expect(told(page, 'Closed 2 positions · 1 failed (DOTUSDT)')).toBeVisible();
  });

  test('is paused and resumed after a question each, and only by administrators', async ({ page, service }) => {
    await beginAsAdministrator(page);
    await status(page).getByRole('button', { name: 'Pause AUTO' }).dblclick();
    await dialog(page, 'Pause trading?').getByRole('button', { name: 'Yes, pause' }).dblclick();
    await expect(status(page)).toContainText('Paused');
    await status(page).getByRole('button', { name: 'Resume' }).click();
    // This dialog is found without a name, which works only while a single one is open. Playwright
    // refuses to click if several match.
    await page.getByRole('dialog').getByRole('button', { name: 'Yes, resume' }).dblclick();
    await expect(status(page)).toContainText('Scanning');
    // Three of the four presses above are doubled, and still exactly one request of each sort may
    // arrive, in this order.
    expect((await sentTo(service, /^\/bot/)).map(({ path }) => path)).toEqual(['/bot/pause', '/bot/resume']);

    // Signs in anew as the plain trader, which replaces the session with the administrator's
    // rights.
    await begin(page);
    await page.goto('/?tab=Trade');
    // Awaited first, because a region that has not loaded yet has no buttons either and would pass
    // the next check.
    await expect(status(page)).toContainText('MANUAL');
    await expect(status(page).getByRole('button')).toHaveCount(0);
  });
});
