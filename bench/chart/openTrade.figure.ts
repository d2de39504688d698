import type { Page } from '@playwright/test';
import { median } from '#bench/median';
import { CHART_THEMES } from '#charting/ChartPalette';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 9;
const GOAL_MS = 150;

/** Notes when the script of the frame has ended in which a page first paints something in one of these colours. */
function notePainting(colors: readonly string[]): void {
  const { fillRect } = CanvasRenderingContext2D.prototype;
  CanvasRenderingContext2D.prototype.fillRect = function paint(...box) {
    fillRect.apply(this, box);
    if (!colors.includes(String(this.fillStyle))) return;
    CanvasRenderingContext2D.prototype.fillRect = fillRect;
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => performance.mark('painted');
    port2.postMessage(null);
  };
}

/** From the click to the painted candles, without the time that their request took. */
async function openTrade(page: Page): Promise<number> {
  await page.goto('/?tab=Markets');
  // The rest of the application has finished loading.
  await page.waitForTimeout(1500);
  await page.evaluate(() => {
    document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
  });
  await page.getByRole('banner').getByRole('link', { name: 'Trade' }).click();
  await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
  return page.evaluate(() => {
    const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
    const asked = performance.getEntriesByType('resource').find(({ name }) => name.includes('/markets/candles'));
    return at('painted') - at('clicked') - (asked?.duration ?? Number.NaN);
  });
}

test('first open of the Trade tab', async ({ page }) => {
  await signIn(page, 'trader');
  await page.emulateMedia({ colorScheme: 'dark' });
  const { bull, bear } = CHART_THEMES.dark;
  await page.addInitScript(notePainting, [bull, bear]);
  // The first time brings the code into the browser's cache.
  await openTrade(page);
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) times.push(await openTrade(page));
  const [least, most] = [Math.min(...times), Math.max(...times)].map(Math.round);
  console.log(
    `first open of the Trade tab, from click to painted candles without their request: ` +
      `${Math.round(median(times))} ms (${least} to ${most}; goal ${GOAL_MS} ms)`,
  );
});
