import { expect, type Page } from '@playwright/test';
import { untilStill } from './untilStill';

/** Controls in a part of the page that a finger misses when it lands 21 px above or below their middle. */
export async function tooSmallForFingers(page: Page, part = 'body'): Promise<readonly string[]> {
  // Overlays that are still opening ignore presses, and so do screens that a notice has just moved.
  await page.locator(part).waitFor();
  await expect(page.locator('[data-deaf]')).toHaveCount(0);
  await untilStill(page);
  await page.waitForFunction(() =>
    [...document.querySelectorAll('main')].every((main) => getComputedStyle(main).pointerEvents !== 'none'),
  );
  return page.locator(part).evaluate((root) => {
    const REACH = 21;
    const controls = root.querySelectorAll<HTMLElement>(
      ':is(button, input, a, [role^="menuitem"]):not(:disabled, [aria-hidden], [inert] *)',
    );
    return [...controls].flatMap((control) => {
      if (!control.checkVisibility()) return [];
      control.scrollIntoView({ block: 'center', inline: 'center' });
      const { left, top, width, height } = control.getBoundingClientRect();
      const x = left + width / 2;
      const y = top + height / 2;
      const isHit = [y - REACH, y + REACH].every((at) => {
        const hit = document.elementFromPoint(x, at);
        return hit && (control.contains(hit) || hit.closest('label')?.contains(control));
      });
      return isHit ? [] : [control.outerHTML];
    });
  });
}
