// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { queryClient } from '#core/query/queryClient';
import { stubWebSocket } from './fakeWebSocket';
import { MarketWSProvider } from './MarketWSProvider';
import { useTicker } from './useTicker';

// Checks which price useTicker gives as frames arrive, time passes, the pair changes and polled
// prices come in. Price renders nothing and copies the hook's latest result into two variables,
// which the tests read after each step wrapped in act.
afterEach(async () => {
  await clearPage();
  vi.useRealTimers();
});

function Price({ symbol, exchange }: { readonly symbol: string; readonly exchange?: string }) {
  const { ticker, isOld } = useTicker(symbol, exchange, ['polled']);
  shown = ticker?.last_price;
  looksOld = isOld;
  return null;
}
let shown: number | undefined;
let looksOld: boolean | undefined;

test('a pair shows only its own ticker, and none before its first frame or long after its last', async () => {
  const service = stubWebSocket();
  const drawn = await draw(null);
  const show = (symbol: string, exchange?: string) =>
    drawn.show(
      <MarketWSProvider>
        <Price symbol={symbol} exchange={exchange} />
      </MarketWSProvider>,
    );
  const tick = (channel: string, last_price: number) =>
    act(async () => service.latest().receive({ type: 'ticker.update', channel, last_price }));

  vi.useFakeTimers();
  // Spaces and letter case are evened out: this pair has to subscribe to 'ticker.bybit.BTCUSDT'.
  await show(' btcusdt ', 'BYBIT');
  await act(() => vi.advanceTimersByTimeAsync(0));
  await act(async () => service.latest().open());
  expect(service.latest().said).toEqual([{ type: 'subscribe', channel: 'ticker.bybit.BTCUSDT' }]);
  await tick('ticker.okx.BTCUSDT', 1);
  expect(shown).toBeUndefined();
  await tick('ticker.bybit.BTCUSDT', 2);
  expect(shown).toBe(2);

  for (const price of [0, -5]) await tick('ticker.bybit.BTCUSDT', price);
  expect(shown, 'no price is like that').toBe(2);

  await act(() => vi.advanceTimersByTimeAsync(14_000));
  expect(shown).toBe(2);
  // The last valid frame is now 16 seconds old, over the limit of 15. Nothing is cached under
  // 'polled' here, so the ticker can't count as the newer figure either.
  await act(() => vi.advanceTimersByTimeAsync(2_000));
  expect(shown, 'an old price is none').toBeUndefined();
  await tick('ticker.bybit.BTCUSDT', 2.5);
  expect(shown).toBe(2.5);

  // The price 2.5 is still recent, so it must vanish because the channel changed. An empty
  // exchange falls back to the main one.
  await show('ETHUSDT', '');
  expect(shown).toBeUndefined();
  await tick('ticker.bybit.ETHUSDT', 3);
  expect(shown).toBe(3);

  // A blank symbol gives an empty channel, so the old one is left and no other is joined.
  await show(' ');
  expect(shown).toBeUndefined();
  expect(service.latest().said.at(-1)).toEqual({ type: 'unsubscribe', channel: 'ticker.bybit.ETHUSDT' });
});

test('after a silence the newest figure stays, and is old unless polled prices still come', async () => {
  vi.useFakeTimers();
  const service = stubWebSocket();
  const poll = () => act(async () => queryClient.setQueryData(['polled'], 1));
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  await poll();
  await draw(
    <MarketWSProvider>
      <Price symbol="BTCUSDT" />
    </MarketWSProvider>,
  );
  // Makes the frame one second newer than the polled price, so it stays shown after the silence.
  await pass(1000);
  await act(async () => service.latest().open());
  await act(async () =>
    service.latest().receive({ type: 'ticker.update', channel: 'ticker.bybit.BTCUSDT', last_price: 2 }),
  );
  await pass(70_000);
  expect([shown, looksOld]).toEqual([2, true]);
  await poll();
  // The hook compares ages once a second, so the new poll shows after the next tick.
  await pass(1000);
  expect([shown, looksOld], 'polled prices are newer').toEqual([undefined, false]);
});
