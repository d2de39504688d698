// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { profileQuery } from '#core/data/profile';
import { usePlanned } from '#core/data/trading/useTradePreview';
import { DEFAULT_PAIR_VIEW } from '#core/format/pairView';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { plannedEntry } from '#engines/orders/plannedEntry';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import { samplePosition } from '#records/samplePosition';
import { OrderTypeRow } from './OrderTypeRow';
import { TradingGuide } from './TradingGuide';
import { type TradeDesk, useTradeDesk } from './useTradeDesk';

/**
 * Runs the trade mode's hook in rendered components, against a stubbed service and a fake clock,
 * and checks how leverage, stop, risk, size and limit price react to the market, previews and
 * profile. The components store the newest result of the hook in `desk`. A test acts through
 * `desk.change` or `desk.hold`, lets time pass and reads `desk` again, since an older value
 * doesn't update itself. Stubs are functions, so a test changes a variable that they read, and the
 * next request gets the new answer.
 */
let desk: TradeDesk;

function Panel() {
  desk = useTradeDesk({ pair: DEFAULT_PAIR_VIEW, dir: 'long', setDir: () => {} });
  return <TradingGuide {...desk} />;
}

/**
 * Props after the spread win over the desk's. The row is thus in limit mode without a change to
 * the form's type, while `limitPrice` is still what the desk worked out.
 */
function LimitPrice() {
  desk = useTradeDesk({ pair: DEFAULT_PAIR_VIEW, dir: 'long', setDir: () => {} });
  const price = desk.form.limitPrice;
  return <OrderTypeRow {...desk} type="limit" limitPrice={price} livePrice={0} expireHours={0} isAuto />;
}

const WAITING = { direction: 'long', entry: 100, stop: 93 } as const;
let signal: PlannedOrder;

/**
 * Plans an order at a signal's fixed prices, but with the desk's terms. `hold` caps
 * `terms.leverage`, so the cap reaches this order too.
 */
function Signal() {
  desk = useTradeDesk({ pair: DEFAULT_PAIR_VIEW, dir: 'long', setDir: () => {} });
  const { terms } = desk;
  const pair = DEFAULT_PAIR_VIEW.sym;
  signal = usePlanned({ pair, exchange: terms.exchange }, (preview) => plannedEntry(pair, WAITING, terms, preview));
  return null;
}

/**
 * The async variant lets promises settle between timers, so a stub's answer can arrive and start
 * the next timer within one call.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/** Advances in steps, because the panel renders only after each. Returns the leverages of its orders meanwhile. */
async function leveragesWithin(seconds: number): Promise<readonly unknown[]> {
  // A set keeps the order of first appearance. Its last item is the newest distinct leverage, and
  // a single item proves that no step differed.
  const leverages = new Set<unknown>();
  for (let step = 0; step < 4 * seconds; step += 1) {
    await pass(250);
    leverages.add(desk.order.request?.leverage);
  }
  return [...leverages];
}

/**
 * With 1000 dollars and 1 % risk, a trade may lose 10 dollars. Tests spread this first, so that an
 * entry of theirs with the same key replaces it.
 */
const trader = {
  'GET /profile': () => ({ role: 'admin', preferred_exchange: 'bybit' }),
  'GET /profile/api-credentials': () => ({ items: [] }),
  'GET /profile/risk-overrides': () => ({ risk_pct_per_trade: '1', default_leverage: 10 }),
  'GET /profile/equity-summary': () => ({ equity_usd: '1000' }),
  'GET /markets/exchanges': () => [{ id: 'bybit' }],
  [`GET /markets/pair/${DEFAULT_PAIR_VIEW.sym}?exchange=bybit`]: () => ({ last_price: '100' }),
};

beforeEach(() => {
  vi.useFakeTimers();
  signInAs('ana');
});

afterEach(async () => {
  // The page goes first, so that no panel is left to react when session and cache are emptied. The
  // real clock returns last.
  await clearPage();
  authStore.getState().clear();
  queryClient.clear();
  vi.useRealTimers();
});

