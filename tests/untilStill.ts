import type { Page } from '@playwright/test';

/** What still comes up lies elsewhere, and has paler colours. Spinners are no transitions, and never end. */
export const untilStill = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const moving = document.getAnimations().filter((each) => each instanceof CSSTransition);
    await Promise.allSettled(moving.map(({ finished }) => finished));
  });
