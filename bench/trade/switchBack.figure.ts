/*
 * Measures how long a return to the trade tab takes until the order panel and the positions are
 * visible and painted. Every round leaves for the news, sets up an observer in the page, then
 * clicks back and subtracts two performance marks. Observer and marks live in the page, so they
 * would be lost if the switch loaded a new document.
 */
import type { Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 9;
const GOAL_MS = 100;
/** Milliseconds that a click stays pressed. */
const PRESS_MS = 80;

/** Milliseconds from the click on the tab until the order panel and the positions are painted. */
async function switchBack(page: Page): Promise<number> {
  await page.getByRole('banner').getByRole('link', { name: 'News' }).click();
  await page.waitForTimeout(1500);
  await page.evaluate(() => {
    performance.clearMarks();
    // Attributes are observed as well as nodes, so panels that stay in the document and are merely
    // shown again are noticed too. Both must be visible before the observer stops.
    const watch = new MutationObserver(() => {
      const panels = ['.order-panel', '.positions tr'].map((panel) => document.querySelector(panel));
      if (!panels.every((panel) => panel?.checkVisibility({ visibilityProperty: true }))) return;
      watch.disconnect();
      // An animation frame callback runs before its frame is painted. The message posted from it
      // is handled as a later task, so the mark comes after the rendering work of that frame.
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => performance.mark('painted');
        port2.postMessage(null);
      });
    });
    watch.observe(document.body, { childList: true, subtree: true, attributes: true });
    // The click event fires on release, so the 80 ms of pressing are not counted.
    document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
  });
  await page.getByRole('banner').getByRole('link', { name: 'Trade' }).click({ delay: PRESS_MS });
  await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
  return page.evaluate(() => {
    const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
    return at('painted') - at('clicked');
  });
}

test('a switch back to the trade tab', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  await page.waitForTimeout(4000);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) times.push(await switchBack(page));
  console.log(
    `a switch back to the trade tab, at a quarter of the speed, until its panels are painted: ` +
      `${median(times).toFixed(0)} ms (goal ${GOAL_MS} ms)`,
  );
});
