// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';
import { orderPanelBridgeStore } from '#core/stores/orderPanelBridgeStore';
import { ChartTradeBar } from './ChartTradeBar';

const pair = 'BTCUSDT';
const lines = { pair, dir: 'long', entry: 64_000, sl: 63_000, tps: [], liq: null } as const;

test('while the chart shows a signal, the bar does not send the order in the panel', async () => {
  const send = vi.fn(() => true);
  const { daftarkanKirim, setRingkas } = orderPanelBridgeStore.getState();
  daftarkanKirim(send);
  setRingkas({
    ...{
      pair,
      exchange: 'bybit',
      arah: 'long',
      saldo: 1000,
      jenis: 'Market',
      qty: '0.1',
      ukuran: ['0.1000 BTC', '$200.00 risk'],
      lev: 10,
    },
    ...{ sl: '62000.0', tp: null, hargaLimit: null, siap: true, alasan: null, sedangKirim: false },
  });
  const nothing = () => {};
  const { page } = await draw(
    <ChartTradeBar pair={pair} dir="long" setDir={nothing} keTrade={nothing} bukaPanel={nothing} />,
  );
  const press = (button: string) => act(async () => page.querySelector<HTMLElement>(button)?.click());
  const show = (sumber: 'trade' | 'signal') =>
    act(async () => chartOrderPreviewStore.getState().setPreview({ ...lines, sumber }));

  await press('.long');
  await show('signal');
  expect(page.textContent).toContain('Short');
  await show('trade');
  expect(page.textContent).toContain('0.1000 BTC$200.00 risk');
  await press('.bar-side');
  expect(send).toHaveBeenCalledOnce();
});
