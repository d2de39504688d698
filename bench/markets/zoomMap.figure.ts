/*
 * Measures how smoothly the heat map of 160 coins zooms with the wheel. `zoom` runs inside the
 * page and returns the time between frames, while `workClock` tells from outside how much the page
 * worked. The best of five rounds is printed, for frames and work alike.
 */
import { workClock } from '#bench/workClock';
import { expect, signIn, test } from '#tests/fixtures';

const FRAMES = 100;
const GOAL_MS = 20;

/** Turns the wheel with each frame, rests, and turns it back. Returns the duration of each frame. */
async function zoom(map: Element, frames: number): Promise<readonly number[]> {
  const { left, top, width, height } = map.getBoundingClientRect();
  const at = { clientX: left + width * 0.8, clientY: top + height * 0.7, bubbles: true, cancelable: true };
  const frame = () => new Promise(requestAnimationFrame);
  const times: number[] = [];
  let last = Number(await frame());
  for (let step = 0; step < frames; step += 1) {
    // Repeats every 80 steps: 0 to 19 turn the wheel one way, 20 to 39 rest, 40 to 59 turn it
    // back, 60 to 79 rest.
    const deltaY = step % 80 < 40 ? -100 : 100;
    if (step % 40 < 20) map.dispatchEvent(new WheelEvent('wheel', { ...at, deltaY }));
    const now = Number(await frame());
    times.push(now - last);
    last = now;
  }
  return times;
}

/**
 * Of 100 sorted times this takes index 94, the 95th. An empty list gives 0.
 */
const of95 = (times: readonly number[]) => times.toSorted((a, b) => a - b)[Math.ceil(times.length * 0.95) - 1] ?? 0;

test('zooming the heat map', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets&sub=sentiment');
  const map = page.getByRole('group', { name: /^Coin heat map/ });
  await expect(map.getByRole('button')).toHaveCount(160);
  await page.waitForTimeout(3000);
  const worked = await workClock(page);
  const rounds: (readonly number[])[] = [];
  const works: number[] = [];
  for (let round = 0; round < 5; round += 1) {
    const before = await worked();
    // Playwright sends the source of `zoom` to the page, so it can use nothing from this module
    // and gets the number of frames as an argument.
    rounds.push(await map.evaluate(zoom, FRAMES));
    works.push(((await worked()) - before) / FRAMES);
  }
  console.log(
    `zooming 160 coins: 95 of 100 frames come within ${Math.min(...rounds.map(of95)).toFixed(1)} ms (goal: ${GOAL_MS} ms), ` +
      `for each the page is at work for ${Math.min(...works).toFixed(1)} ms`,
  );
});
