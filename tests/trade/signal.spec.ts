/*
 * Drives the order panel's signal mode in a browser: text is pasted, read into the form, then
 * saved to wait for its price or traded at once. The tests steer the service through its control
 * calls, which set prices and prepare refusals or delays, and then read its log to see which
 * signals really arrived. What the panel shows is therefore checked against what was sent. Most of
 * them start with openSignals and read. The later tests let an answer arrive late, after the pair
 * or the mode has changed.
 */
import type { Page } from '@playwright/test';
import { callAs, expect, holdBack, restHand, type Service, test } from '#tests/fixtures';
import { runAhead } from '#tests/testClock';
import { openTrade, orderPanel } from '#tests/tradePage';

const field = (page: Page, name: string) => orderPanel(page).getByLabel(name, { exact: true });
const button = (page: Page, name: string | RegExp) => orderPanel(page).getByRole('button', { name });
/**
 * The label follows the form: "Save pending" for a signal that waits, "Long now" or "Short now"
 * for one that is traded at once. A locator is looked up anew at each use, so the same call still
 * finds the button after its label has changed.
 */
const sendButton = (page: Page) => button(page, /^(Save pending|Long now|Short now)/);
const targets = (page: Page) => page.getByRole('dialog', { name: 'Take-profit targets' });

/**
 * The log also holds other requests, such as those for parsing, so both the method and the exact
 * path are compared.
 */
const sentSignals = async (service: Service) =>
  (await service.log()).filter(({ method, path }) => method === 'POST' && path === '/signal/manual');

/** Opens the order panel's signal mode, beside a pair at a price of 30. */
async function openSignals(page: Page, service: Service): Promise<void> {
  // The price is set before the page opens, so that the panel doesn't start from another one.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 30 });
  await openTrade(page, 'AVAXUSDT');
  await orderPanel(page).getByRole('tab', { name: '/signal' }).click();
}

/**
 * Puts a text into the field and has it read. It returns when "Read" can be pressed again, so
 * callers can look at the filled form straight away.
 */
async function read(page: Page, text: string): Promise<void> {
  await field(page, 'Paste a signal').fill(text);
  await button(page, 'Read').click();
  await expect(button(page, 'Read')).toBeEnabled();
}

test('a pasted signal waits for its price, and becomes a position with its stop and targets', async ({
  page,
  service,
}) => {
  await openSignals(page, service);
  await read(page, 'AVAXUSDT LONG\nEntry: 29\nSL 28\nTP1 31\nTP2 32');
  await expect(field(page, 'Entry')).toHaveValue('29');
  // A long at 29 waits for a range that ends at its entry. Of the prices used here, 30 lies above
  // the range and 28.9 lies inside it.
  await expect(orderPanel(page).locator('.kv', { hasText: 'Waits for' })).toContainText('28.7500 – 29.0000');
  // The label tells the present state, so this click switches the filter off. The sent body shows
  // it as wick_filter: false.
  await button(page, 'Wick ON').click();
  const warning = orderPanel(page).getByText('The order won’t wait');
  // 28.9 is between 28.75 and 29, so the order would be filled at once. The panel has to say so,
  // and has no distance left to show.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 28.9 });
  await expect(warning).toBeVisible();
  await expect(orderPanel(page).locator('.kv', { hasText: 'Price now' })).not.toContainText('distance');
  // The price leaves the range before the signal is saved. At 28.9 it would not wait, and the
  // steps below need one that does.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 30 });
  await expect(warning).toBeHidden();
  // The second click of the pair must not save the signal again, which the length of the log shows
  // below.
  await sendButton(page).dblclick();
  await expect(orderPanel(page).getByText('The Long signal for AVAXUSDT is saved.')).toBeVisible();
  const sent = await sentSignals(service);
  expect(sent).toHaveLength(1);
  expect(sent[0]?.body).toMatchObject({ mode: 'pending', entry: 29, sl: 28, tps: [31, 32], wick_filter: false });
  const replaced = orderPanel(page).getByText('A Long signal for AVAXUSDT waits already, at 29.0000.');
  // The form still holds the signal that was just saved. Comparing the two must not lead to a
  // notice that the signal replaces itself; the notice comes with the next text for this pair.
  await expect(replaced, 'the saved signal itself').toBeHidden();
  await read(page, 'AVAXUSDT SHORT\nEntry: 31\nSL 32\nTP1 27');
  await expect(replaced).toBeVisible();

  // The price enters the range again, now with the signal saved, and the service opens the
  // position. Its row shows the stop 28, then the targets 31 and 32; the pattern leaves room for
  // further decimals.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 28.9 });
  const position = page.getByRole('row', { name: /AVAX/ });
  await expect(position).toContainText(/28\.0.* · 31\.0.* \/ 32\.0/);
});

