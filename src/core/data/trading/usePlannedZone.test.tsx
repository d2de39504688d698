// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { signInAs } from '#core/session/fakeSession';
import { usePlannedZone } from './usePlannedZone';

// The page goes first, so that no mounted component still uses the queries when the shared client
// is emptied for the next case.
afterEach(async () => {
  await clearPage();
  queryClient.clear();
});

const zone = { pair: 'BTCUSDT', direction: 'long', band: { low: 98, high: 99 } } as const;
/**
 * `waitsFor` is null, so any refusal seen here comes from the price or the range.
 */
const terms = {
  exchange: 'bybit',
  balance: 1000,
  risk: 0.01,
  leverage: 50,
  ceiling: null,
  positions: [],
  waitsFor: null,
};

let seen: ReturnType<typeof usePlannedZone>;
function Panel({ price }: { readonly price: number }) {
  seen = usePlannedZone(zone, terms, price);
  return null;
}

// Each row gives a title, a price, the answer of compute-sl and the expected refusal key.
// Undefined stands for no refusal, and the promise that never resolves keeps the range loading.
test.each([
  ['with a price and the range', 100, () => ({ atr: '1' }), undefined],
  ['without a price', 0, () => ({ atr: '1' }), 'orderPanel.valNoPrice'],
  ['without a range', 100, () => ({}), 'orderPanel.valNoRange'],
  ['while the range loads', 100, () => new Promise<never>(() => {}), 'orderPanel.valRangeLoading'],
])('a zone %s', async (_, price, range, refusal) => {
  signInAs('ana');
  stubService({ 'POST /trade/compute-sl': range, 'POST /trade/preview': () => ({}) });
  await draw(<Panel price={price} />);
  // The first case passes through valRangeLoading before its answer arrives, hence the wait.
  await vi.waitFor(() => expect(seen.refusal?.key).toBe(refusal));
  // With 50× it would be liquidated before its stop.
  expect(seen.order.leverage).toBe(refusal ? 50 : 31);
});