test('the leverage stays at the last safe one while the service gives no preview', async () => {
  let works = true;
  stubService({
    ...trader,
    'POST /trade/preview': () =>
      works ? { max_leverage: 50, safe_max_leverage: 3 } : new Response('', { status: 502 }),
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 80 }, size: { isAuto: true } }));
  expect((await leveragesWithin(3)).at(-1)).toBe(3);
  works = false;
  await act(async () => desk.change({ stop: { price: 75 } }));
  // The whole list counts here, not just its end: a jump to the chosen 10× in one step would fail.
  expect(await leveragesWithin(15)).toEqual([3]);
});

test('a preview that arrives while a question is open raises the leverage only afterwards', async () => {
  let safe = 3;
  stubService({
    ...trader,
    'POST /trade/preview': () => ({ max_leverage: 50, safe_max_leverage: safe, risk_usdt: '10' }),
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 80 }, size: { isAuto: true } }));
  expect((await leveragesWithin(3)).at(-1)).toBe(3);
  safe = 8;
  await act(async () => desk.change({ stop: { price: 90 } }));
  // Caps the terms at min(10, 3) = 3, while the preview that allows 8 is still on its way.
  await act(async () => desk.hold(desk.order.leverage));
  expect(await leveragesWithin(3)).toEqual([3]);
  await act(async () => desk.hold(null));
  // No time passes after the release, so the 8 comes from the preview that arrived during the
  // question.
  expect(desk.order.request?.leverage).toBe(8);
});

test('an order’s leverage counts for the margin of the position that it joins, even before a stop is set', async () => {
  const pair = DEFAULT_PAIR_VIEW.sym;
  // These prices fit 50×: a margin of 2 % less the mmr of 0.5 % puts the liquidation 1.5 % below
  // 100, at 98.5.
  const held = { ...samplePosition, pair, qty: '50', entry_price: '100', liq_price: '98.5' };
  stubService({
    ...trader,
    'GET /positions': () => [held],
    [`GET /markets/pair/${pair}?exchange=bybit`]: () => ({ last_price: '100', mmr: 0.005 }),
  });
  await draw(<Panel />);
  await pass(1000);
  // 50× binds 100 dollars, 10× would bind 500.
  expect(desk.order.free).toBeCloseTo(600);
});

test('while a preview is late, the leverage is safe for the new stop', async () => {
  let delayMs = 0;
  stubService({
    ...trader,
    'GET /profile/risk-overrides': () => ({ risk_pct_per_trade: '1', default_leverage: 25 }),
    'POST /trade/preview': async () => {
      await new Promise((resolve) => setTimeout(resolve, delayMs));
      return { max_leverage: 50, safe_max_leverage: 40, risk_usdt: '10' };
    },
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 99 }, size: { isAuto: true } }));
  expect((await leveragesWithin(3)).at(-1)).toBe(25);
  // Longer than the 3 seconds watched below, so the next preview can't arrive in time.
  delayMs = 60_000;
  await act(async () => desk.change({ stop: { price: 93 } }));
  // Neither the chosen 25 nor the 40 of the previous preview may show in any step, because the
  // stop is now 7 % away instead of 1 %.
  expect(await leveragesWithin(3)).toEqual([10]);
});

test('an open question about a signal ignores a higher leverage too, but not a lower one', async () => {
  let safe = 11;
  const within = async (seconds: number) => {
    for (let step = 0; step < 4 * seconds; step += 1) await pass(250);
    return signal.leverage;
  };
  stubService({
    ...trader,
    'GET /profile/risk-overrides': () => ({ risk_pct_per_trade: '1', default_leverage: 50 }),
    'POST /trade/preview': async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return { max_leverage: 50, safe_max_leverage: safe };
    },
  });
  await draw(<Signal />);
  // The first preview takes a second and isn't there yet, so this 10 is planned without one.
  expect(await within(1)).toBe(10);
  await act(async () => desk.hold(signal.leverage));
  // The preview with 11 has had time to arrive, but the cap of 10 holds it back.
  expect(await within(3)).toBe(10);
  await act(async () => desk.hold(null));
  expect(await within(1)).toBe(11);
  await act(async () => desk.hold(signal.leverage));
  safe = 8;
  // The cap is 11 now. A later preview with 8 gets through, because a cap only limits upwards.
  expect(await within(15)).toBe(8);
});

