import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

const GOAL_MS = 16;
/** Than the machine that measures. */
const TIMES_SLOWER = 4;

test('a step that moves the lines of a bot’s chart', async ({ page }) => {
  await signIn(page, 'trader');
  const browser = await page.context().newCDPSession(page);
  // The processor's time, not the clock's: others may be at work on this machine.
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  /** Script, styles and layout so far. */
  const workDone = async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    const seconds = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? Number.NaN;
    return 1000 * (seconds('ScriptDuration') + seconds('LayoutDuration') + seconds('RecalcStyleDuration'));
  };

  const costs: number[] = [];
  for (const lines of [0, 14, 49]) {
    await page.goto(`/workbench/botcharts?mode=builder&lines=${lines}`);
    await page.waitForTimeout(3000);
    await page.getByRole('slider', { name: 'Step' }).focus();
    const steps: number[] = [];
    for (let step = 0; step < 21; step++) {
      const begin = await workDone();
      await page.waitForTimeout(120);
      const before = await workDone();
      await page.keyboard.press(step % 2 === 0 ? 'ArrowRight' : 'ArrowLeft');
      await page.waitForTimeout(120);
      steps.push((await workDone()) - before - (before - begin));
    }
    costs.push(median(steps) * TIMES_SLOWER);
  }
  const [still = 0, ...moving] = costs;
  const [few, many] = moving.map((cost) => (cost - still).toFixed(1));
  console.log(
    `a step that moves lines of a bot's chart, on a processor ${TIMES_SLOWER} times slower, beyond one that moves none: ` +
      `${few} ms for 16 lines, ${many} ms for 51 (goal ${GOAL_MS} ms)`,
  );
});
