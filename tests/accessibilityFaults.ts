import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type axe from 'axe-core';
import { untilStill } from './untilStill';

declare global {
  interface Window {
    readonly axe: typeof axe;
  }
}

const AXE = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** Catches the focus at the ends of what is open and hands it on, so it is never read out. */
const FOCUS_GUARD = '[data-base-ui-focus-guard]';

/** What axe finds wrong with the page as it stands, or with a part of it, one line for each fault. */
export async function accessibilityFaults(page: Page, part = 'html'): Promise<readonly string[]> {
  await untilStill(page);
  await page.evaluate(AXE);
  return page.evaluate(
    async (context) => {
      const { violations } = await window.axe.run(context);
      return violations.flatMap(({ id, nodes }) =>
        nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
      );
    },
    { include: part, exclude: FOCUS_GUARD },
  );
}
