/*
 * Renders the dashboard page and checks what it makes of failed, incomplete or unusual answers.
 * `control` fixes the answer for a path and has to come before `show`, because the page starts
 * asking once it is shown. `see` repeats an expectation until it holds, so it covers the wait for
 * data. `call` goes to the service directly, to read what it really holds or to change it without
 * the page.
 */
import { expect, test, vi } from 'vitest';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { queryClient } from '#core/query/queryClient';
import DashboardPage from '#dashboard/DashboardPage';
import { translate } from '#i18n/catalogue';
import { sampleAlert } from '#records/sampleAlert';
import { screenTest } from '#tests/screenTest';

const { control, call, show, press, see, text } = screenTest();

test('a part that fails says so, and the others still show their data', async () => {
  // Fails nine times, since a single failure could be made good by a repeated request before the
  // message is seen.
  await control({ do: 'answer', method: 'GET', path: '/watchlist', status: 500, times: 9 });
  await control({ do: 'answer', method: 'GET', path: '/zones*', status: 500, times: 9 });
  // `news` is defined below this test, which works because the test runs after the whole module
  // has been read. 1790 seconds put the event 29 minutes and 50 seconds ahead.
  await control({ do: 'answer', method: 'GET', path: '/news/active-window', status: 200, body: news(1_790) });
  // The amount is a string here and must still be shown as a number with a separator, `$54,321`.
  const body = { equity_usd: '54321' };
  await control({ do: 'answer', method: 'GET', path: '/profile/equity-summary', status: 200, body, times: 9 });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => {
    expect(text()).toContain('Failed to load watchlist');
    expect(text()).toContain('Failed to load pending zones');
    expect(text()).toContain('$54,321');
    expect(text()).toContain('1 bot stopped by a risk brake');
    expect(text()).toContain('AUTO pausing soon');
  });
  // Entries are paused only once the event has begun.
  expect(text()).not.toContain('AUTO entries paused until the news window ends');
});

const news = (seconds: number) => ({
  title: 'US CPI',
  pair: 'BTCUSDT',
  impact_level: 'high',
  time_until_utc_sec: seconds,
});

test("unknown or incomplete entries don't break the dashboard", async () => {
  const give = (path: string, body: object) =>
    control({ do: 'answer', method: 'GET', path, status: 200, body, times: 9 });
  // With a direction that is neither up nor down, the page can't say above or below and falls back
  // to "around". The price is a string as well.
  const alert = { ...sampleAlert, direction: 'sideways', target_price: '77777' };
  // The second alert copies the first and so keeps its price and direction, though it is of
  // another type and has no pair.
  await give('/alerts', { items: [alert, { ...alert, id: 'news', type: 'news', pair: null }] });
  // The entry doesn't say when to alert, so the details must show a dash after "Alert when".
  await give('/alerts/zone-watch', [{ id: 'band', pair: 'DOTUSDT', zone_low: 1, zone_high: 2, enabled: true }]);
  // `half` is no status that the page knows, and it has to appear as "? unknown".
  await give('/profile/readiness', { all_ready: false, items: [{ id: 'telegram', label: 'T', status: 'half' }] });
  await give('/promo/cards', {});
  await give('/profile/equity-summary', { equity_usd: '5' });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('around 77777'));
  await see(() => expect(text()).toContain('? unknown'));
  await press('Zone details ▾');
  await see(() => expect(text()).toContain('Alert when—'));
  // Checked last, when the odd entries are already on the screen: none of them may have replaced
  // its part by the failure text.
  expect(text()).not.toContain(translate('ui.partFailed'));
});

test('the pairs that the service suggests to a newcomer are shown as their watchlist', async () => {
  // Keeps the service's own pairs and changes only the flag, so the test shows that the flag
  // doesn't hide them.
  const watchlist = { ...(await call('GET /watchlist')), is_default: true };
  await control({ do: 'answer', method: 'GET', path: '/watchlist', status: 200, body: watchlist, times: 9 });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => expect(document.querySelector('.watched-pairs')?.textContent).toContain('BTCUSDT'));
});

test('the profit of this year leaves out earlier years', async () => {
  // The two amounts differ so that a mix-up shows: 5231 belongs to the period, 6355 to all years.
  const totals = { capital_total_all: { real_pnl: 6355, roi_pct: 27 }, capital_total_all_period: { real_pnl: 5231 } };
  const body = { pnl_usd: 0, ...totals };
  await control({ do: 'answer', method: 'GET', path: '/journal/summary*', status: 200, body, times: 9 });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('PnL+$5,231'));
  expect(document.querySelector('[title*="since 2026-01-01"], [aria-description*="since"]')).not.toBeNull();
});

test('the balance of a key without real money is marked, also when the key has just been replaced', async () => {
  await show(<DashboardPage onNav={vi.fn()} />);
  // The pattern wants the dollar sign directly after "BOT", apart from spaces, so it also proves
  // that no mark stands there yet.
  await see(() => expect(text()).toMatch(/Binance MANUAL\s*\$.*Binance BOT\s*\$/));
  const key = { exchange: 'binance', mode: 'testnet', api_key: 'testnet-key', api_secret: 'secret', slot_type: 'bot' };
  await call('POST /profile/api-credentials', key);
  // The key was replaced by a direct call that the page knows nothing of, so its stored answer
  // must be fetched again by hand.
  await queryClient.refetchQueries(credentialsQuery());
  await see(() => expect(text()).toMatch(/Binance MANUAL\s*\$.*Binance BOT TESTNET\s*\$/));
});

test('an alert in the feed is deleted only after a confirmation', async () => {
  // Reads the ids from the service and not from the screen, where an alert could disappear without
  // being deleted.
  const alerts = async () => (await call('GET /alerts')).items.map(({ id }: { readonly id: string }) => id);
  const before = await alerts();
  await show(<DashboardPage onNav={vi.fn()} />);
  await press('Price');
  await press('Delete alert');
  await see(() => expect(text()).toContain('This alert stops being watched and leaves the list.'));
  // While the question is open, nothing may have been deleted yet.
  expect(await alerts()).toEqual(before);
  await press('Delete');
  await see(async () => expect(await alerts()).toHaveLength(before.length - 1));
});

test('no space is reserved for banners and cards that are gone', async () => {
  const give = (path: string, body: unknown) =>
    control({ do: 'answer', method: 'GET', path, status: 200, body, times: 9 });
  const kept = () => ['banners', 'promo'].map((part) => localStorage.getItem(`cv.height.${part}.wide`));
  // Stored before `show`, as if both parts had been 120 high on an earlier visit. `getItem` gives
  // null for a missing key, so the entries must be removed and not merely set to zero.
  for (const part of ['banners', 'promo']) localStorage.setItem(`cv.height.${part}.wide`, '120');
  await give('/promo/cards', {});
  await give('/referral/me', { kartu_dashboard_on: false });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => expect(kept()).toEqual([null, null]));
});
