import type { Position } from './trading';

/** A position for unit tests: long 0.5 BTC with 50 dollars of unrealised profit. */
export const samplePosition: Position = {
  id: 'p1',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  qty: '0.5',
  entry_price: '60000',
  mark_price: '60100',
  liq_price: null,
  sl_price: null,
  tp_price: null,
  tps: [],
  upnl_usd: '50',
  upnl_pct: '1.67',
  created_at: '2026-05-14T07:00:00Z',
};
