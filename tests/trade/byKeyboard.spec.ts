/*
 * Places an order, then creates, triggers and deletes an alert with the keyboard alone.
 * `recordAnnouncements` runs inside the page and leaves its record on the root element, where
 * `timesAnnounced` reads it, while `tabTo` and `focusedControl` know controls only by role and
 * accessible name. The recorder has to be registered before `goto`, because init scripts run only
 * in documents that open afterwards.
 */
import type { Page } from '@playwright/test';
import { callAs, expect, hearsPresses, restHand, signIn, test } from '#tests/fixtures';

/** Records what a screen reader announces by itself: text that is added to a live region which was there before. */
function recordAnnouncements(): void {
  const LIVE = '[aria-live=polite], [aria-live=assertive], [role=status], [role=log], [role=alert]';
  const announced: string[] = [];
  new MutationObserver((changes) => {
    for (const { addedNodes } of changes) {
      for (const node of addedNodes) {
        // The parent decides: a status region inserted with its text already inside has a parent
        // outside any region and does not count. An element with `role=alert` counts on insertion,
        // too.
        const isAnnounced =
          node.parentElement?.closest(LIVE) || (node instanceof Element && node.matches('[role=alert]'));
        if (isAnnounced && node.textContent) announced.push(node.textContent);
      }
    }
    document.documentElement.dataset.announced = announced.join('\n');
  }).observe(document, { childList: true, subtree: true });
}

const timesAnnounced = async (page: Page, text: RegExp) =>
  (await page.evaluate(() => document.documentElement.dataset.announced ?? ''))
    .split('\n')
    .filter((line) => text.test(line)).length;

/** The control with the focus, as in the accessibility tree: `button "Close"`. */
async function focusedControl(page: Page): Promise<string> {
  const control = page.locator(':focus');
  if ((await control.count()) === 0) return 'nothing';
  const [first = ''] = (await control.ariaSnapshot()).split('\n');
  return first;
}

/** Presses Tab until this control has the focus. */
async function tabTo(page: Page, control: RegExp): Promise<void> {
  const passed: string[] = [];
  // The limit turns a missing control or a trapped focus into an error that lists what was passed,
  // instead of a test that runs into its timeout.
  while (passed.length < 60) {
    await page.keyboard.press('Tab');
    const now = await focusedControl(page);
    if (control.test(now)) return;
    passed.push(now);
  }
  throw new Error(`No ${control} among:\n${passed.join('\n')}`);
}

test('an order and an alert can be made by keys alone: each message is announced once, and the focus is never lost', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.addInitScript(recordAnnouncements);
  await page.goto('/?tab=Trade&pair=DOTUSDT');
  await hearsPresses(page);
  const price = Number((await callAs(page, 'GET /markets/pair/DOTUSDT')).last_price);

  await tabTo(page, /link "To the order panel"/);
  await page.keyboard.press('Enter');
  await tabTo(page, /textbox "Quantity"/);
  await page.keyboard.type('20');
  await tabTo(page, /button "What stop loss does"/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tooltip')).toBeVisible();
  // A single Tab must reach the next field, so the open explanation may not be a stop of its own.
  await page.keyboard.press('Tab');
  await expect.poll(() => focusedControl(page)).toMatch(/combobox "How the stop loss is set"/);
  await tabTo(page, /textbox "SL price"/);
  // The stop of a long lies below the market: at a price of 4 this types 3.600.
  await page.keyboard.type((price * 0.9).toFixed(3));
  await tabTo(page, /button "Market Long DOTUSDT/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).not.toHaveAttribute('data-deaf');
  await tabTo(page, /button "Send order/);
  await page.keyboard.press('Enter');
  await expect.poll(() => timesAnnounced(page, /DOTUSDT order confirmed/)).toBe(1);
  await expect.poll(() => focusedControl(page)).toMatch(/button "Market Long DOTUSDT/);

  // This loads a new document, so the recorder starts again with an empty record.
  await page.goto('/?tab=Alerts');
  await expect(page.getByRole('button', { name: '+ New rule' })).toBeVisible();
  await tabTo(page, /button "\+ New rule"/);
  await page.keyboard.press('Enter');
  await expect.poll(() => focusedControl(page)).toMatch(/radio "Price" \[checked\]/);
  await page.keyboard.press('Escape');
  await expect.poll(() => focusedControl(page)).toMatch(/button "\+ New rule"/);
  await restHand(page);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).not.toHaveAttribute('data-deaf');
  await tabTo(page, /textbox "Pair"/);
  await page.keyboard.type('dot');
  await tabTo(page, /textbox "Target price"/);
  await page.keyboard.type((price * 1.05).toFixed(3));
  // The delay leaves the form waiting for a while before the refusal, after which the focus must
  // still be in the field that sent it.
  await service.control({ do: 'answer', method: 'POST', path: '/alerts', status: 500, body: {}, delayMs: 300 });
  await page.keyboard.press('Enter');
  await expect.poll(() => timesAnnounced(page, /^✕/)).toBe(1);
  await expect.poll(() => focusedControl(page), 'after a refusal').toMatch(/textbox "Target price"/);
  await restHand(page);
  await tabTo(page, /button "Create rule"/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect.poll(() => focusedControl(page)).toMatch(/button "\+ New rule"/);

  // Passes the target, which is 5 % above the old price: from 4, the target is 4.200 and the new
  // price 4.24.
  await service.control({ do: 'setPrice', symbol: 'DOTUSDT', price: price * 1.06 });
  await expect.poll(() => timesAnnounced(page, /DOTUSDT.*The price has reached/)).toBe(1);
  await tabTo(page, /button "Delete DOTUSDT above/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: /^Delete DOTUSDT above/ })).toHaveCount(0);
  // Deleting removes the very button that had the focus. If the focus fell back to the body,
  // `:focus` would match nothing.
  await expect.poll(() => page.locator(':focus').count(), 'on the next rule').toBe(1);
});
