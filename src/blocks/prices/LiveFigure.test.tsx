// @vitest-environment happy-dom
import { act, Profiler } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubWebSocket } from '#core/realtime/fakeWebSocket';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { LiveFigure } from './LiveFigure';

// The real timers come back last, so that the page is still taken down on the fake clock.
afterEach(async () => {
  await clearPage();
  vi.useRealTimers();
});

// A Profiler around each cell notes the pair whenever that cell renders. One message for ETHUSDT
// must then leave just that pair in the notes.
test('a new price renders its own cell again and no other', async () => {
  vi.useFakeTimers();
  const service = stubWebSocket();
  const drawn: string[] = [];
  const cell = (pair: string) => (
    <Profiler id={pair} onRender={(id) => drawn.push(id)}>
      <LiveFigure pair={pair} known="2.5">
        {(price) => `${pair} ${price} `}
      </LiveFigure>
    </Profiler>
  );
  const { page } = await draw(
    <MarketWSProvider>
      {cell('BTCUSDT')}
      {cell('ETHUSDT')}
    </MarketWSProvider>,
  );
  // Runs the timers that are due at once; the socket is opened only after that.
  await act(() => vi.advanceTimersByTimeAsync(0));
  await act(async () => service.latest().open());
  // Forgets the renders from mounting and connecting, so that only those caused by the message
  // count.
  drawn.length = 0;
  await act(async () =>
    service.latest().receive({ type: 'ticker.update', channel: 'ticker.bybit.ETHUSDT', last_price: 3100 }),
  );
  expect(page.textContent).toBe('BTCUSDT 2.5 ETHUSDT 3100 ');
  expect(drawn).toEqual(['ETHUSDT']);
});
