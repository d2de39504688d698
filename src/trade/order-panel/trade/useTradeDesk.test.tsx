// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { DEFAULT_PAIR_VIEW } from '#core/format/pairView';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { type TradeDesk, useTradeDesk } from './useTradeDesk';

let desk: TradeDesk;

function Panel() {
  desk = useTradeDesk({ pair: DEFAULT_PAIR_VIEW, dir: 'long', setDir: () => {} });
  return null;
}

/** In steps, since the panel is drawn anew only after each of them. Answers with which leverage it would order. */
async function leveragesWithin(seconds: number): Promise<readonly unknown[]> {
  const leverages = new Set<unknown>();
  for (let step = 0; step < 4 * seconds; step += 1) {
    await act(() => vi.advanceTimersByTimeAsync(250));
    leverages.add(desk.order.request?.leverage);
  }
  return [...leverages];
}

test('the leverage stays where the service last called it safe, though it can no longer be asked', async () => {
  vi.useFakeTimers();
  let works = true;
  stubService({
    'GET /profile': () => ({ role: 'admin', preferred_exchange: 'bybit' }),
    'GET /profile/api-credentials': () => ({ items: [] }),
    'GET /profile/risk-overrides': () => ({ risk_pct_per_trade: '1', default_leverage: 10 }),
    'GET /profile/equity-summary': () => ({ equity_usd: '1000' }),
    'GET /markets/exchanges': () => [{ id: 'bybit' }],
    [`GET /markets/pair/${DEFAULT_PAIR_VIEW.sym}?exchange=bybit`]: () => ({ last_price: '100' }),
    'POST /trade/preview': () =>
      works ? { max_leverage: 50, safe_max_leverage: 3 } : new Response('', { status: 502 }),
  });
  signInAs('ana');
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 80 }, size: { isAuto: true } }));
  expect((await leveragesWithin(3)).at(-1)).toBe(3);
  works = false;
  await act(async () => desk.change({ stop: { price: 75 } }));
  expect(await leveragesWithin(15)).toEqual([3]);
  await clearPage();
  authStore.getState().clear();
  queryClient.clear();
  vi.useRealTimers();
});
