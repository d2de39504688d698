/*
 * Takes one trade from order to review through the browser and checks that its result, tag and
 * playbook agree across the journal's periods. The clock of the service is set just before
 * midnight and moved past it while the position is open, so the closing day depends on the time
 * zone. The amount read from the weekly log is then the yardstick for the panels and periods
 * visited in each zone.
 */
import type { Page } from '@playwright/test';
import { callAs, expect, runAhead, screenOf, test } from '#tests/fixtures';
import { cardRow, openTrade, orderPanel } from '#tests/tradePage';

const MINUTE = 60_000;
/** Five minutes before the new year in Jakarta, where the user lives. */
const NEW_YEARS_EVE = Date.UTC(2026, 11, 31, 16, 55);

const journal = (page: Page) => screenOf(page, 'Journal');
const panel = (page: Page, name: string) => journal(page).getByRole('region', { name, exact: true });

async function openPeriod(page: Page, period: string): Promise<void> {
  await page.goto(`/?tab=Journal&jperiod=${period}`);
  await expect(panel(page, 'Trade log')).toBeVisible();
}

test('a trade over New Year is the same wherever the journal shows it, in two time zones', async ({
  page,
  service,
}) => {
  test.slow();
  const ahead = NEW_YEARS_EVE - service.now();
  await service.control({ do: 'reset', at: NEW_YEARS_EVE });
  await page.addInitScript(runAhead, ahead);
  await openTrade(page, 'AVAXUSDT', 'admin');
  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await orderPanel(page).getByRole('switch', { name: 'Manual' }).click();
  await orderPanel(page)
    .getByRole('button', { name: /^Market Long/ })
    .click();
  await page
    .getByRole('dialog', { name: /^Place / })
    .getByRole('button', { name: /^Send order/ })
    .click();
  await expect(cardRow(page, /^AVAX/).getByRole('button', { name: /^Close/ })).toBeVisible();

  await service.control({ do: 'moveClock', ms: 10 * MINUTE });
  // Init scripts take effect at the next page load and add to those registered before, so this one
  // passes only the further ten minutes. The journal is opened after it.
  await page.addInitScript(runAhead, 10 * MINUTE);
  const positions = await callAs(page, 'GET /positions');
  const { id } = positions.find(({ pair }: { readonly pair: string }) => pair === 'AVAXUSDT');
  await callAs(page, `POST /positions/${id}/close`);

  await openPeriod(page, 'weekly');
  // A locator looks its element up anew at each use, so this row still works after the page loads
  // and time zone changes in the loop below.
  const row = panel(page, 'Trade log')
    .getByRole('row', { name: /AVAXUSDT/ })
    .first();
  // Takes the signed amount out of the text of the row, such as +$1,234.50. The minus in the
  // pattern is the typographic one, not a hyphen.
  const result = /[+−]\$[\d,.]+/.exec(await row.innerText())?.[0] ?? '';
  await row.getByRole('button', { name: /^Details/ }).click();
  await page.getByRole('button', { name: '+ Tag' }).click();
  await page.getByRole('searchbox', { name: 'Find or create a tag' }).fill('fireworks');
  await page.getByRole('button', { name: 'Create “fireworks”' }).click();
  await page.getByRole('combobox', { name: 'Playbook' }).click();
  await page.getByRole('option', { name: /^Reversal di zona/ }).click();
  await page.getByRole('button', { name: 'Save review' }).click();
  await expect(page.getByText(/^Saved/)).toBeVisible();

  // It closed minutes after midnight in Jakarta, and hours before it in UTC.
  for (const [timezone, day, year] of [
    ['Asia/Jakarta', 'Friday, Jan 1', '2027'],
    ['UTC', 'Thursday, Dec 31', '2026'],
  ] as const) {
    // The preference is stored first, and the page load that follows shows the journal in the new
    // zone.
    await callAs(page, 'PATCH /profile/preferences', { timezone });
    await openPeriod(page, 'weekly');
    await expect(row).toContainText(result);
    await expect(panel(page, 'Tags').getByRole('listitem')).toContainText(['fireworks']);
    await expect(panel(page, 'Tags')).toContainText(result);
    await expect(panel(page, 'Playbooks').getByRole('listitem').filter({ hasText: 'Reversal di zona' })).toContainText(
      result,
    );
    // The title joins the day, its result and the number of trades, so a trade filed under the
    // wrong day leaves nothing to click.
    await journal(page).getByTitle(`${day} · ${result} · 1 `).click();
    await expect(panel(page, 'Trade log').first()).toContainText(result);

    await openPeriod(page, 'daily');
    await expect(journal(page).locator('section', { hasText: /^Net PnL/ })).toContainText(result);
    await openPeriod(page, 'yearly');
    await expect(journal(page)).toContainText(year);
    await expect(row).toContainText(result);
  }
});
