import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { expect, type Page } from '@playwright/test';
import type axe from 'axe-core';
import { untilStill } from './untilStill';

declare global {
  interface Window {
    readonly axe: typeof axe;
  }
}

const AXE = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** Elements at both ends of an open overlay that pass the focus on. They are never read out, so axe skips them. */
const FOCUS_GUARD = '[data-base-ui-focus-guard]';

/** Faults that axe finds on the page as it is, or in a part of it, one line each. */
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

/** Accessibility faults in the dark and in the light theme, each with its theme's name. */
export async function faultsInBothThemes(page: Page, part?: string): Promise<readonly string[]> {
  const faults: string[] = [];
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
    await expect(page.locator('html')).toHaveAttribute('data-theme', colorScheme);
    faults.push(...(await accessibilityFaults(page, part)).map((fault) => `${colorScheme}: ${fault}`));
  }
  return faults;
}
