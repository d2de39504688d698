import type { Page } from '@playwright/test';
import { expect, type Service, screenOf, signIn, type Who } from './fixtures';

/** What an English user finds on the trade screen. */
export const orderPanel = (page: Page) => page.getByRole('region', { name: 'Order panel' });
export const positionsCard = (page: Page) => page.getByRole('region', { name: 'Positions and orders' });
export const cardTab = (page: Page, name: string | RegExp) => positionsCard(page).getByRole('tab', { name });
export const cardRow = (page: Page, name: string | RegExp) => positionsCard(page).getByRole('row', { name });
/** The chart, or the second one of two. */
export const tradeChart = (page: Page) => screenOf(page, 'Trade').locator('.chart-card').last();
export const replayControls = (page: Page) => tradeChart(page).getByRole('group', { name: 'Replay controls' });

/**
 * Until the page hears presses. A notice that comes moves all below it, and for a moment nothing there hears any:
 * Playwright's `click` waits for that by itself, its mouse does not.
 */
export async function hearsPresses(page: Page): Promise<void> {
  await expect(page.getByRole('region', { name: 'Notices' })).toContainText('The money here is not real');
  await page.waitForFunction(
    () => getComputedStyle(document.querySelector('main') ?? document.body).pointerEvents !== 'none',
  );
}

/** Signs in and opens a pair. */
export async function openTrade(page: Page, pair: string, who: Who = 'trader'): Promise<void> {
  await signIn(page, who, { language: 'en' });
  await page.goto(`/?tab=Trade&pair=${pair}`);
  await hearsPresses(page);
}

/** Lets replays have so many bars. */
export const allowReplays = (service: Service, bars: number) =>
  service.control({
    do: 'answer',
    method: 'GET',
    path: '/zones/replay-policy',
    status: 200,
    body: { enabled: true, max_bars_safety: bars, history_scope_days: 365, features: { draft_save: true } },
    times: 100,
  });

/** What the page has asked the service to change there, oldest first. */
export const sentTo = async (service: Service, path: RegExp) =>
  (await service.log()).filter((request) => request.method !== 'GET' && path.test(request.path));
export const sentOrders = (service: Service) => sentTo(service, /^\/trade\/place$/);
