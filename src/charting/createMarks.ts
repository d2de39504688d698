import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { Mark, Marks } from './Marks';

/** Room for one character of a text, in pixels. */
const CHARACTER = 7;

interface PlacedMark {
  readonly mark: Mark;
  readonly bar: number;
}

/** Leaves out each text that would run into the next one on its side of the bars. */
function withRoom(placed: readonly PlacedMark[], barWidth: number): readonly Mark[] {
  const nextTexts = new Map<boolean, { readonly bar: number; readonly length: number }>();
  return placed
    .toReversed()
    .map(({ mark, bar }) => {
      const length = mark.text?.length ?? 0;
      const next = nextTexts.get(mark.isAbove);
      if (next && next.bar > bar && (next.bar - bar) * barWidth < ((length + next.length) / 2) * CHARACTER) {
        return { ...mark, text: '' };
      }
      if (length > 0) nextTexts.set(mark.isAbove, { bar, length });
      return mark;
    })
    .reverse();
}

/** Marks of all layers in one set: `lightweight-charts` would draw those of two sets on one bar over each other. */
export function createMarks(onChange: () => void) {
  const sets = new Set<{ marks: readonly Mark[] }>();
  return {
    add(): Marks {
      const own: { marks: readonly Mark[] } = { marks: [] };
      sets.add(own);
      return {
        show(marks) {
          own.marks = marks;
          onChange();
        },
        remove() {
          if (sets.delete(own)) onChange();
        },
      };
    },
    /** Sorted marks on `bars`, each at its bar's time: `lightweight-charts` would put others on the wrong bar. */
    on(bars: readonly Candle[], barWidth: number): readonly Mark[] {
      const found: PlacedMark[] = [];
      for (const mark of [...sets].flatMap(({ marks }) => marks)) {
        const index = lastBarAt(bars, mark.time);
        const bar = bars[index];
        if (bar && (bar !== bars.at(-1) || mark.time < bar.time + lengthOfLast(bars))) {
          found.push({ mark: { ...mark, time: bar.time }, bar: index });
        }
      }
      found.sort((a, b) => a.bar - b.bar);
      return withRoom(found, barWidth);
    },
  };
}

const lengthOfLast = (bars: readonly Candle[]) => (bars.at(-1)?.time ?? 0) - (bars.at(-2)?.time ?? 0) || 60;
