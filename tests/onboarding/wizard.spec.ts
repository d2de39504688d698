import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

for (const colorScheme of ['dark', 'light'] as const) {
  test(`everybody can take the first steps, ${colorScheme}`, async ({ page }) => {
    await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
    await signIn(page, 'fresh', { language: 'en' });
    const steps = page.getByRole('dialog', { name: 'First steps' });
    for (const step of [0, 1, 2, 3, 4]) {
      await callAs(page, 'PATCH /onboarding/step', { step, completed_step: '' });
      await page.setViewportSize({ width: 1440, height: 900 });
      await page.goto('/');
      await expect(steps.getByRole('heading', { level: 1 })).toBeVisible();
      if (step === 1) await steps.getByRole('radio', { name: 'OKX' }).click();
      expect([step, ...(await accessibilityFaults(page))]).toEqual([step]);
      await page.setViewportSize({ width: 390, height: 844 });
      expect([step, ...(await tooSmallForFingers(page, '.first-steps'))]).toEqual([step]);
    }
  });
}

test('a double click on Next answers one question', async ({ page, service }) => {
  await signIn(page, 'fresh', { language: 'en' });
  await callAs(page, 'PATCH /onboarding/step', { step: 2, completed_step: '' });
  await page.goto('/');
  await page.getByRole('button', { name: 'Next' }).click({ clickCount: 3, delay: 60 });
  await expect(page.getByText('Step 4 of 5')).toBeVisible();
  await page.waitForTimeout(600);
  await expect(page.getByText('Step 4 of 5')).toBeVisible();
  const sent = (await service.log()).filter(({ method, path }) => method === 'PATCH' && path === '/onboarding/step');
  expect(sent.map(({ body }) => body).slice(1)).toEqual([{ step: 3, completed_step: 'risk' }]);
});
