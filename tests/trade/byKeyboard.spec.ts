import type { Page } from '@playwright/test';
import { callAs, expect, signIn, test } from '#tests/fixtures';
import { hearsPresses } from '#tests/tradePage';

/** Notes what a screen reader says by itself: text that comes into a live region which was there before. */
function noteWhatIsHeard(): void {
  const LIVE = '[aria-live=polite], [aria-live=assertive], [role=status], [role=log], [role=alert]';
  const heard: string[] = [];
  new MutationObserver((changes) => {
    for (const { addedNodes } of changes) {
      for (const node of addedNodes) {
        const isHeard = node.parentElement?.closest(LIVE) || (node instanceof Element && node.matches('[role=alert]'));
        if (isHeard && node.textContent) heard.push(node.textContent);
      }
    }
    document.documentElement.dataset.heard = heard.join('\n');
  }).observe(document, { childList: true, subtree: true });
}

const timesHeard = async (page: Page, text: RegExp) =>
  (await page.evaluate(() => document.documentElement.dataset.heard ?? ''))
    .split('\n')
    .filter((line) => text.test(line)).length;

/** The control that has the focus, as the accessibility tree has it: `button "Close"`. */
async function spoken(page: Page): Promise<string> {
  const control = page.locator(':focus');
  if ((await control.count()) === 0) return 'nothing';
  const [first = ''] = (await control.ariaSnapshot()).split('\n');
  return first;
}

/** Goes on by Tab until this control is read out. */
async function tabTo(page: Page, control: RegExp): Promise<void> {
  const passed: string[] = [];
  while (passed.length < 60) {
    await page.keyboard.press('Tab');
    const now = await spoken(page);
    if (control.test(now)) return;
    passed.push(now);
  }
  throw new Error(`No ${control} among:\n${passed.join('\n')}`);
}

test('an order and an alert are made by keys alone: each message is heard once, and the place is never lost', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.addInitScript(noteWhatIsHeard);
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
  await page.keyboard.press('Tab');
  expect(await spoken(page)).toMatch(/combobox "How the stop loss is set"/);
  await tabTo(page, /textbox "SL price"/);
  await page.keyboard.type((price * 0.9).toFixed(3));
  await tabTo(page, /button "Market Long DOTUSDT/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).not.toHaveAttribute('data-deaf');
  await tabTo(page, /button "Send order/);
  await page.keyboard.press('Enter');
  await expect.poll(() => timesHeard(page, /DOTUSDT order confirmed/)).toBe(1);
  expect(await spoken(page)).toMatch(/button "Market Long DOTUSDT/);

  await page.goto('/?tab=Alerts');
  await expect(page.getByRole('button', { name: '+ New rule' })).toBeVisible();
  await tabTo(page, /button "\+ New rule"/);
  await page.keyboard.press('Enter');
  await expect.poll(() => spoken(page)).toMatch(/radio "Price" \[checked\]/);
  await page.keyboard.press('Escape');
  await expect.poll(() => spoken(page)).toMatch(/button "\+ New rule"/);
  await page.waitForTimeout(600);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).not.toHaveAttribute('data-deaf');
  await tabTo(page, /textbox "Pair"/);
  await page.keyboard.type('dot');
  await tabTo(page, /textbox "Target price"/);
  await page.keyboard.type((price * 1.05).toFixed(3));
  await tabTo(page, /button "Create rule"/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect.poll(() => spoken(page)).toMatch(/button "\+ New rule"/);

  await service.control({ do: 'setPrice', symbol: 'DOTUSDT', price: price * 1.06 });
  await expect.poll(() => timesHeard(page, /DOTUSDT.*The price has reached/)).toBe(1);
  await tabTo(page, /button "Delete DOTUSDT above/);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: /^Delete DOTUSDT above/ })).toHaveCount(0);
  await expect.poll(() => page.locator(':focus').count(), 'on the next rule').toBe(1);
});
