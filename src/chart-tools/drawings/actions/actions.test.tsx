// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { drawingOrderDraftStore } from '#core/stores/drawingOrderDraftStore';
import { replayStore } from '#core/stores/replayStore';
import type { PositionDrawing } from '#engines/drawings/Drawing';
import { alertFromLine } from './alertFromLine';
import { ExecuteButton } from './ExecuteButton';
import { zoneFromRectangle } from './zoneFromRectangle';

/**
 * The tests below expect code '60' to become the zone timeframe 'H1'. Cases that need another
 * price replace `livePrice`.
 */
const MARKET = { pair: 'BTCUSDT', exchange: 'okx', code: '60', livePrice: 100 } as const;

// The first line is 0.02 from the price, just beyond the limit of 100 × 0.0001 = 0.01. The last
// two rows check the text: 86668.24639175 keeps one decimal, and 5.6e-7 is written without an
// exponent.
test.each([
  [100.02, 100, { direction: 'above', target_price: '100.02' }],
  [99, 100, { direction: 'below' }],
  [86668.24639175, 85000, { direction: 'above', target_price: '86668.2' }],
  [5.6e-7, 6e-7, { direction: 'below', target_price: '0.00000056' }],
])('a line at %s with the price at %s makes an alert with %o', (price, livePrice, expected) => {
  expect(alertFromLine({ ...MARKET, price }, livePrice)).toMatchObject(expected);
});

// The first two rows are refused for different reasons. 100.005 is only 0.005 from the price,
// within the limit of 0.01. 10.0048 is 0.0013 away, beyond its limit of about 0.001, but has the
// same label as the price. A price of 0 counts as missing, like null.
test.each([
  [100.005, 100, 'drawingTools.alertLineOnPrice'],
  [10.0048, 10.0035, 'drawingTools.alertLineOnPrice'],
  [100, null, 'drawingTools.alertNeedPrice'],
  [100, 0, 'drawingTools.alertNeedPrice'],
])('a line at %s with the price at %s makes no alert: %s', (price, livePrice, reason) => {
  expect(alertFromLine({ ...MARKET, price }, livePrice)).toBe(reason);
});

// The middle of 105 and 95 is 100. With no price the middle stands in for it, and equality counts
// as long.
test.each([
  [101, 'long'],
  [99, 'short'],
  [null, 'long'],
])('a rectangle around 100 with the price at %s is a zone to go %s', (livePrice, direction) => {
  // The upper price comes first, so `zoneLow` is '95' only if the corners are put in order.
  const rectangle = { id: 'r', type: 'rectangle', t1: 0, p1: 105, t2: 1, p2: 95 } as const;
  expect(zoneFromRectangle(rectangle, { ...MARKET, livePrice })).toMatchObject({ direction, tf: 'H1', zoneLow: '95' });
});

test('the bounds of a zone have the decimals that the chart shows for the upper price', () => {
  const rectangle = { id: 'r', type: 'rectangle', t1: 0, p1: 123.456, t2: 1, p2: 120.5 } as const;
  expect(zoneFromRectangle(rectangle, MARKET)).toMatchObject({ zoneLow: '120.5', zoneHigh: '123.46' });
});

test('a price from a replay never gets into a real order', async () => {
  const position: PositionDrawing = { id: 'p', type: 'position', tE: 0, pE: 100, tT: 1, pT: 90, tS: 1, pS: 110 };
  const { page } = await draw(<ExecuteButton position={position} market={MARKET} />);
  const press = () => act(async () => page.querySelector('button')?.click());
  const sent = () => drawingOrderDraftStore.getState().consume();

  // The replay starts after the button was drawn, so the button has to follow the store.
  await act(async () => replayStore.getState().enter('utama', 'BTCUSDT', { tf: '15', exchange: 'bybit', candles: [] }));
  await press();
  expect(sent()).toBeNull();
  expect(page.querySelector('button')?.title).toContain('replay');

  // The same button must work again now, which shows that the replay alone had stopped the order.
  await act(async () => replayStore.getState().exit());
  await press();
  expect(sent()).toMatchObject({ pair: 'BTCUSDT', direction: 'short', limitPrice: '100', slPrice: '110' });
});