test('a new text empties the prices of the last signal, and “Read” keeps those that are typed beside it', async ({
  page,
  service,
}) => {
  await openSignals(page, service);
  await read(page, 'AVAXUSDT LONG\nEntry: 29\nSL 28\nTP1 31');
  await expect(sendButton(page)).toBeEnabled();
  // Deletes one character at the end, so "TP1 31" becomes "TP1 3", and then the whole text.
  // Neither may touch the prices that were read before.
  await field(page, 'Paste a signal').press('Control+End');
  await page.keyboard.press('Backspace');
  await field(page, 'Paste a signal').fill('');
  await expect(field(page, 'Entry'), 'deleting the text keeps them').toHaveValue('29');
  // This text names no price at all. The old entry of 29 must not stay beside it, or it could be
  // sent as if it belonged to the new text.
  await field(page, 'Paste a signal').fill('Good morning all');
  await expect(field(page, 'Entry')).toHaveValue('');
  await expect(sendButton(page)).toBeDisabled();
  await field(page, 'Entry').fill('28');
  await field(page, 'Stop loss').fill('27');
  await field(page, 'Take profit').click();
  await targets(page).getByLabel('TP1').fill('33');
  await targets(page).getByRole('button', { name: 'Close' }).click();
  // "Read" is pressed without filling in the text again, since a new text would empty the prices
  // that were just typed.
  await button(page, 'Read').click();
  await expect(button(page, 'Read')).toBeEnabled();
  await sendButton(page).click();
  // The click doesn't wait for the request, hence the poll. Arrays must also agree in length, so a
  // second signal would fail here.
  await expect.poll(() => sentSignals(service)).toMatchObject([{ body: { entry: 28, sl: 27, tps: [33] } }]);
});

test('a signal that is traded at once is sent as it was confirmed, once', async ({ page, service }) => {
  await openSignals(page, service);
  // The entry is a range here. The body below carries its middle: (30 + 29.8) / 2 = 29.9.
  await read(page, 'AVAXUSDT SHORT\nEntry: 30 - 29.8\nSL 31\nTP1 28\nTP2 27');
  // Without exact, "Now" would also match longer texts such as "Price now".
  await orderPanel(page).getByText('Now', { exact: true }).click();
  // The second click must not get through to the question that the first one opens.
  await sendButton(page).dblclick();
  const question = page.getByRole('dialog', { name: 'Trade Short AVAXUSDT' });
  const row = (name: string) => question.locator('.kv', { hasText: name }).locator('dd');
  // The question shows what a trade at once would pay, close to 30, and not the 29.9 from the
  // text.
  await expect(row('Entry'), 'the market’s price').toHaveText(/^30\.0|^29\.99/);
  // The first target is written out and the others are counted: 28 and 27 give "28.0000 +1".
  await expect(row('Take profit')).toHaveText('28.0000 +1');
  // parseInt takes the leading digits and drops what follows them. The number is kept to compare
  // it with the leverage that is sent.
  const leverage = Number.parseInt(await row('Leverage').innerText(), 10);

  // The answer takes two seconds, so the repeated clicks and Escape below fall into the time when
  // the signal is on its way.
  await service.control({ do: 'answer', method: 'POST', path: '/signal/manual', delayMs: 2000 });
  // The text is visible only for a moment.
  const isShown = page.waitForFunction(() => document.body.textContent?.includes('Signal confirmed'));
  await question.getByRole('button', { name: /^Execute now/ }).click({ clickCount: 3 });
  await page.keyboard.press('Escape');
  await expect(question, 'stays while the signal is on its way').toBeVisible();
  await isShown;
  await expect(question).toBeHidden();
  const sent = await sentSignals(service);
  expect(sent).toHaveLength(1);
  // toEqual also fails on additional fields, so nothing but these may be sent. A Short goes out as
  // SELL.
  expect(sent[0]?.body).toEqual({
    mode: 'one-shot',
    symbol: 'AVAXUSDT',
    direction: 'SELL',
    entry: 29.9,
    sl: 31,
    tps: [28, 27],
    leverage,
  });
});

