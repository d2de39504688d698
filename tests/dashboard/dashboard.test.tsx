// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { formatUsd } from '#core/format/usd';
import DashboardPage from '#dashboard/DashboardPage';
import { screenTest } from '#tests/screenTest';

const { control, call, show, press, see, text } = screenTest();

test('a part that fails says so by itself, and the others tell what they know', async () => {
  await control({ do: 'answer', method: 'GET', path: '/watchlist', status: 500, times: 9 });
  await control({ do: 'answer', method: 'GET', path: '/zones*', status: 500, times: 9 });
  await control({ do: 'answer', method: 'GET', path: '/news/active-window', status: 200, body: news(1_790) });
  await show(<DashboardPage onNav={vi.fn()} />);
  const { equity_usd } = await call('GET /profile/equity-summary');
  await see(() => {
    expect(text()).toContain('Failed to load watchlist');
    expect(text()).toContain('Failed to load pending zones');
    expect(text()).toContain(formatUsd(equity_usd).slice(0, 6));
    expect(text()).toContain('1 bot stopped by a risk brake');
    expect(text()).toContain('AUTO pausing soon');
  });
  // Entries are held only from then on.
  expect(text()).not.toContain('AUTO entries paused until the news window ends');
});

const news = (seconds: number) => ({
  title: 'US CPI',
  pair: 'BTCUSDT',
  impact_level: 'high',
  time_until_utc_sec: seconds,
});

test('the year’s result leaves out what came in before', async () => {
  const body = { capital_total_all: { real_pnl: 6355, roi_pct: 27 }, capital_total_all_period: { real_pnl: 5231 } };
  await control({ do: 'answer', method: 'GET', path: '/journal/summary*', status: 200, body, times: 9 });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('PnL+$5,231'));
  expect(document.querySelector('[title*="since 2026-01-01"], [aria-description*="since"]')).not.toBeNull();
});

test('what is closest to going off stands first, and is deleted once that is confirmed', async () => {
  const alerts = async () => (await call('GET /alerts')).items.map(({ id }: { readonly id: string }) => id);
  const before = await alerts();
  await show(<DashboardPage onNav={vi.fn()} />);
  await press('Price');
  await press('Delete alert');
  await see(() => expect(text()).toContain('This alert stops being watched and leaves the list.'));
  expect(await alerts()).toEqual(before);
  await press('Delete');
  await see(async () => expect(await alerts()).toHaveLength(before.length - 1));
});