test('an automatic stop stays while a question is open, and typed prices request no new range', async () => {
  let atr = '5';
  const requests = stubService({ ...trader, 'POST /trade/compute-sl': () => ({ atr }) });
  const rangeRequests = () => requests.filter((operation) => operation === 'POST /trade/compute-sl').length;
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { isAuto: true }, type: 'limit' }));
  // The desk asks for the range at the market's price, not at the typed one, so these three prices
  // cause a single request.
  for (const limitPrice of [9, 98, 100]) {
    await act(async () => desk.change({ limitPrice }));
    await pass(1000);
  }
  // Limit price 100 less the range of 5.
  expect(desk.order.stop).toBe(95);
  expect(rangeRequests()).toBe(1);

  await pass(20_000);
  await act(async () => desk.hold(desk.order.leverage));
  atr = '6';
  await pass(15_000);
  // Shows that the range was asked for again during the question. Without this, the unchanged stop
  // below would prove nothing.
  expect(rangeRequests()).toBe(2);
  expect(desk.order.stop).toBe(95);
  await act(async () => desk.hold(null));
  // The release lets the new range in at once: 100 − 6.
  expect(desk.order.stop).toBe(94);
});

test('the risk of an order follows the market, even while the service gives no preview', async () => {
  let market = '100';
  let works = true;
  stubService({
    ...trader,
    [`GET /markets/pair/${DEFAULT_PAIR_VIEW.sym}?exchange=bybit`]: () => ({ last_price: market }),
    'POST /trade/preview': () => (works ? { risk_usdt: '10.02' } : new Response('', { status: 502 })),
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 90 }, size: { isAuto: false, qty: 1 } }));
  for (let second = 0; second < 3; second += 1) await pass(1000);
  // The service says 10.02, but 1 × (100 − 90) is expected: the risk comes from the prices.
  expect(desk.order.riskUsd).toBe(10);
  works = false;
  market = '98';
  for (let second = 0; second < 30; second += 1) await pass(1000);
  // 1 × (98 − 90), though previews have failed since the market moved.
  expect(desk.order.riskUsd).toBe(8);
});

test('a balance on another exchange does not count, and a missing key is not taken for an unknown balance', async () => {
  let keyAt = 'binance';
  stubService({
    ...trader,
    'GET /profile/api-credentials': () => ({ items: [{ exchange: keyAt }] }),
    'GET /profile/equity-summary': () => ({ equity_usd: '1000', per_exchange: { binance: '1000' } }),
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 80 } }));
  const reason = async () => {
    // The keys are loaded at sign-in, before this test has set them.
    await act(() => queryClient.invalidateQueries({ queryKey: ['credentials'] }));
    await pass(1000);
    return desk.order.refusal?.key;
  };
  // The balance lacks bybit in both steps, so only the place of the key changes the reason.
  expect(await reason()).toBe('orderPanel.valNoKey');
  keyAt = 'bybit';
  expect(await reason()).toBe('orderPanel.valNoBalance');
  expect(desk.terms.balance).toBeNull();
});

test('the guide gives the balance at stop and target, but not for an order that adds to a position', async () => {
  const held = { ...samplePosition, pair: DEFAULT_PAIR_VIEW.sym };
  let positions = [held];
  stubService({
    ...trader,
    'GET /positions': () => positions,
    'POST /trade/preview': () => ({ risk_usdt: '10', fees_estimate: '0.1' }),
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 90 }, target: { price: 120 }, size: { isAuto: false, qty: 1 } }));
  // Called just to let time pass in steps; the leverages don't matter here.
  await leveragesWithin(3);
  expect(document.body.textContent).not.toContain('SL / TP');
  positions = [];
  await act(() => queryClient.invalidateQueries({ queryKey: ['positions'] }));
  await leveragesWithin(1);
  // At the stop 1000 − 10 − 0.1, at the target 1000 + 1 × (120 − 100) − 0.1: the fees lower both.
  expect(document.body.textContent).toContain('SL / TP$989.90 / $1,019.90');
});

