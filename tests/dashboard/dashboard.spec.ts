/*
 * Opens the dashboard in a browser to check what depends on real layout, input and history:
 * shifting parts, overlaps, swipes, scroll position and the size of touch targets. Each test signs
 * in and then opens `/`. Answers of the service and window sizes that affect the first drawing are
 * set before that. The tests in the last group run with the window and touch input of a phone.
 */
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, screenOf, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

/**
 * Layout shift of the page since it was opened, as browsers measure it: 0.1 is a tenth of the window moved by its full
 * height.
 */
const MOVED = `new Promise((resolve) => {
  let moved = 0;
  new PerformanceObserver((list) => {
    for (const { value, hadRecentInput, startTime } of list.getEntries()) {
      if (startTime >= window.openedAt) moved += value;
    }
  }).observe({ type: 'layout-shift', buffered: true });
  setTimeout(() => resolve(moved), 100);
})`;

test('nothing on the dashboard moves when it is opened again, and Back leads to where it was scrolled', async ({
  page,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/');
  const banner = page.getByRole('banner');
  await expect(page.getByText('All systems operational')).toBeVisible();
  // This notice appears on the first visit only.
  await page.getByRole('button', { name: 'Not now' }).click();
  await banner.getByRole('link', { name: 'Settings' }).click();
  await expect(page.getByRole('navigation', { name: 'Settings' })).toBeVisible();
  // Marks the start of the second opening, on the same clock as the `startTime` of layout shifts,
  // so `MOVED` skips those of the first visit. The variable lives as long as the document, which
  // is why the way back is a link and not `page.goto`.
  await page.evaluate('window.openedAt = performance.now()');
  await banner.getByRole('link', { name: 'Dashboard', exact: true }).click();
  await expect(page.getByText('All systems operational')).toBeVisible();
  // Gives late content time to arrive, as that is what would push other parts away.
  await page.waitForTimeout(2_000);
  // `evaluate` waits for the promise in `MOVED`, which collects the buffered shifts for 100 ms and
  // resolves to their sum.
  const moved = Number(await page.evaluate(MOVED));
  console.info(`opened again, the dashboard has moved by ${moved.toFixed(4)} (goal below 0.01)`);
  expect(moved).toBeLessThan(0.01);

  await page.setViewportSize({ width: 1280, height: 720 });
  await page.evaluate(() => window.scrollTo(0, 500));
  await banner.getByRole('link', { name: 'News' }).click();
  await expect(screenOf(page, 'News')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('All systems operational')).toBeVisible();
  // Polled, because the position can return only once the page is long enough again.
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(500);
});

test('an equity of millions covers nothing', async ({ page, service }) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  await signIn(page, 'trader', { language: 'en' });
  const body = { equity_usd: 3_561_733.81 };
  // Repeated nine times, so that a refetch doesn't bring back the ordinary amount.
  await service.control({ do: 'answer', method: 'GET', path: '/profile/equity-summary', status: 200, body, times: 9 });
  await page.goto('/');
  const equity = await page.getByText('$3,561,733.81').first().boundingBox();
  const balance = await page.getByText('Main account').boundingBox();
  // The right edge of the amount must lie left of the account's name: at x 300 and width 200, the
  // name has to start beyond 500. If a box is missing, the fallbacks 1280 and 0 make the
  // comparison fail instead of pass.
  expect((equity?.x ?? 0) + (equity?.width ?? 1280)).toBeLessThan(balance?.x ?? 0);
});

test('a swipe shows the next promo card, and a bot opens its list', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/');
  const slider = page.getByRole('region', { name: 'Invite a friend' });
  await expect(slider.getByRole('button', { name: /^Earn 20%/ })).toBeVisible();
  const box = await slider.boundingBox();
  if (!box) throw new Error('The slider is not there');
  // Starts 300 pixels from the slider's left edge and ends 120 further left and 4 lower, so the
  // movement is clearly sideways. Six steps of 20 pixels make it a drag and not a single jump.
  const [x, y] = [box.x + 300, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x - 120, y + 4, { steps: 6 });
  await page.mouse.up();
  await expect(slider.getByRole('button', { name: 'Let the price call you' })).toBeVisible();
  // The end of a swipe is not a press on the card.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(page.url()).not.toContain('Alerts');
  await page.getByRole('button', { name: 'Open the bots of ETCUSDT' }).click();
  await expect(page).toHaveURL(/bview=earn-grid/);
});

test.describe('on a phone', () => {
  // Playwright's `tap` works only in a context with `hasTouch`.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('the dashboard has large enough touch targets and passes accessibility checks in both themes', async ({
    page,
  }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/');
    await expect(page.getByText('All systems operational')).toBeVisible();
    expect(await tooSmallForFingers(page, '.dashboard')).toEqual([]);
    for (const colorScheme of ['dark', 'light'] as const) {
      // Reduced motion asks the page to do without animations, so that colours are not measured
      // halfway through a change of theme.
      await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
      expect(await accessibilityFaults(page, '.dashboard')).toEqual([]);
    }
    await expect(screenOf(page, 'Dashboard')).toBeVisible();
  });

  test('the suggestion to practise leads to the replay button above the chart', async ({ page }) => {
    await signIn(page, 'new', { language: 'en' });
    await page.goto('/');
    await page.getByRole('button', { name: 'Replay practice' }).tap();
    await expect(page.getByRole('button', { name: 'Replay (play history again)' })).toBeVisible();
  });
});
