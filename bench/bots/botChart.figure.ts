/*
 * Measures what moving the lines of a bot's chart costs per slider step, on the workbench page.
 * The same steps run with three line settings; the first serves as the baseline, which is
 * subtracted from the other two before printing.
 */
import { costOfKey, measured } from '#bench/costOfKey';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

const GOAL_MS = 16;
/** Results are multiplied by this, to stand for a slower processor than the measuring one. */
const TIMES_SLOWER = 4;

test('a step that moves the lines of a bot’s chart', async ({ page }) => {
  await signIn(page, 'trader');
  const browser = await measured(page);

  const costs: number[] = [];
  for (const lines of [0, 14, 49]) {
    await page.goto(`/workbench/botcharts?mode=builder&lines=${lines}`);
    await page.waitForTimeout(3000);
    await page.getByRole('slider', { name: 'Step' }).focus();
    const steps: number[] = [];
    for (let step = 0; step < 21; step++) {
      // Right and left alternate, so the slider swings between two neighbouring positions however
      // many steps are taken.
      steps.push(await costOfKey(page, browser, step % 2 === 0 ? 'ArrowRight' : 'ArrowLeft'));
    }
    costs.push(median(steps) * TIMES_SLOWER);
  }
  const [still = 0, ...moving] = costs;
  // Medians of 8, 12 and 20 ms print as 4.0 and 12.0 ms.
  const [few, many] = moving.map((cost) => (cost - still).toFixed(1));
  console.log(
    `a step that moves lines of a bot's chart, on a processor ${TIMES_SLOWER} times slower, beyond one that moves none: ` +
      `${few} ms for 16 lines, ${many} ms for 51 (goal ${GOAL_MS} ms)`,
  );
});
