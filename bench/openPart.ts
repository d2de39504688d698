import type { CDPSession, Locator, Page } from '@playwright/test';

/** How long a pointer is on something before it clicks, and a finger rests on it. */
const REACH_MS = 100;
const PRESS_MS = 80;

export interface Opening {
  /** From the click until the frame is painted that it has led to. */
  readonly ms: number;
  /** How long the page was at work until then, whatever else keeps the machine busy. */
  readonly workMs: number;
}

/** Presses what opens a part of the page: that comes with it, or says something else than before. */
export async function openPart(page: Page, browser: CDPSession, control: Locator, part: string): Promise<Opening> {
  const worked = async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
  await page.evaluate((selector) => {
    performance.clearMarks();
    const said = () => document.querySelector(selector)?.textContent;
    const before = said();
    const watch = new MutationObserver(() => {
      if (!said() || said() === before) return;
      watch.disconnect();
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => performance.mark('painted');
        port2.postMessage(null);
      });
    });
    watch.observe(document.body, { childList: true, subtree: true, characterData: true });
    document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
  }, part);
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
