/*
 * Checks the zone helpers together on one small chart whose scales are simple enough to work out
 * pixels by hand. Most cases start from one sample zone, which zoneOf changes and passes through
 * readZones, so the helpers get figures converted in the same way as elsewhere.
 */
import { expect, test } from 'vitest';
import type { ChartSpace } from '#engines/ChartSpace';
import type { ZoneOverlayItem } from '#records/zones';
import { isAgainstRating } from './isAgainstRating';
import { isOverlayZoneId } from './isOverlayZoneId';
import { readZones } from './readZones';
import { zoneAt } from './zoneAt';
import { zoneBox } from './zoneBox';
import { zoneDistance } from './zoneDistance';
import { zoneEdges } from './zoneEdges';
import { zoneStyleOf } from './zoneStyleOf';

/** Shows seconds 0 to 100 and prices 200 to 100 on 100 × 100 pixels. */
const space: ChartSpace = {
  width: 100,
  height: 100,
  barWidth: 1,
  x: (time) => time,
  // Higher prices lie further up: the sample zone from 120 to 130.5 covers y from 80 up to 69.5.
  y: (price) => 200 - price,
  bar: (x) => x,
  time: (x) => x,
  price: (y) => 200 - y,
};

const item: ZoneOverlayItem = {
  id: 'sd-1',
  kind: 'zone',
  symbol: 'BTCUSDT',
  exchange: 'bybit',
  direction: 'BUY',
  tf: '60',
  zone_low: '120',
  zone_high: '130.50',
  status: 'active',
  source: 'detector',
};

function zoneOf(changes: Partial<ZoneOverlayItem> = {}) {
  const [zone] = readZones([{ ...item, ...changes }]);
  // Makes a test fail at once if its changes leave no valid prices, and rules out undefined for
  // the callers.
  if (!zone) throw new Error('this is no zone');
  return zone;
}

test('figures may be numbers or text, and a zone without two valid prices is left out', () => {
  // JSON.parse returns any, so text that the declared type might not allow gets past the type
  // check.
  const broken = { ...item, zone_low: JSON.parse('"abc"') };
  const zones = readZones([item, broken, { ...item, zone_low: 1.5, score: JSON.parse('"4"') }]);
  expect(zones.map(({ zone_low, zone_high, score }) => [zone_low, zone_high, score])).toEqual([
    [120, 130.5, null],
    [1.5, 130.5, 4],
  ]);
  expect(readZones(undefined)).toEqual([]);
});

// Letter case doesn't matter. The row with 'constructor' guards the lookup in a Map: a plain
// object would find an inherited property under that name instead of falling back to the waiting
// style.
test.each([
  ['pending', '1A', true],
  ['ACTIVE', '2A', false],
  ['triggered', '3A', false],
  ['something new', '1A', true],
  [undefined, '1A', true],
  ['constructor', '1A', true],
])('a zone with status %s is filled with opacity %s', (status, fillHex, isDashed) => {
  expect(zoneStyleOf(status)).toMatchObject({ fillHex, isDashed });
});

test('zones that are over are not painted', () => {
  expect([zoneStyleOf('expired'), zoneStyleOf('Cancelled')]).toEqual([null, null]);
});

// A band that ended before the visible area keeps 2 pixels at the edge, hence 0 to 2. One that
// starts at 120 is clamped to 100, the chart's full width, and so has nothing to show.
test.each([
  ['without ends', {}, [0, 100]],
  ['from 20 to 60', { start_ts: 20, end_ts: 60 }, [20, 60]],
  ['left of the chart', { start_ts: -50, end_ts: -20 }, [0, 2]],
  ['right of the chart', { start_ts: 120 }, null],
  ['right of the chart, with an end', { start_ts: 120, end_ts: 140 }, null],
  ['above the chart', { zone_low: 210, zone_high: 220 }, null],
])('a band %s covers the pixels %j', (_, changes, sides) => {
  const box = zoneBox(zoneOf(changes), space);
  expect(box && [box.left, box.right]).toEqual(sides);
});

