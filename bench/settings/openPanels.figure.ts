import type { CDPSession, Locator, Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 7;
/** How long a pointer is on something before it clicks, and a finger rests on it. */
const REACH_MS = 100;
const PRESS_MS = 80;
const SCREEN_GOAL_MS = 150;
const PANEL_GOAL_MS = 100;

interface Opening {
  /** From the click until the frame is painted in which another panel of the settings stands. */
  readonly ms: number;
  /** How long the page was at work until then, whatever else keeps the machine busy. */
  readonly workMs: number;
}

async function openPanel(page: Page, browser: CDPSession, control: Locator): Promise<Opening> {
  const worked = async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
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
  await page.mouse.down();
  await page.waitForTimeout(PRESS_MS);
  const before = await worked();
  await page.mouse.up();
  await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
  const workMs = (await worked()) - before;
  const ms = await page.evaluate(() => {
    const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
    return at('painted') - at('clicked');
  });
  return { ms, workMs };
}

test('the settings and each of their panels', async ({ page }) => {
  await signIn(page, 'admin', { language: 'en' });
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  const openings = new Map<string, Opening[]>();
  const note = (what: string, opening: Opening) => openings.set(what, [...(openings.get(what) ?? []), opening]);
  // The first round brings the code into the browser's cache.
  for (let round = 0; round <= ROUNDS; round++) {
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.goto('/?tab=Markets');
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const opened = await openPanel(page, browser, page.getByRole('banner').getByRole('link', { name: 'Settings' }));
    if (round > 0) note('the settings', opened);
    const panels = page.getByRole('navigation', { name: 'Settings' }).getByRole('button');
    await page.waitForTimeout(1500);
    for (const panel of (await panels.all()).slice(1)) {
      const name = `the panel ${await panel.textContent()}`;
      const one = await openPanel(page, browser, panel);
      if (round > 0) note(name, one);
      await page.waitForTimeout(1000);
    }
  }
  for (const [what, all] of openings) {
    const figure = (read: (opening: Opening) => number) => median(all.map(read)).toFixed(0);
    console.log(
      `${what}, at a quarter of the speed, from the click until painted: ${figure(({ ms }) => ms)} ms ` +
        `(goal ${what === 'the settings' ? SCREEN_GOAL_MS : PANEL_GOAL_MS} ms), ` +
        `of which the page worked ${figure(({ workMs }) => workMs)} ms`,
    );
  }
});
