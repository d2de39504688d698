// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubWebSocket } from '#core/realtime/fakeWebSocket';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { useKlines } from './useKlines';

// The page is cleared while the fake timers are still in place, so that its own timers are
// cancelled there.
afterEach(async () => {
  await clearPage();
  vi.useRealTimers();
});

/**
 * Filled by `Bars`, so the test can read what the hook passed on and last returned.
 */
const closes: number[] = [];
let isLive = false;

function Bars() {
  isLive = useKlines('BTCUSDT', '1', 'bybit', ({ close }) => closes.push(close));
  return null;
}

test('bars count as live only while they arrive, even on an open connection', async () => {
  vi.useFakeTimers();
  const service = stubWebSocket();
  await draw(
    <MarketWSProvider>
      <Bars />
    </MarketWSProvider>,
  );
  await act(() => vi.advanceTimersByTimeAsync(0));
  expect(isLive).toBe(false);
  await act(async () => service.latest().open());
  expect(isLive).toBe(true);

  const bar = { type: 'kline.update', channel: 'kline.1.BTCUSDT', start: 60_000, open: 1, high: 3, low: 1 };
  const pass = async (seconds: number) => {
    // Pings every 20 seconds keep the connection busy without bringing a bar, so only the silence
    // of the bars grows.
    for (let second = 0; second < seconds; second += 20) {
      await act(() => vi.advanceTimersByTimeAsync(20_000));
      await act(async () => service.latest().receive({ type: 'ping' }));
    }
  };
  await pass(40);
  await act(async () => service.latest().receive({ ...bar, close: 2 }));
  // Now 80 seconds after the start but only 40 after the bar, which is within the limit of 60.
  await pass(40);
  expect(isLive).toBe(true);
  // Makes it 80 seconds since the bar, so it no longer counts as live.
  await pass(40);
  expect(isLive).toBe(false);
  await act(async () => service.latest().receive({ ...bar, close: 3 }));
  // Whether bars arrive is read once a second, so the new bar shows in `isLive` after the next
  // tick.
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(isLive).toBe(true);
  expect(closes).toEqual([2, 3]);
});
