import type { Page } from '@playwright/test';
import { hearsPresses, type Service, screenOf, signIn, type Who } from './fixtures';

/** Parts of the trade screen, for an English user. */
export const orderPanel = (page: Page) => page.getByRole('region', { name: 'Order panel' });
export const positionsCard = (page: Page) => page.getByRole('region', { name: 'Positions and orders' });
export const cardTab = (page: Page, name: string | RegExp) => positionsCard(page).getByRole('tab', { name });
export const cardRow = (page: Page, name: string | RegExp) => positionsCard(page).getByRole('row', { name });
/** The chart, or the second one of two. */
export const tradeChart = (page: Page) => screenOf(page, 'Trade').locator('.chart-card').last();
export const replayControls = (page: Page) => tradeChart(page).getByRole('group', { name: 'Replay controls' });

/** Signs in and opens a pair on the trade screen. */
export async function openTrade(page: Page, pair: string, who: Who = 'trader'): Promise<void> {
  await signIn(page, who, { language: 'en' });
  await page.goto(`/?tab=Trade&pair=${pair}`);
  await hearsPresses(page);
}

/** Sets the largest number of bars that a replay may have. */
export const allowReplays = (service: Service, bars: number) =>
  service.control({
    do: 'answer',
    method: 'GET',
    path: '/zones/replay-policy',
    status: 200,
    body: { enabled: true, max_bars_safety: bars, history_scope_days: 365, features: { draft_save: true } },
    times: 100,
  });

/** Requests to change something at a path, oldest first. */
export const sentTo = async (service: Service, path: RegExp) =>
  (await service.log()).filter((request) => request.method !== 'GET' && path.test(request.path));
export const sentOrders = (service: Service) => sentTo(service, /^\/trade\/place$/);
