// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { positionsQuery } from '#core/data/trading/positions';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';
import { type OrderPanelSummary, orderPanelBridgeStore } from '#core/stores/orderPanelBridgeStore';
import { samplePosition } from '#records/samplePosition';
import { ChartTradeBar } from './ChartTradeBar';

const pair = 'BTCUSDT';
/**
 * Both previews share these prices, so only `sumber` can make the difference between them.
 */
const lines = { pair, dir: 'long', entry: 64_000, sl: 63_000, tps: [], liq: null } as const;

test('the bar names the positions that its order joins or leaves open, and sends no order while the chart shows a signal, or to an exchange that was chosen since', async () => {
  stubService({});
  const held = { ...samplePosition, pair, exchange: 'bybit', source: 'MANUAL', direction: 'long', qty: '0.3' } as const;
  // Two positions on the order's own pair and exchange: the long order joins the 0.3 and leaves
  // the 0.2 short open. They are put straight into the cache for the bar to read.
  queryClient.setQueryData(positionsQuery().queryKey, [held, { ...held, direction: 'short', qty: '0.2' }]);
  // Has to return true, or the bar would keep its choice after sending. The next press on `.long`
  // would then hit the confirm button, which has that class too, and send again.
  const send = vi.fn(() => true);
  const { registerSend, setSummary } = orderPanelBridgeStore.getState();
  registerSend(send);
  const order: OrderPanelSummary = {
    ...{
      pair,
      exchange: 'bybit',
      direction: 'long',
      balance: 1000,
      type: 'Market',
      qty: '0.1',
      size: ['0.1000 BTC', '$200.00 risk'],
      lev: 10,
    },
    ...{ sl: '62000.0', tp: null, limitPrice: null, isReady: true, reason: null, warning: '', isSending: false },
  };
  setSummary(order);
  const nothing = () => {};
  const { page } = await draw(
    <ChartTradeBar pair={pair} dir="long" setDir={nothing} keTrade={nothing} bukaPanel={nothing} />,
  );
  const press = (button: string) => act(async () => page.querySelector<HTMLElement>(button)?.click());
  const show = (sumber: 'trade' | 'signal') =>
    act(async () => chartOrderPreviewStore.getState().setPreview({ ...lines, sumber }));

  // This one choice lasts through both previews. The signal brings back the two sides, hence the
  // text "Short", and the trade preview shows the order again without another press.
  await press('.long');
  await show('signal');
  expect(page.textContent).toContain('Short');
  await show('trade');
  expect(page.textContent).toContain('0.1000 BTC$200.00 risk');
  expect(page.textContent).toContain('juga untuk 0.3 BTC');
  expect(page.textContent).toContain('0.2 BTC short. Order ini tidak menutupnya.');
  await press('.bar-side');
  expect(send).toHaveBeenCalledOnce();

  // The choice is now made for "BTCUSDT bybit". A summary for okx turns the market into "BTCUSDT
  // okx", which no longer matches, so the size disappears.
  await press('.long');
  await act(async () => setSummary({ ...order, exchange: 'okx' }));
  expect(page.textContent).not.toContain('0.1000 BTC');
});
