/*
 * An enabled price alert for BTCUSDT on bybit, above 110, that has not fired yet; its zone,
 * keyword and timeframe fields are null.
 */
import type { Alert } from './alerts';

export const sampleAlert: Alert = {
  id: 'alrt_1',
  type: 'price',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  direction: 'above',
  target_price: '110',
  proximity_pct: null,
  target_zone_id: null,
  keywords: null,
  tf: null,
  enabled: true,
  expiry_mode: 'default',
  expires_at: null,
  fired_count: 0,
  hit_at: null,
  hit_price: null,
  last_fired_at: null,
  created_price: null,
  created_at: '2026-05-14T00:00:00Z',
};