test('a band is drawn at its prices on an inverted scale, and left out where the scale has no place for them', () => {
  // With this scale the low price gives the smaller y, so top and bottom must be sorted by pixel,
  // not by price.
  expect(zoneBox(zoneOf(), { ...space, y: (price) => price - 100 })).toMatchObject({ top: 20, bottom: 30.5 });
  // The logarithm of 0 is negative infinity, which can't be a pixel.
  expect(zoneBox(zoneOf({ zone_low: 0 }), { ...space, y: Math.log })).toBeNull();
});

// Later zones lie on top. The expired one comes last but is passed over, and at x 40 the top zone
// hasn't started yet. The edge at y 80 still counts, while 81 and 69 lie outside.
test('a press finds the topmost zone that is not over', () => {
  const under = zoneOf({ id: 'under' });
  const top = zoneOf({ id: 'top', start_ts: 50 });
  const over = zoneOf({ id: 'over', status: 'expired' });
  const at = (x: number, y: number) => zoneAt([under, top, over], space, { x, y })?.id;
  expect([at(60, 75), at(40, 75), at(60, 80), at(60, 81), at(60, 69)]).toEqual([
    'top',
    'under',
    'top',
    undefined,
    undefined,
  ]);
});

// The band covers y 79 to 80, so a reach of 5 finds it from 74 on but not at 73. The level at y 50
// gets no reach, so 51 misses it.
test('a press just beside a thin band finds it, but one beside a level finds nothing', () => {
  const band = zoneOf({ id: 'band', zone_low: 120, zone_high: 121 });
  const level = zoneOf({ id: 'level', zone_low: 150, zone_high: 150, kind: 'line' });
  const at = (y: number) => zoneAt([band, level], space, { x: 50, y }, 5)?.id;
  expect([at(74), at(73), at(50), at(51)]).toEqual(['band', undefined, 'level', undefined]);
});

// 130 keeps the demand side of the first zone although the second one sells. Edges come in the
// order in which they were first met, the upper one of a zone before the lower.
test('zones that share an edge share its label, in the colour of the first', () => {
  const edges = zoneEdges([
    zoneOf({ zone_low: 120, zone_high: 130 }),
    zoneOf({ zone_low: 130, zone_high: 140, direction: 'SELL' }),
    zoneOf({ zone_low: 150, zone_high: 160, status: 'cancelled' }),
  ]);
  expect(edges).toEqual([
    { price: 130, isDemand: true },
    { price: 120, isDemand: true },
    { price: 140, isDemand: false },
  ]);
});

test.each([
  ['BUY', 'bearish', true],
  ['LONG', 'bearish', true],
  ['sell', 'bullish', true],
  ['SELL', 'bearish', false],
  ['BUY', 'neutral', false],
  ['BUY', null, false],
  ['sideways', 'bullish', false],
] as const)('a %s zone meets a %s rating: %s', (direction, side, against) => {
  expect(isAgainstRating(direction, side)).toBe(against);
});

// The distance goes to the nearest edge as a share of the price: from 130 down to 120 it is -10 /
// 130, or -7.69 %. Inside the zone it is 0.
test.each([
  [100, '10.00', false],
  [130, '-7.69', false],
  [115, '0.00', true],
])('from a live price of %d the zone from 110 to 120 is %s %% away', (price, distance, inside) => {
  const found = zoneDistance(zoneOf({ zone_low: 110, zone_high: 120 }), price);
  expect([found?.distance.toFixed(2), found?.inside]).toEqual([distance, inside]);
});

test('the service’s own distance is used before the live price, and without a price there is none', () => {
  // The live price of 125 lies within the sample zone, so a result of inside: false shows that it
  // was ignored.
  const told = zoneOf({ now_price: '99', distance_pct: '21.2', inside: false });
  expect(zoneDistance(told, 125)).toEqual({ now: 99, distance: 21.2, inside: false });
  expect([zoneDistance(zoneOf(), null), zoneDistance(zoneOf(), 0)]).toEqual([null, null]);
});

// The prefix must include its underscore, so plain 'zone' counts as a mark on the chart.
test('only zones of users, of the service and signals have a record', () => {
  expect(['zone_17', 'sys_2', 'sig_x', 'sd-9f3', 'zone'].map(isOverlayZoneId)).toEqual([
    false,
    false,
    false,
    true,
    true,
  ]);
});
