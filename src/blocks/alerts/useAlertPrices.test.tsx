// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { useAlertPrices } from './useAlertPrices';

/**
 * The pair is in lower case but the stubbed ticker key is in upper case, so the lookup has to
 * bridge that difference too.
 */
const alert = { pair: 'btcusdt', exchange: null };

function Price() {
  return useAlertPrices([alert])(alert) ?? 'unknown';
}

test('an alert without an exchange uses prices of the main exchange, and no outdated ones', async () => {
  vi.useFakeTimers();
  // The stub's callback reads this variable when it runs, so reassigning it below changes what
  // later requests get.
  let answer: object | Promise<never> = { tickers: { BTCUSDT: { last_price: '64000.5' } } };
  stubService({ 'GET /markets/all-tickers?exchange=bybit': () => answer });
  const { page } = await draw(<Price />);
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  await pass(100);
  expect(page.textContent).toBe('64000.5');
  // From here requests hang instead of failing. No newer price arrives, so after 40 more seconds
  // 64000.5 has to give way to `unknown`.
  answer = new Promise<never>(() => {});
  await pass(40_000);
  expect(page.textContent).toBe('unknown');
  vi.useRealTimers();
});
