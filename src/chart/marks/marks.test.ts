/*
 * Checks how fills and liquidations become chart marks: which entries get one, with what arrow and
 * text, and at what time. The merging per minute in withLiquidation is tested together with
 * liquidationMarks, since the sum must survive both steps.
 */
import { expect, test } from 'vitest';
import type { LiquidationEvent } from '#records/sockets';
import { fillMarks } from './FillMarks';
import { liquidationMarks } from './liquidationMarks';
import { withLiquidation } from './withLiquidation';

const DOWN = { isAbove: true, shape: 'arrow', color: '#ef4444' };
const UP = { isAbove: false, shape: 'arrow', color: '#22c55e' };

test('fills without a time are left out', () => {
  // 100.7 is rounded down to 100, and the times 0, -5 and NaN give no mark.
  const fills = [100.7, 0, -5, Number.NaN].map((time) => ({ time, side: 'SELL' }) as const);
  expect(fillMarks([...fills, { time: 50, side: 'BUY' }])).toEqual([
    { ...DOWN, time: 100, text: 'S' },
    { ...UP, time: 50, text: 'B' },
  ]);
});

/**
 * ts is in milliseconds and the mark's time in seconds, so 61_900 becomes 61.
 */
const whole = { type: 'liquidation.event', channel: '', side: 'buy', price: 1, ts: 61_900 } as const;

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
])('the liquidation %j is marked by its side, and only if it is complete', (event, mark) => {
  expect(liquidationMarks([{ ...whole, ...event }], 60)).toEqual(mark ? [mark] : []);
});

test('the mark of a bar counts all of its liquidations, however many there are', () => {
  // The last event is at second 4599, still inside the hour bar from 3600 to 7200.
  const events = Array.from({ length: 1000 }, (_, second) => ({ ...whole, ts: 3_600_000 + second * 1000, qty: 1 }));
  const kept = events.reduce<readonly LiquidationEvent[]>(withLiquidation, []);
  expect(liquidationMarks(kept, 3600)).toMatchObject([{ text: 'Liq 1000.00' }]);
});

test('the liquidations of a bar share one mark for each side', () => {
  // With bars of 60 seconds, 61 and 119 share a bar and 120 begins the next. The mark takes the
  // time of the first liquidation, 61.
  const events = [61_000, 119_000, 120_000].flatMap((ts) => [
    { ...whole, ts, qty: 0.5 },
    { ...whole, ts, qty: 2, side: 'sell' as const },
  ]);
  expect(liquidationMarks(events, 60).map(({ time, text }) => [time, text])).toEqual([
    [61, 'Liq 1.00'],
    [61, 'Liq 4.00'],
    [120, 'Liq 0.50'],
    [120, 'Liq 2.00'],
  ]);
});
