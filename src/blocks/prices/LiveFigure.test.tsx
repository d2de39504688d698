// @vitest-environment happy-dom
import { act, Profiler } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { stubWebSocket } from '#core/realtime/fakeWebSocket';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { LiveFigure } from './LiveFigure';

test('a tick draws its own cell again and no other', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.useFakeTimers();
  const service = stubWebSocket();
  const page = document.createElement('div');
  const root = createRoot(page);
  const drawn: string[] = [];
  const cell = (pair: string) => (
    <Profiler id={pair} onRender={(id) => drawn.push(id)}>
      <LiveFigure pair={pair} known="2.5">
        {(price) => `${pair} ${price} `}
      </LiveFigure>
    </Profiler>
  );
  await act(async () =>
    root.render(
      <MarketWSProvider>
        {cell('BTCUSDT')}
        {cell('ETHUSDT')}
      </MarketWSProvider>,
    ),
  );
  await act(() => vi.advanceTimersByTimeAsync(0));
  await act(async () => service.latest().open());
  drawn.length = 0;
  await act(async () =>
    service.latest().receive({ type: 'ticker.update', channel: 'ticker.bybit.ETHUSDT', last_price: 3100 }),
  );
  expect(page.textContent).toBe('BTCUSDT 2.5 ETHUSDT 3100 ');
  expect(drawn).toEqual(['ETHUSDT']);
  act(() => root.unmount());
  vi.useRealTimers();
});