test('the guide calls no quantity rounded before the service has rounded it', async () => {
  let market = '100';
  stubService({
    ...trader,
    [`GET /markets/pair/${DEFAULT_PAIR_VIEW.sym}?exchange=bybit`]: () => ({ last_price: market }),
    'POST /trade/preview': async ({ body }) => {
      // Longer than a step of 250 ms, so at least one step falls into the wait and would catch an
      // unrounded quantity.
      await new Promise((resolve) => setTimeout(resolve, 400));
      return { qty_rounded: Number(JSON.parse(String(body)).qty).toFixed(2) };
    },
  });
  await draw(<Panel />);
  await act(async () => desk.change({ stop: { price: 70 }, size: { isAuto: true } }));
  await leveragesWithin(2);
  const seen = new Set<string | undefined>();
  for (let step = 0; step < 60; step += 1) {
    if (step === 10) market = '107';
    await pass(250);
    // A missing row is recorded as an empty text, which fails the comparison below.
    seen.add([...document.querySelectorAll('.kv')].find((row) => row.textContent?.includes('Qty'))?.textContent ?? '');
  }
  // Ten dollars of risk over 100 − 70 give 0.333…, and over 107 − 70 give 0.270…. The end anchor
  // rejects further digits.
  expect([...seen]).toEqual([expect.stringMatching(/\D0\.33$/), expect.stringMatching(/\D0\.27$/)]);
});

test('a limit price follows the market until somebody works on it', async () => {
  let market: string | null = null;
  stubService({
    ...trader,
    [`GET /markets/pair/${DEFAULT_PAIR_VIEW.sym}?exchange=bybit`]: () => ({ last_price: market }),
  });
  const { page } = await draw(<LimitPrice />);
  const input = page.querySelector<HTMLInputElement>('.limit-row input');
  const shownAt = async (price: string) => {
    market = price;
    await pass(6000);
    return input?.value;
  };
  await act(async () => input?.focus());
  expect(input?.value, 'the price is still unknown').toBe('');
  // The focus came while there was no price to hold, so the field still follows.
  expect(await shownAt('100')).toBe('100');
  await act(async () => input?.blur());
  expect(await shownAt('101')).toBe('101');
  await act(async () => input?.focus());
  // This focus found 101 and holds it.
  expect(await shownAt('102')).toBe('101');
  await act(async () => input?.blur());
  // Leaving the field doesn't release the held price.
  expect(await shownAt('103')).toBe('101');
  // Sending clears `heldPrice`. As no limit price was typed, the field follows the market again.
  await act(async () => desk.endOrder('long'));
  expect(await shownAt('104')).toBe('104');
});

test('a limit price stays when the profile names the exchange late, and goes when another one is chosen', async () => {
  let chosen = 'okx';
  stubService({
    ...trader,
    'GET /profile': async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return { preferred_exchange: chosen };
    },
  });
  await draw(<Panel />);
  // Drops the known profile, so the exchange is empty until the answer. The promise isn't awaited:
  // it would wait for a timer that runs only once `pass` moves the clock.
  await act(async () => void queryClient.resetQueries(profileQuery()));
  await act(async () => desk.change({ type: 'limit', limitPrice: 90 }));
  expect(desk.terms.exchange).toBe('');
  await pass(1500);
  // From no exchange to the first one, the typed price stays.
  expect([desk.terms.exchange, desk.form.limitPrice]).toEqual(['okx', 90]);
  chosen = 'bybit';
  // Unlike a reset, this keeps okx until the new answer is there, so the desk sees a change
  // between two known exchanges.
  await act(async () => void queryClient.invalidateQueries(profileQuery()));
  await pass(1500);
  // The typed 90 is gone, and the price follows bybit's market at 100.
  expect([desk.terms.exchange, desk.form.limitPrice]).toEqual(['bybit', 100]);
});