test('a signal without an entry gets the price of its own pair when it is traded now, and keeps it', async ({
  page,
  service,
}) => {
  // The page opens with AVAXUSDT at 30, while the text names SOLUSDT at 140. The two are so far
  // apart that the entry shows which pair's price was taken.
  await service.control({ do: 'setPrice', symbol: 'SOLUSDT', price: 140 });
  await openSignals(page, service);
  await orderPanel(page).getByText('Now', { exact: true }).click();
  await read(page, 'SOLUSDT LONG\nEntry: market\nSL 130\nTP1 170\nSell half at 150');
  await expect(sendButton(page)).toBeEnabled();
  const entry = await field(page, 'Entry').inputValue();
  // With 0 digits the difference must be below 0.5, which leaves room for small moves of the
  // price.
  expect(Number(entry)).toBeCloseTo(140, 0);
  await service.control({ do: 'setPrice', symbol: 'SOLUSDT', price: 145 });
  // Waits until the panel has the new price. Without this the entry could look unchanged merely
  // because 145 had not arrived yet.
  await expect(orderPanel(page).locator('.kv', { hasText: 'Price now' })).toContainText('145');
  await expect(field(page, 'Entry')).toHaveValue(entry);
  // An emptied field stays empty while it has the focus, so that a price can be typed. Leaving it
  // with Tab fills in a price again, and the signal can be sent.
  await field(page, 'Entry').fill('');
  await expect(sendButton(page), 'another price can be typed').toBeDisabled();
  await field(page, 'Entry').press('Tab');
  await expect(sendButton(page)).toBeEnabled();
});

test('a signal is traded at once only with a risk that the service has stored', async ({ page, service }) => {
  await openSignals(page, service);
  await read(page, 'AVAXUSDT LONG\nEntry: 30\nSL 28\nTP1 34');
  await orderPanel(page).getByText('Now', { exact: true }).click();
  await expect(sendButton(page)).toBeEnabled();
  // The first two digits, since the others change with the price.
  const [atRisk = ''] = (await sendButton(page).innerText()).match(/\$\d\d/) ?? [];
  // Holding the request back makes the time between choice and answer long enough to see that
  // nothing can be sent in it. The refusal prepared below takes effect once letGo has been called.
  const letGo = await holdBack(page, /risk-overrides/, 'PATCH');
  await service.control({ do: 'answer', method: 'PATCH', path: '/profile/risk-overrides', status: 503, body: {} });
  await orderPanel(page).getByText('0.5%', { exact: true }).filter({ visible: true }).click();
  await expect(sendButton(page)).toBeDisabled();
  letGo();
  await expect(sendButton(page)).toBeEnabled();
  // The service refused the 0.5%, so the button must show the same amount at risk as before the
  // choice.
  await expect(sendButton(page), 'the last risk still counts').toContainText(atRisk);

  await sendButton(page).click();
  const question = page.getByRole('dialog', { name: 'Trade Long AVAXUSDT' });
  await expect(question).toBeVisible();
  // Changes the stored risk by a direct call while the question is open. The question was asked
  // for the old risk, so confirming it must send nothing.
  await callAs(page, 'PATCH /profile/risk-overrides', { risk_pct_per_trade: '3' });
  await question.getByRole('button', { name: /^Execute now/ }).click();
  await expect(page.getByText('Your risk has changed meanwhile').first()).toBeVisible();
  await expect(question).toBeHidden();
  expect(await sentSignals(service)).toEqual([]);
});

test('a signal is not traded at once if the price moves too far while its question is read', async ({
  page,
  service,
}) => {
  await openSignals(page, service);
  await read(page, 'AVAXUSDT LONG\nEntry: 30\nSL 27\nTP1 40');
  await orderPanel(page).getByText('Now', { exact: true }).click();
  await sendButton(page).click();
  const question = page.getByRole('dialog', { name: 'Trade Long AVAXUSDT' });
  const confirm = question.getByRole('button', { name: /^Execute now/ });
  // A trial click waits until the button could be clicked, but doesn't click it. The question is
  // thus ready before the price moves.
  await confirm.click({ trial: true });
  // 27.1 is nearly 10% below the entry of 30 but still above the stop at 27. The refusal comes
  // from the size of the move, not from a stop that was passed.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 27.1 });
  // The page must have received the new price before the click, or it would still compare with the
  // old one.
  await expect(page.locator('.pair-strip .last')).toHaveText(/^27/);
  await confirm.click();
  await expect(question).toBeHidden();
  await expect(page.getByText('The price has moved too far').first()).toBeVisible();
  expect(await sentSignals(service)).toEqual([]);
});

