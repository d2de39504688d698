import type { Locator, Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 7;
/** How long a pointer is on something before it clicks, and a finger rests on it. */
const REACH_MS = 100;
const PRESS_MS = 80;
const SCREEN_GOAL_MS = 150;
const PANEL_GOAL_MS = 100;

/** From the click on something until the frame is painted in which another panel of the settings stands. */
async function paintedAfter(page: Page, control: Locator): Promise<number> {
  await page.evaluate(() => {
    performance.clearMarks();
    const title = () => document.querySelector('.settings-panel h2')?.textContent;
    const before = title();
    const watch = new MutationObserver(() => {
      if (!title() || title() === before) return;
      watch.disconnect();
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => performance.mark('painted');
        port2.postMessage(null);
      });
    });
    watch.observe(document.body, { childList: true, subtree: true, characterData: true });
    document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
  });
  await control.hover();
  await page.waitForTimeout(REACH_MS);
  await control.click({ delay: PRESS_MS });
  await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
  return page.evaluate(() => {
    const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
    return at('painted') - at('clicked');
  });
}

test('the settings and each of their panels', async ({ page }) => {
  await signIn(page, 'admin', { language: 'en' });
  const browser = await page.context().newCDPSession(page);
  const times = new Map<string, number[]>();
  const note = (what: string, ms: number) => times.set(what, [...(times.get(what) ?? []), ms]);
  // The first round brings the code into the browser's cache.
  for (let round = 0; round <= ROUNDS; round++) {
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.goto('/?tab=Markets');
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const opened = await paintedAfter(page, page.getByRole('banner').getByRole('link', { name: 'Settings' }));
    if (round > 0) note('the settings', opened);
    const panels = page.getByRole('navigation', { name: 'Settings' }).getByRole('button');
    await page.waitForTimeout(1500);
    for (const panel of (await panels.all()).slice(1)) {
      const name = `the panel ${await panel.textContent()}`;
      const ms = await paintedAfter(page, panel);
      if (round > 0) note(name, ms);
      await page.waitForTimeout(1000);
    }
  }
  for (const [what, all] of times) {
    const goal = what === 'the settings' ? SCREEN_GOAL_MS : PANEL_GOAL_MS;
    console.log(
      `${what}, at a quarter of the speed, from the click until painted: ` +
        `${median(all).toFixed(0)} ms, ${Math.max(...all).toFixed(0)} ms at most (goal ${goal} ms)`,
    );
  }
});
