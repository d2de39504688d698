import type { CDPSession, Locator, Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const STEP_GOAL_MS = 16;
/** On top of that, for what moves on the chart. */
const LINES_GOAL_MS = 16;
const OPEN_GOAL_MS = 150;
/** Than the one that measures. */
const TIMES_SLOWER = 4;
const ROUNDS = 7;

/** What the page has spent so far on script, styles and layout, in ms. */
async function workDone(browser: CDPSession): Promise<number> {
  const { metrics } = await browser.send('Performance.getMetrics');
  const seconds = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? Number.NaN;
  return 1000 * (seconds('ScriptDuration') + seconds('LayoutDuration') + seconds('RecalcStyleDuration'));
}

/** The time of one key, without what the page does anyway in as long a time. */
async function costOfKey(page: Page, browser: CDPSession, key: string): Promise<number> {
  const begin = await workDone(browser);
  await page.waitForTimeout(120);
  const before = await workDone(browser);
  await page.keyboard.press(key);
  await page.waitForTimeout(120);
  return (await workDone(browser)) - before - (before - begin);
}

for (const hasChart of [false, true]) {
  test(`a step in the DCA builder, ${hasChart ? 'with' : 'without'} its chart`, async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    if (!hasChart) await page.route(/DrawnBotChart/, (route) => route.abort());
    await page.goto('/?tab=Bots&bview=earn-dca-new');
    await page.getByRole('table', { name: 'Averaging orders' }).waitFor();
    await page.waitForTimeout(3000);
    const browser = await page.context().newCDPSession(page);
    // The processor's time, not the clock's: others may be at work on this machine.
    await browser.send('Performance.enable', { timeDomain: 'threadTicks' });

    const measure = async (what: string, control: Locator, keys: readonly string[]) => {
      await control.focus();
      await page.keyboard.press('End');
      const times: number[] = [];
      for (const key of keys) times.push(await costOfKey(page, browser, key));
      const cost = (median(times) * TIMES_SLOWER).toFixed(1);
      const goal = hasChart ? STEP_GOAL_MS + LINES_GOAL_MS : STEP_GOAL_MS;
      console.log(
        `${what}, ${hasChart ? 'with the lines on the chart' : 'the form alone'}, ` +
          `on a processor ${TIMES_SLOWER} times slower: ${cost} ms (goal ${goal} ms)`,
      );
    };
    const steps = Array.from({ length: 9 }, () => 'ArrowLeft');
    const sliders = ['Averaging orders', 'Take profit', 'Leverage', 'Order size'];
    // The browser makes machine code of what has run a few times.
    for (const name of sliders) {
      await page.getByRole('slider', { name }).focus();
      for (const key of ['End', ...steps, 'End', ...steps]) await page.keyboard.press(key);
    }
    for (const name of sliders) {
      await measure(`a step of "${name}"`, page.getByRole('slider', { name }), steps);
    }
    const lock = page.getByRole('spinbutton', { name: 'Capital lock (per bot)' });
    await measure('a key in "Capital lock"', lock, [...'1234'].concat(Array.from({ length: 5 }, () => 'Backspace')));
  });
}

test('the DCA builder opens', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  const browser = await page.context().newCDPSession(page);
  const times: number[] = [];
  // The first round brings the code into the browser's cache.
  for (let round = 0; round <= ROUNDS; round++) {
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.goto('/?tab=Bots&bview=earn-dca');
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
    await page.evaluate(() => {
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
    });
    await page.getByRole('button', { name: 'New DCA bot' }).click({ delay: 80 });
    await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
    const ms = await page.evaluate(() => {
      const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
      return at('painted') - at('clicked');
    });
    if (round > 0) times.push(ms);
  }
  console.log(
    `the DCA builder, at a quarter of the speed, from the click until painted: ` +
      `${median(times).toFixed(0)} ms, ${Math.max(...times).toFixed(0)} ms at most (goal ${OPEN_GOAL_MS} ms)`,
  );
});
