// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';
import { useChartLines } from './useChartLines';

// Checks that steady changes can't hold up the chart's lines: a component passes new stops to the
// hook, and the test reads what reached the store.
afterEach(async () => {
  await clearPage();
  vi.useRealTimers();
});

function Lines({ sl }: { readonly sl: number }) {
  useChartLines({ pair: 'BTCUSDT', dir: 'long', sumber: 'trade', entry: null, sl, tps: [], liq: null }, true);
  return null;
}
const drawn = () => chartOrderPreviewStore.getState().preview?.sl;

test('the chart follows an order that never stops changing, and ends with its last lines', async () => {
  vi.useFakeTimers();
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const { show } = await draw(<Lines sl={0} />);
  for (let sl = 1; sl <= 10; sl += 1) {
    await show(<Lines sl={sl} />);
    // Shorter than the hook's pause of 150 ms. A timer restarted at each render would not fire
    // during this loop.
    await pass(100);
  }
  expect(drawn()).toBeGreaterThan(7);
  await pass(150);
  expect(drawn()).toBe(10);
});
