import type { Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn } from '#tests/fixtures';

const GOAL_MS = 150;
/** Than the one that measures. */
const TIMES_SLOWER = 4;
const ROUNDS = 7;

/** Notes the click, and the end of the frame in which the first slider of a form is painted. */
function notePainting(): void {
  performance.clearMarks();
  const watch = new MutationObserver(() => {
    if (!document.querySelector('.builder .slider')) return;
    watch.disconnect();
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => performance.mark('painted');
      port2.postMessage(null);
    });
  });
  watch.observe(document.body, { childList: true, subtree: true });
  document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
}

/** Opens a bot's builder from its list, with the button of this name, and tells how long that takes. */
export async function timeOpening(page: Page, list: string, button: string): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  const browser = await page.context().newCDPSession(page);
  const times: number[] = [];
  // The first round brings the code into the browser's cache.
  for (let round = 0; round <= ROUNDS; round++) {
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.goto(`/?tab=Bots&bview=${list}`);
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
    await page.evaluate(notePainting);
    await page.getByRole('button', { name: button }).click({ delay: 80 });
    await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
    const ms = await page.evaluate(() => {
      const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
      return at('painted') - at('clicked');
    });
    if (round > 0) times.push(ms);
  }
  console.log(
    `“${button}” at a quarter of the speed, from the click until painted: ` +
      `${median(times).toFixed(0)} ms, ${Math.max(...times).toFixed(0)} ms at most (goal ${GOAL_MS} ms)`,
  );
}
