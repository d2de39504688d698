/*
 * Drives price lines through a fake chart, without a DOM: presses go in as pointer positions made
 * from prices, and the lines come out through a fake `addLine` that records them. The cases follow
 * a drag from the press through its moves to one of three ends, and check which line is taken,
 * which price is dropped and what is drawn meanwhile. A last case looks at labels near the edges.
 */
import { expect, test, vi } from 'vitest';
import type { ChartSpace } from '#engines/ChartSpace';
import { createPriceLines } from './createPriceLines';
import type { DragEnd, PointerAt } from './PressLayer';
import type { PriceLine } from './PriceLines';

/** One pixel per unit of price, with 0 at the lower edge. */
const space: ChartSpace = {
  width: 100,
  height: 1000,
  barWidth: 1,
  x: (time) => time,
  y: (price) => 1000 - price,
  bar: (x) => x,
  time: (x) => x,
  price: (y) => 1000 - y,
};

const at = (price: number, pointer: PointerAt['pointer'] = 'mouse'): PointerAt => ({
  x: 50,
  y: 1000 - price,
  pointer,
  shiftKey: false,
  clicks: 1,
});

/** A chart with the price lines of one layer. */
function chartWith(...lines: readonly PriceLine[]) {
  const all = createPriceLines({ space: () => space, onChange() {} });
  const layer = all.add();
  const drawn = new Map<string, number>();
  const show = (...next: readonly PriceLine[]) => layer.show(next);
  show(...lines);
  return {
    show,
    press: (price: number, pointer?: PointerAt['pointer']) => all.presses.press?.(at(price, pointer)) ?? null,
    // The map outlives the call, so the `style` and `remove` handed out in an earlier draw still
    // change it. Entries go by title, so lines that are read together need different titles.
    prices() {
      all.draw({
        addLine(line) {
          const name = line.title ?? '';
          drawn.set(name, line.price);
          return {
            style: (next) => drawn.set(name, next.price),
            remove: () => drawn.delete(name),
          };
        },
      });
      return Object.fromEntries(drawn);
    },
  };
}

const stop: PriceLine = { key: 'sl', title: 'SL', price: 500, color: '#fff', drop: () => true };

// The reach depends on the pointer: 7 px is near enough for a mouse and 8 is not, while a finger
// still takes the line from 16 px and a pen misses it from 17.
test.each([
  ['mouse', 507, true],
  ['mouse', 508, false],
  ['touch', 516, true],
  ['pen', 517, false],
] as const)('a press of a %s at %d takes the line at 500: %s', (pointer, price, isTaken) => {
  expect(chartWith(stop).press(price, pointer) !== null).toBe(isTaken);
});

test('a press takes the nearest line that can be dragged', () => {
  const [near, far] = [vi.fn(() => true), vi.fn(() => true)];
  const chart = chartWith(
    { ...stop, key: 'far', drop: far },
    { ...stop, key: 'near', price: 504, drop: near },
    { ...stop, key: 'fixed', price: 503, drop: undefined },
  );
  // The fixed line lies exactly here but has no `drop`, so the line at 504 wins, 1 away against 3
  // for the one at 500. It then drops at the pointer's 600, not 601: the distance at the press
  // isn't carried along.
  const drag = chart.press(503);
  drag?.move?.(at(600));
  drag?.end?.(at(600), 'lifted');
  expect([near.mock.calls, far.mock.calls]).toEqual([[[600]], []]);
});

test('of two equally near lines, a press takes the first in the layer, even if it was added last', () => {
  const first = vi.fn(() => true);
  const order: PriceLine = { ...stop, key: 'order' };
  const chart = chartWith(order);
  chart.show({ ...stop, drop: first }, order);
  const drag = chart.press(500);
  drag?.move?.(at(450));
  drag?.end?.(at(450), 'lifted');
  expect(first).toHaveBeenCalledWith(450);
});

test('a dragged line stays under the pointer while its layer shows other prices', () => {
  const chart = chartWith(stop, { ...stop, key: 'liq', title: 'Liq', price: 300, drop: undefined });
  const drag = chart.press(500);
  drag?.move?.(at(450));
  // The layer moves both lines in mid-drag, but only Liq follows, to 310. SL stays at the dragged
  // 450 instead of the new 480.
  chart.show({ ...stop, price: 480 }, { ...stop, key: 'liq', title: 'Liq', price: 310, drop: undefined });
  expect(chart.prices()).toEqual({ SL: 450, Liq: 310 });
  drag?.move?.(at(440));
  drag?.end?.(at(440), 'lifted');
  expect(chart.prices()).toMatchObject({ SL: 440 });
  // Once the drag is over, the layer's price counts again, even if it differs slightly from the
  // dropped 440.
  chart.show({ ...stop, price: 440.5 });
  expect(chart.prices()).toEqual({ SL: 440.5 });
});

// The third value is what `drop` returns. It decides only for the first two rows: an undone drag
// goes back to 500 although the price would be accepted.
test.each<[string, DragEnd, boolean, number]>([
  ['stays where it is dropped', 'lifted', true, 450],
  ['goes back when the price is refused', 'lifted', false, 500],
  ['stays where the system took the pointer', 'lost', true, 450],
  ['goes back when a second finger comes', 'undone', true, 500],
])('a line %s', (_, how, isAccepted, price) => {
  const chart = chartWith({ ...stop, drop: () => isAccepted });
  const drag = chart.press(500);
  drag?.move?.(at(450));
  drag?.end?.(at(450), how);
  expect(chart.prices()).toEqual({ SL: price });
});

test('nothing is dropped by a press without a move, nor when the line was removed during the drag', () => {
  const drop = vi.fn(() => true);
  const chart = chartWith({ ...stop, drop });
  // The press is 3 off the line, so a drop without a move would shift the line from 500 to 503.
  chart.press(503)?.end?.(at(503), 'lifted');
  const drag = chart.press(500);
  drag?.move?.(at(450));
  chart.show();
  expect(chart.prices()).toEqual({});
  drag?.end?.(at(450), 'lifted');
  expect(drop).not.toHaveBeenCalled();
});

test('a dragged line stops at the allowed price, and ignores prices below 0', () => {
  const chart = chartWith({ ...stop, allow: (price) => Math.min(price, 600) });
  const drag = chart.press(500);
  drag?.move?.(at(700));
  expect(chart.prices()).toEqual({ SL: 600 });
  // This price lies 10 px below the lower edge; the line keeps its last allowed price, 600, rather
  // than going to 0.
  drag?.move?.(at(-10));
  expect(chart.prices()).toEqual({ SL: 600 });
});

test('a line just beyond the chart’s edge has no label', () => {
  const all = createPriceLines({ space: () => space, onChange() {} });
  // On a chart 1000 px high, these prices lie 1 px inside the upper edge, 1 px above it and 1 px
  // below the lower edge. Each line gets its own key, since the spread would give all three the
  // same one.
  all.add().show([999, 1001, -1].map((price) => ({ ...stop, key: `${price}`, price, hasLabel: true })));
  const labelled: number[] = [];
  all.draw({
    addLine({ price, hasLabel }) {
      if (hasLabel) labelled.push(price);
      return { style() {}, remove() {} };
    },
  });
  expect(labelled).toEqual([999]);
});