test('a signal is not traded at once while the price is unknown, as after a sleep', async ({ page, service }) => {
  await openSignals(page, service);
  await read(page, 'AVAXUSDT SHORT\nEntry: 30\nSL 31\nTP1 28');
  await orderPanel(page).getByText('Now', { exact: true }).click();
  await sendButton(page).click();
  const question = page.getByRole('dialog', { name: 'Trade Short AVAXUSDT' });
  // The pointer is put on the button in advance. After the jump in time the bare mouse events
  // press it at once, whereas click() would first run its own checks and waits.
  await question.getByRole('button', { name: /^Execute now/ }).hover();
  await restHand(page);
  // Stays in force until the test ends, so these requests can't bring a fresh price after the
  // jump.
  await holdBack(page, /markets\/pair/);
  // 60 × 60,000 is an hour in milliseconds.
  await page.evaluate(runAhead, 60 * 60_000);
  await page.mouse.down();
  await page.mouse.up();
  await expect(orderPanel(page).getByText('No current price is coming in').first()).toBeVisible();
  await expect(question).toBeHidden();
  expect(await sentSignals(service)).toEqual([]);
});

test('a signal with its stop on the wrong side is not sent, and a refusal keeps the form', async ({
  page,
  service,
}) => {
  await openSignals(page, service);
  await read(page, 'AVAXUSDT LONG\nEntry: 29\nSL 30\nTP1 31');
  await expect(orderPanel(page).getByText('For a long, the stop loss must be below the entry.')).toBeVisible();
  await expect(sendButton(page)).toBeDisabled();
  // A comma before one digit is taken as a decimal mark: 28.5 is below the entry of 29, so the
  // signal can be sent.
  await field(page, 'Stop loss').fill('28,5');
  // The message is a bare "x", so the text of the alert must come from the code.
  const error = { code: 'EMERGENCY_ACTIVE', message: 'x' };
  await service.control({
    do: 'answer',
    method: 'POST',
    path: '/signal/manual',
    status: 409,
    body: { detail: { error } },
  });
  await sendButton(page).click();
  await expect(orderPanel(page).getByRole('alert').filter({ hasText: 'emergency stop is active' })).toBeVisible();
  // The field keeps what was typed, comma included, so that the user can try again.
  await expect(field(page, 'Stop loss')).toHaveValue('28,5');
});

test('"65,000" is never read as 65, pasted or typed', async ({ page, service }) => {
  await openSignals(page, service);
  // A comma before three digits may separate thousands or decimals. The text is put into the
  // fields as it stands, and the signal can't be sent.
  await read(page, 'AVAXUSDT LONG\nEntry: 65,000\nSL 63,000\nTP1 66,000');
  await expect(field(page, 'Entry')).toHaveValue('65,000');
  await expect(field(page, 'Stop loss')).toHaveValue('63,000');
  await expect(sendButton(page)).toBeDisabled();
  await read(page, 'AVAXUSDT LONG\nEntry: 29 - 28\nSL 27\nTP1 31');
  await expect(sendButton(page)).toBeEnabled();

  // Needs a form that can be sent, and leaves one behind: it puts the unclear number into one
  // field, checks that this alone blocks sending, and restores the old value. The fields can
  // therefore be checked one after the other.
  const holdsBack = async (input: ReturnType<typeof field>) => {
    const before = await input.inputValue();
    await input.fill('65,000');
    await expect(sendButton(page)).toBeDisabled();
    await expect(input).toHaveValue('65,000');
    await input.fill(before);
    await expect(sendButton(page)).toBeEnabled();
  };
  for (const name of ['Upper entry', 'Lower entry', 'Stop loss']) await holdsBack(field(page, name));
  // Without its lower end the range 29 - 28 becomes a single entry of 29. That happens when the
  // field is left, hence the focus on another one.
  await field(page, 'Lower entry').fill('');
  await field(page, 'Stop loss').focus();
  await expect(field(page, 'Entry'), 'the range has ended').toHaveValue('29');
  await holdsBack(field(page, 'Entry'));

  await field(page, 'Take profit').click();
  // TP1 still holds a valid 31, so the signal would be complete without TP2. Sending it would
  // silently drop a target.
  await targets(page).getByLabel('TP2').fill('67,000');
  await targets(page).getByRole('button', { name: 'Close' }).click();
  await expect(sendButton(page), 'a target that was meant must not be left out').toBeDisabled();
  await expect(orderPanel(page).getByText('A target is unclear')).toBeVisible();
});

