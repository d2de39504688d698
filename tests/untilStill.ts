import type { Page } from '@playwright/test';

/**
 * Waits for all transitions to end, because positions and colours change until then. Spinners are animations without an
 * end, so they don't count.
 */
export const untilStill = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const moving = document.getAnimations().filter((each) => each instanceof CSSTransition);
    await Promise.allSettled(moving.map(({ finished }) => finished));
  });
