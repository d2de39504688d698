import { expect, test } from 'vitest';
import type { LiquidationEvent } from '#records/sockets';
import { fillMarks } from './FillMarks';
import { liquidationMark } from './LiquidationMarks';

const DOWN = { isAbove: true, shape: 'arrow', color: '#ef4444' };
const UP = { isAbove: false, shape: 'arrow', color: '#22c55e' };

test('fills without a time are left out', () => {
  const fills = [100.7, 0, -5, Number.NaN].map((time) => ({ time, side: 'SELL' }) as const);
  expect(fillMarks([...fills, { time: 50, side: 'BUY' }])).toEqual([
    { ...DOWN, time: 100, text: 'S' },
    { ...UP, time: 50, text: 'B' },
  ]);
});

test.each<[Partial<LiquidationEvent>, object | undefined]>([
  [
    { side: 'sell', qty: 1.234 },
    { ...UP, time: 61, text: 'Liq 1.23' },
  ],
  [
    { side: 'buy', qty: 0 },
    { ...DOWN, time: 61, text: 'Liq' },
  ],
  [{ side: null }, undefined],
  [{ side: 'buy', price: null }, undefined],
  [{ side: 'buy', ts: 0 }, undefined],
])('the liquidation %j is marked by its side, and only when it is whole', (event, mark) => {
  const whole = { type: 'liquidation.event', channel: '', side: 'buy', price: 1, ts: 61_900 } as const;
  expect(liquidationMark({ ...whole, ...event })[0]).toEqual(mark);
});