test('a signal for another pair takes the form along, and an answer that comes too late does nothing', async ({
  page,
  service,
}) => {
  await openSignals(page, service);
  await button(page, 'Band Limit').click();
  // A value the text doesn't contain, typed with a comma, shows below that the form itself moves
  // to the other pair.
  await field(page, 'Tolerance').fill('0,7');
  await read(page, 'SOLUSDT SHORT\nEntry: 140\nSL 150\nTP1 120');
  await expect(page).toHaveURL(/pair=SOLUSDT/);
  await expect(orderPanel(page).getByRole('tab', { name: '/signal' })).toHaveAttribute('aria-selected', 'true');
  await expect(field(page, 'Entry')).toHaveValue('140');
  await expect(field(page, 'Tolerance')).toHaveValue('0,7');
  await expect(sendButton(page)).toHaveText(/Short/);

  // The answer is held back so that the user can open another pair while the text is being read.
  const letGo = await holdBack(page, /signal\/parse/);
  await field(page, 'Paste a signal').fill('AVAXUSDT LONG\nEntry: 29\nSL 28\nTP1 31');
  // The wait starts before the answer is released, since one that began later could miss it.
  const answer = page.waitForResponse('**/signal/parse');
  await button(page, 'Read').click();
  await page
    .getByRole('button', { name: /ETHUSDT/ })
    .first()
    .click();
  await expect(page).toHaveURL(/pair=ETHUSDT/);
  letGo();
  await answer;
  // Nothing is supposed to happen, so there is no change to wait for. The pause gives the late
  // answer time to do harm before the address is checked again.
  await page.waitForTimeout(300);
  await expect(page).toHaveURL(/pair=ETHUSDT/);
  await orderPanel(page).getByRole('tab', { name: '/signal' }).click();
  await expect(field(page, 'Entry')).toHaveValue('');

  // The second case keeps the pair but leaves the signal mode before the answer comes.
  const letNextGo = await holdBack(page, /signal\/parse/);
  await field(page, 'Paste a signal').fill('ETHUSDT LONG\nEntry: 2900\nSL 2800\nTP1 3100');
  const nextAnswer = page.waitForResponse('**/signal/parse');
  await button(page, 'Read').click();
  await orderPanel(page).getByRole('tab', { name: '/trade' }).click();
  letNextGo();
  await nextAnswer;
  await page.waitForTimeout(300);
  // Short is left from the SOLUSDT signal, while the late text says LONG. If that answer were
  // still used, the direction would change here.
  await expect(button(page, /^Market/), 'an order that is being made keeps its direction').toHaveText(/Short/);
});

test('beside two charts, a signal is never filled in for a pair that it does not name', async ({ page, service }) => {
  await openSignals(page, service);
  const charts = page.locator('.trade-chart-slot');
  await charts.first().getByRole('button', { name: 'Two charts' }).click();
  // Moves the order panel to the first chart's pair, so that reading has to replace a pair that
  // was chosen through a chart.
  await charts.first().getByRole('button', { name: 'Trade this chart' }).click();
  await orderPanel(page).getByRole('tab', { name: '/signal' }).click();
  await read(page, 'SOLUSDT SHORT\nEntry: 140\nSL 150\nTP1 120');
  await expect(page).toHaveURL(/pair=SOLUSDT/);
  await expect(field(page, 'Entry')).toHaveValue('140');
  // The market button names the pair that would be traded, so it shows whether the panel has
  // followed along with the address.
  await orderPanel(page).getByRole('tab', { name: '/trade' }).click();
  await expect(button(page, /^Market Short/)).toHaveText(/SOLUSDT/);
});

test('without the service’s parser the client reads the text', async ({ page, service }) => {
  await openSignals(page, service);
  // The refusal holds for several requests, so that asking again doesn't help.
  await service.control({ do: 'answer', method: 'POST', path: '/signal/parse', status: 502, times: 5 });
  // Short wording on one line: the pair lacks its USDT, and "buy" stands for a long.
  await read(page, '$AVAX buy 29 sl 28 tp 31');
  await expect(field(page, 'Entry')).toHaveValue('29');
  // The target is the text of a button, not the value of an input.
  await expect(field(page, 'Take profit')).toHaveText('31');
});
