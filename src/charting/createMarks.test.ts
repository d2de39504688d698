/*
 * Checks which texts a set of marks keeps at three bar widths, with the marks of two layers merged
 * and sorted by bar.
 */
import { expect, test } from 'vitest';
import { createMarks } from './createMarks';

const bars = Array.from({ length: 10 }, (_, bar) => ({
  time: bar * 60,
  open: 1,
  high: 1,
  low: 1,
  close: 1,
  volume: 1,
}));

// Two texts of five characters need 35 px between their bars: at 20, Liq 2 has only 20 px to Liq
// 3, but Liq 1 has 40.
test.each([
  [6, ['-', '-', '-', '-', 'Liq 5', 'S']],
  [20, ['Liq 1', '-', 'Liq 3', '-', 'Liq 5', 'S']],
  [35, ['Liq 1', 'Liq 2', 'Liq 3', '-', 'Liq 5', 'S']],
])('with bars %s px wide, texts that would run into the next one are left out', (barWidth, texts) => {
  const marks = createMarks(() => {});
  const below = { isAbove: false, shape: 'arrow', color: 'green' } as const;
  marks.add().show([1, 2, 3, 5].map((bar) => ({ ...below, time: bar * 60, text: `Liq ${bar}` })));
  marks.add().show([
    { ...below, time: 240 },
    { ...below, isAbove: true, time: 300, text: 'S' },
  ]);
  expect(marks.on(bars, barWidth).map(({ text }) => text || '-')).toEqual(texts);
});
