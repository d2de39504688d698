// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { useOrderTerms } from '#core/data/trading/useOrderTerms';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { toastStore } from '#core/stores/toastStore';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import { translate } from '#i18n/catalogue';
import { type RiskChoice, useRiskChoice } from './useRiskChoice';

/**
 * Panel writes both of these on each render, so a test reads the values of the latest render and
 * must read them again after each act.
 */
let terms: OrderTerms;
let choice: RiskChoice;

function Panel() {
  terms = useOrderTerms();
  choice = useRiskChoice();
  return null;
}

// The session and the query cache outlive a test, so both are emptied to keep one user's stored
// risk out of the next test.
afterEach(() => {
  authStore.getState().clear();
  queryClient.clear();
});

test('of several risk presets only the last is saved, even if the panel closes at once', async () => {
  vi.useFakeTimers();
  const saved: unknown[] = [];
  stubService({
    'GET /profile/risk-overrides': () => ({ risk_pct_per_trade: '2', default_leverage: 10 }),
    'PATCH /profile/risk-overrides': ({ body }) => {
      // The raw bodies are kept, so the test can check both how many requests went out and what
      // they held.
      saved.push(JSON.parse(String(body)));
      return {};
    },
  });
  signInAs('ana');
  await draw(<Panel />);
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(choice.risk).toBe(0.02);
  await act(async () => {
    choice.chooseRisk(0.03);
    choice.chooseRisk(0.01);
  });
  // The choice shows at once, but nothing is sent yet, because the form waits 500 ms after the
  // last change.
  expect([choice.risk, saved]).toEqual([0.01, []]);
  // The page goes away before those 500 ms are over, so the save has to happen without the
  // component.
  await clearPage();
  await vi.advanceTimersByTimeAsync(1_000);
  // A fraction of 0.01 is sent as the percent text '1', and the 0.03 chosen before it never
  // reaches the service.
  expect(saved).toEqual([{ risk_pct_per_trade: '1' }]);
  const toasts = toastStore.getState().toasts.map(({ message }) => message);
  expect(toasts).toEqual([translate('aksiBersama.risikoUntukSemua')]);
  vi.useRealTimers();
});

test('of two choices the last one is kept, even if the first request takes longer', async () => {
  vi.useFakeTimers();
  let leverage = 10;
  let delayMs = 2_000;
  stubService({
    'GET /profile/risk-overrides': () => ({ risk_pct_per_trade: '1', default_leverage: leverage }),
    'PATCH /profile/risk-overrides': async ({ body }) => {
      // Only the first request takes 2 seconds, as the delay is set to 0 for the next. Sent side
      // by side, the second would store 10 first and the late first one would then overwrite it
      // with 50.
      const wait = delayMs;
      delayMs = 0;
      await new Promise((resolve) => setTimeout(resolve, wait));
      leverage = JSON.parse(String(body)).default_leverage;
      return {};
    },
  });
  signInAs('ana');
  await draw(<Panel />);
  await act(() => vi.advanceTimersByTimeAsync(100));
  const chooseBoth = async () => {
    // The second choice equals the stored 10, so it looks like no change at all unless the 50
    // still on its way is taken into account.
    for (const chosen of [50, 10]) {
      await act(async () => choice.chooseLeverage(chosen));
      await act(() => vi.advanceTimersByTimeAsync(100));
    }
  };
  await chooseBoth();
  // About 200 ms have passed of the first request's 2,000.
  expect(choice.isSaving, 'the service still has the first one').toBe(true);
  await act(() => vi.advanceTimersByTimeAsync(5_000));
  expect([choice.leverage, leverage, choice.isSaving]).toEqual([10, 10, false]);

  delayMs = 2_000;
  await chooseBoth();
  // The user changes while the 50 is on its way and the 10 still waits behind it.
  await act(async () => signInAs('budi'));
  await act(() => vi.advanceTimersByTimeAsync(5_000));
  // The request already sent still arrives, so 50 is stored, but the waiting 10 is dropped.
  expect(leverage, 'what waits is not saved for the next user').toBe(50);
  await clearPage();
  vi.useRealTimers();
});

test('a saved risk stays, even if it cannot be refetched', async () => {
  vi.useFakeTimers();
  let works = true;
  const kept = { risk_pct_per_trade: '5', default_leverage: 10 };
  stubService({
    'GET /profile/risk-overrides': () => (works ? kept : new Response('', { status: 502 })),
    'PATCH /profile/risk-overrides': () => ({}),
  });
  signInAs('ana');
  await draw(<Panel />);
  await act(() => vi.advanceTimersByTimeAsync(100));
  // From here on each refetch fails with a 502, so the old 5 percent is the last thing the service
  // has reported.
  works = false;
  await act(async () => choice.chooseRisk(0.005));
  // Ten steps of a second, each in its own act, let React render between the steps.
  for (let second = 0; second < 10; second += 1) await act(() => vi.advanceTimersByTimeAsync(1_000));
  expect([choice.risk, choice.leverage]).toEqual([0.005, 10]);
  await clearPage();
  vi.useRealTimers();
});

test('risk and leverage count as unknown until they have loaded, however often that fails', async () => {
  vi.useFakeTimers();
  let works = false;
  const kept = { risk_pct_per_trade: '0.5', default_leverage: 2 };
  stubService({
    'GET /profile': () => ({ role: 'admin', preferred_exchange: 'bybit' }),
    'GET /profile/api-credentials': () => ({ items: [] }),
    'GET /profile/equity-summary': () => ({}),
    'GET /markets/exchanges': () => [],
    'GET /profile/risk-overrides': () => (works ? kept : new Response('', { status: 500 })),
  });
  signInAs('ana');
  await draw(<Panel />);
  // A minute of failing requests leaves time for repeated attempts, and the terms must still
  // report that they wait for the risk.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(terms.waitsFor).toBe('orderPanel.valRiskLoading');
  works = true;
  // Nothing is triggered by hand here, so the hooks have to load the values by themselves once the
  // service answers. The stored '0.5' percent then reads as 0.005.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect([terms.waitsFor, choice.risk, choice.leverage]).toEqual([null, 0.005, 2]);
  await clearPage();
  vi.useRealTimers();
});
