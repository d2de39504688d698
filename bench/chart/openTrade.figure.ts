import type { Page } from '@playwright/test';
import { median } from '#bench/median';
import { CHART_THEMES } from '#charting/ChartPalette';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 9;
const GOAL_MS = 150;

/** Marks the end of the frame in which the page first paints one of these colours. */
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

interface Opening {
  /** From the click to the painted candles, without the duration of their request. */
  readonly ms: number;
  /** Processor time of the page until then, whatever else keeps the machine busy. */
  readonly workMs: number;
}

async function openTrade(page: Page): Promise<Opening> {
  await page.goto('/?tab=Markets');
  // Wait until the rest of the application has loaded.
  await page.waitForTimeout(1500);
  await page.evaluate(() => {
    document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
  });
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const worked = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
  const link = await page.getByRole('banner').getByRole('link', { name: 'Trade' }).boundingBox();
  if (!link) throw new Error('there is no way to the Trade tab');
  const before = await worked();
  await page.mouse.click(link.x + link.width / 2, link.y + link.height / 2);
  await page.waitForFunction(() => performance.getEntriesByName('painted').length > 0);
  const workMs = (await worked()) - before;
  await session.detach();
  const ms = await page.evaluate(() => {
    const at = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
    const asked = performance.getEntriesByType('resource').find(({ name }) => name.includes('/markets/candles'));
    return at('painted') - at('clicked') - (asked?.duration ?? Number.NaN);
  });
  return { ms, workMs };
}

test('first open of the Trade tab', async ({ page }) => {
  await signIn(page, 'trader');
  await page.emulateMedia({ colorScheme: 'dark' });
  const { bull, bear } = CHART_THEMES.dark;
  await page.addInitScript(notePainting, [bull, bear]);
  // The first round brings the code into the browser's cache and is not counted.
  await openTrade(page);
  const openings: Opening[] = [];
  for (let round = 0; round < ROUNDS; round++) openings.push(await openTrade(page));
  const figure = (read: (opening: Opening) => number) => Math.round(median(openings.map(read)));
  console.log(
    'first open of the Trade tab, from click to painted candles without their request: ' +
      `${figure(({ ms }) => ms)} ms (goal ${GOAL_MS} ms), of which the page worked ${figure(({ workMs }) => workMs)} ms`,
  );
});
